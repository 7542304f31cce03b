/*
 * Prepares the courses of the home screen in two stages. `formatTrainings` turns answers into
 * records to store, with an ordered id list and the pictures to download; `formatTrainingForHome`
 * later makes a card from one record and the files on the device.
 */
import { fileUriByScreenFormatter } from '@/modules/media/formatters';
import type { FileToDownload, ScreenFiles } from '@/modules/media/types';
import { device } from '@/platform/device';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';
import type { FilterOption, HomeTrainingAnswer } from '../answers';
import { getTrainingType } from '../filters';
import type { HomeTrainingRecord } from '../types';

/**
 * Keeps just value and label, dropping whatever else an option carries.
 */
export const formatFormFilterItemsForKeywordComponent = <Value>(options: FilterOption<Value>[]) =>
  options.map(({ value, label }) => ({ value, label }));

/**
 * On a tablet the phone picture steps in only if the tablet one is undefined. A null there is
 * taken as it is and means no picture.
 */
const choosePicture = ({ trainingImgUrl, trainingImgUrlTablet }: HomeTrainingAnswer) =>
  (device.isTablet() && trainingImgUrlTablet !== undefined ? trainingImgUrlTablet : trainingImgUrl) ?? null;

/**
 * Each record carries the time it was formatted and the list it was fetched for, the latter from
 * the caller and not from the answer.
 */
const formatListed = (training: HomeTrainingAnswer, statusType: string): HomeTrainingRecord => ({
  trainingDuration: training.trainingDuration,
  trainingId: Number.parseInt(String(training.trainingId), 10),
  trainingImgUrl: choosePicture(training),
  trainingNbRegisteredUsers: training.trainingNbRegisteredUsers,
  trainingProgress: training.trainingProgress,
  trainingTitle: training.trainingTitle,
  trainingPaths: training.trainingPaths,
  categories: training.categories,
  nbSteps: training.nbSteps,
  nbComments: training.nbComments,
  type: training.type,
  isBlocked: training.isBlocked,
  trainingCatalogname: training.trainingCatalogname,
  lastFetchDateFromHome: Date.now(),
  statusType,
  deadline: training.deadline ? TimeHelper.formatDate(training.deadline, GlobalDateFormats.mysqldate) : null,
});

/** Courses for the home screen, with the pictures to be kept on the device. */
export function formatTrainings(answers: HomeTrainingAnswer[], statusType: string) {
  // `list` keeps the order of the answers, which `items`, keyed by number, can't do. A course
  // without a picture adds no download.
  const trainings = answers.map((training) => formatListed(training, statusType));
  return {
    list: trainings.map(({ trainingId }) => trainingId),
    items: Object.fromEntries(trainings.map((training) => [training.trainingId, training])),
    images: trainings.flatMap(({ trainingId, trainingImgUrl }): FileToDownload[] =>
      trainingImgUrl ? [{ remoteUri: trainingImgUrl, fileName: `training-${trainingId}` }] : [],
    ),
  };
}

/** The card of such a course. */
export function formatTrainingForHome(training: HomeTrainingRecord | undefined, pictures: ScreenFiles | undefined) {
  if (!training) return undefined;
  const { trainingImgUrl, trainingCatalogname, type } = training;
  // An empty picture address is passed on without a look at the files. The catalogue's name, if
  // there is one, takes the place of the type.
  return {
    trainingId: training.trainingId,
    trainingImgUrl: trainingImgUrl && fileUriByScreenFormatter(pictures, trainingImgUrl),
    trainingNbRegisteredUsers: training.trainingNbRegisteredUsers,
    trainingProgress: training.trainingProgress,
    trainingTitle: training.trainingTitle,
    nbSteps: training.nbSteps,
    trainingDuration: training.trainingDuration,
    nbComments: training.nbComments,
    type: trainingCatalogname || getTrainingType(type),
    isBlocked: training.isBlocked,
  };
}
