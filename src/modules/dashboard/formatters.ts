/*
 * Turns the server's answers for the home screen into the records that the store keeps. Sessions,
 * trainings and paths become pairs of id and record, which toItemList makes into an item list;
 * quick links stay a plain array. Defaults for missing values are set here, so that readers of the
 * records need not repeat them. Building a record also has a side effect: its picture address
 * passes through cache, which hands it to the picture cache.
 */
import { buildValues } from '@/config/buildValues';
import type { QuickLink } from '@/config/quickLinks';
import type { PathAnswer, PathsAnswer } from '@/modules/paths/answers';
import type { UpcomingSessionAnswer } from '@/modules/sessions/upcoming/answers';
import { device } from '@/platform/device';
import { cacheImage } from '@/platform/pictures';
import { toItemList } from '@/utils/itemLists';
import { toWholeNumber } from '@/utils/numbers';
import type { CustomFieldValueAnswer, DashboardTrainingAnswer } from './answers';
import type { DashboardSessionRecord, DashboardTrainingRecord, ItemList, TrainingPathItemRecord } from './types';

/** Cards draw their pictures from the cache, and do not wait for them. */
function cache(picture: string | null | undefined): string | null {
  // An empty address counts as none: '' and undefined both come out as null.
  if (!picture) return null;
  cacheImage(picture);
  return picture;
}

/**
 * The place is the location, or the room where no location is given: 'Lyon ' with room 'B2' gives
 * 'Lyon'. With neither, the place is undefined, not an empty text.
 */
const formatSession = (session: UpcomingSessionAnswer): DashboardSessionRecord => ({
  id: session.sessionId,
  moduleTitle: session.moduleTitle,
  trainingTitle: session.trainingTitle,
  imageUri: cache(device.isTablet() ? session.trainingImgTablet : session.trainingImgMobile),
  sessionPlace: (session.sessionLocation || session.sessionRoom || undefined)?.trim(),
  sessionStartDate: session.sessionStartDate,
  sessionEndDate: session.sessionEndDate,
  canUnregister: session.canUnregister,
  sessionMeetingType: session.sessionMeetingType,
  sessionMeetingUrl: session.sessionMeetingUrl || '',
});

/** An answer that is no list stands for no sessions. */
export const formatUpcomingSessions = (answer?: UpcomingSessionAnswer[] | null): ItemList<DashboardSessionRecord> =>
  toItemList(
    Array.isArray(answer) ? answer.map((session) => [toWholeNumber(session.sessionId), formatSession(session)]) : [],
  );

/**
 * A missing score stays null, which sets it apart from a real score of 0, while missing progress
 * counts as 0.
 */
export const formatTrainingMigrated = (training: DashboardTrainingAnswer): DashboardTrainingRecord => ({
  id: training.id,
  title: training.title,
  type: training.type,
  image: cache(training.imageUrl),
  educationalTime: training.duration ?? null,
  progress: training.progress ?? 0,
  score: training.score ?? null,
  disabled: training.locked ?? false,
  nextStep: training.nextStep,
});

export const formatTrainingsMigrated = (trainings: DashboardTrainingAnswer[]): ItemList<DashboardTrainingRecord> =>
  toItemList(trainings.map((training) => [training.id, formatTrainingMigrated(training)]));

/**
 * The trainings of a path are renamed to the shape of a dashboard training, so that
 * formatTrainingMigrated gives them the same defaults.
 */
export const formatTrainingPathItem = (path: PathAnswer): TrainingPathItemRecord => ({
  trainingPathProgress: path.progress || 0,
  trainingPathTimeSpent: path.totaltime || 0,
  trainingPathTitle: path.name || '',
  trainingPathDuration: path.pathtrainingDuration || 0,
  trainingPathRegisteredUsersCount: path.nbRegisteredUsers || 0,
  trainingPathScore: path.score || 0,
  trainingPathImageUrl: cache(path.imageUrl),
  trainingPathType: path.type,
  trainingPathCommentsCount: path.nbComments || 0,
  trainings: (path.trainings ?? []).map((training) =>
    formatTrainingMigrated({
      id: training.trainingId,
      title: training.trainingTitle,
      duration: training.trainingDuration,
      progress: training.trainingsubscriptionProgress,
      imageUrl: training.imageUrl,
      type: training.type,
      locked: training.blocked,
      score: training.trainingsubscriptionScore,
    }),
  ),
});

/** By rising id, whatever order the answer names. */
export function formatTrainingPaths(answer: PathsAnswer | null | undefined): ItemList<TrainingPathItemRecord> {
  // Object.values lists whole-number keys in ascending order: an answer keyed '12' and then '3'
  // comes out as 3, 12.
  const paths = Object.values(answer?.pathtrainings ?? {});
  return toItemList(paths.map((path) => [toWholeNumber(path.id), formatTrainingPathItem(path)]));
}

/** The learner's own pages, in the order of the table, and those for everybody. */
export function formatQuickLinks(answer: CustomFieldValueAnswer[] | null | undefined): QuickLink[] {
  const { own, common } = buildValues.quickLinks;
  // A null answer gives an empty Map, which leaves just the common links. Of two answers with the
  // same label the later one counts.
  const addresses = new Map(answer?.map(({ customfieldLabel, userChoice }) => [customfieldLabel, userChoice]));
  const links = own.flatMap(([label, name]): QuickLink[] => {
    const url = addresses.get(label);
    return url ? [{ name, url }] : [];
  });
  return [...links, ...common];
}
