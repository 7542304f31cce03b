/*
 * Builds all that the page after a course displays, along with the callbacks of its buttons. An
 * unfinished course leads to the item that is still open, or simply back when an exam is pending.
 * A finished one is shown either by itself or as part of its path, with the path's courses as a
 * list and a button to the next. Texts are translated while formatting, so the result holds them
 * in the language of that moment.
 */
import { t } from '@/i18n/i18n';
import trophy from '@/images/illu/learning/trophy.svg';
import warning from '@/images/illu/learning/warning.svg';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { TextFormatter } from '@/utils/TextFormatter';
import { TimeHelper } from '@/utils/TimeHelper';
import { getPathType, getTrainingType } from '../filters';
import type {
  EndInfo,
  EndListItem,
  FinishedTrainingData,
  PathTraining,
  TrainingEndData,
  TrainingRecord,
  UnfinishedItemView,
} from '../types';

// What the page after a course shows, and where it leads.

const toPicture = (address: string | null | undefined) => (address ? { uri: address } : null);

/**
 * The default covers an undefined title only, so that `wrapText` is handed an empty string in its
 * place.
 */
const toMarkedTitle = ({ trainingTitle = '' }: TrainingRecord) => ({
  trainingTitle: TextFormatter.wrapText(trainingTitle),
});

/**
 * Any item that isn't a step is treated as a module whose sessions are to be opened.
 */
function goOn(item: UnfinishedItemView): void {
  const { trainingId, title } = item;
  if (item.type === 'step') {
    NavigationService.replace('Step', { trainingId, stepId: item.stepId, title, stepType: item.stepType });
  } else {
    NavigationService.replace('Sessions', { trainingId, moduleId: item.moduleId, title });
  }
}

export function formatTrainingUnfinishedForScreen(
  training: TrainingRecord,
  item: UnfinishedItemView,
  username: string,
): TrainingEndData {
  const common = { item, isFinish: false, backButtonCallback: NavigationService.goBack };
  // With an exam pending there is no item to go on with, so the main button goes back as well and
  // no separate text for a back button is set.
  if (item.isPendingExam) {
    return {
      ...common,
      image: trophy,
      title: t('congratulations_user', { username }),
      subtitle: t('training_pending_exam', toMarkedTitle(training)),
      mainButtonText: t('back'),
      mainButtonCallback: NavigationService.goBack,
    };
  }
  return {
    ...common,
    image: warning,
    title: t('be_careful', { username }),
    subtitle: t('training_unfinished', toMarkedTitle(training)),
    mainButtonText: t('keep_learning'),
    // Wrapped in a function so that the item is bound now, while the navigation waits for the
    // press.
    mainButtonCallback: () => goOn(item),
    backButtonText: t('back'),
  };
}

const toScoreInfo = (percent: number): EndInfo => ({
  title: 'average_score',
  icon: 'fa-solid fa-bullseye-arrow',
  value: `${percent}%`,
});

/**
 * A time of 0 or none is left out, but a score of 0 is a result and stays. With `totalTime` 0 and
 * `score` 0 the list holds one entry, "0%".
 */
const formatInfos = ({ totalTime, score }: FinishedTrainingData['trainingsubscription']): EndInfo[] => [
  ...(totalTime
    ? [
        {
          title: 'time_spent' as const,
          icon: 'fa-solid fa-clock-five' as const,
          value: TimeHelper.clockSecondFormatTime(totalTime),
        },
      ]
    : []),
  ...(score === null || score === undefined ? [] : [toScoreInfo(score)]),
];

/**
 * Just the course that has ended gets the time and score passed in. Completion needs a progress of
 * exactly 100, so 99 is still open.
 */
const formatPathTraining = (training: PathTraining, infos: EndInfo[]): EndListItem => ({
  trainingId: training.trainingId,
  image: toPicture(training.imgUrl),
  title: training.trainingTitle,
  subtitle: getTrainingType(training.type) ?? '',
  infos: training.currentTraining ? infos : [toScoreInfo(training.progress)],
  isCurrent: training.currentTraining,
  isCompleted: training.progress === 100,
  isBlocked: training.isBlocked ?? false,
});

const goHome = (): void => NavigationService.navigate('Home');

/** The next course of the path, or the way home from its last one. */
function formatPathButtons({ pathTrainings = [], nextTraining }: FinishedTrainingData) {
  // Without a next course both buttons lead home, and no text for the back button is given.
  if (!nextTraining) {
    return { mainButtonText: t('go_to_dashboard'), mainButtonCallback: goHome, backButtonCallback: goHome };
  }
  // The answer names the next course by id alone, so its title is looked up among the path's
  // courses. If it isn't listed there, the title is empty.
  const title = pathTrainings.find(({ trainingId }) => trainingId === nextTraining)?.trainingTitle ?? '';
  return {
    mainButtonText: t('next_course'),
    mainButtonCallback: () => NavigationService.popToMainAndNavigate('Training', { trainingId: nextTraining, title }),
    backButtonText: t('dashboard_title'),
    backButtonCallback: goHome,
  };
}

/** Nothing when the course has ended neither by itself nor as a part of a path. */
export function formatTrainingFinishedForScreen(
  training: TrainingRecord,
  finished: FinishedTrainingData,
  username: string,
): TrainingEndData | undefined {
  // Built once for either outcome: it goes on the item when the course stands by itself, and on
  // the current course's entry when it belongs to a path. An empty subscription gives an empty
  // list.
  const infos = formatInfos(finished.trainingsubscription);
  const common = {
    id: training.id,
    image: toPicture(finished.certificateUrl) ?? trophy,
    title: t('congratulations_user', { username }),
    subtitle: t('training_finished', toMarkedTitle(training)),
    trainingBoostInfo: training.trainingBoostInfo ?? null,
    isFinish: true,
  };
  // The course itself comes first: when the data holds both a course and a path, the path is not
  // shown.
  if (finished.training) {
    const { imgUrl, type } = finished.training;
    return {
      ...common,
      item: {
        image: toPicture(imgUrl),
        title: training.trainingTitle ?? '',
        subtitle: getTrainingType(type) ?? '',
        infos,
      },
      mainButtonText: t('go_to_dashboard'),
      mainButtonCallback: () => NavigationService.navigateDeprecated('Home'),
      backButtonCallback: NavigationService.goBack,
    };
  }
  if (!finished.path) return undefined;

  const { imgUrl, type, title } = finished.path;
  return {
    ...common,
    item: { image: toPicture(imgUrl), title, subtitle: getPathType(type) ?? '', isUnderline: true },
    listTitle: t('training_path'),
    listItems: (finished.pathTrainings ?? []).map((pathTraining) => formatPathTraining(pathTraining, infos)),
    ...formatPathButtons(finished),
  };
}
