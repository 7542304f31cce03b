/*
 * Turns the dashboard's stored records into the cards that views draw, and answers small questions
 * such as whether a section has anything in it. For cards, a selector made by cardsGenerator takes
 * the list, the items and the locale from the state, and toCards walks the list and builds one
 * card for each id. Two layers of memory work together: createSelector keeps the array while its
 * inputs are the same, and the memoized card functions keep single cards when the array has to be
 * built again. Both depend on records keeping their identity in the store while their content is
 * unchanged.
 */
import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import type { QuickLink } from '@/config/quickLinks';
import { getTrainingTypeByKey } from '@/modules/catalog/trainingTypes';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { isObjectivesActivatedSelector } from '@/modules/objectives/selectors';
import type { ObjectiveRecord } from '@/modules/objectives/types';
import { statisticsSelector } from '@/modules/profile/selectors';
import type { FirstState } from '@/store/current';
import { TimeHelper } from '@/utils/TimeHelper';
import type {
  DashboardSessionRecord,
  DashboardTrainingRecord,
  ItemList,
  TrainingCardView,
  TrainingPathCardView,
  TrainingPathItemRecord,
  UpcomingSessionCardView,
} from './types';

/**
 * Only title and type are required, so that callers who know less of a training can still make a
 * card of it.
 */
type KnownTraining = Pick<DashboardTrainingRecord, 'title' | 'type'> & Partial<DashboardTrainingRecord>;

/**
 * The id comes from the caller and not from the training, which may lack one. A null image becomes
 * undefined, as the card's type asks.
 */
export const formatTrainingForCard = (training: KnownTraining, id: number): TrainingCardView => ({
  id,
  title: training.title,
  type: getTrainingTypeByKey(training.type),
  image: training.image ?? undefined,
  progress: training.progress,
  disabled: training.disabled,
  educationalTime: TimeHelper.clockFormatTime(training.educationalTime),
  score: training.score,
  nextStep: training.nextStep,
});

/** The card of a learning path. */
export function reducerToSelector(
  path: TrainingPathItemRecord | null | undefined,
  id: number | undefined,
): TrainingPathCardView | null {
  // An id of 0 counts as missing, just like undefined, and gives no card.
  if (!path || !id) return null;
  return {
    id,
    title: path.trainingPathTitle,
    type: getTrainingTypeByKey(path.trainingPathType),
    image: path.trainingPathImageUrl ?? undefined,
    progress: path.trainingPathProgress,
    educationalTime: TimeHelper.clockFormatTime(path.trainingPathDuration),
    score: path.trainingPathScore,
    trainings: path.trainings.map((training) => formatTrainingForCard(training, training.id)),
  };
}

// The same card for the same record, whatever has changed beside it: only cards with a new one are drawn again.
const toSessionCard = weakMapMemoize(
  (session: DashboardSessionRecord, id: number): UpcomingSessionCardView => ({
    id,
    moduleTitle: session.moduleTitle,
    trainingTitle: session.trainingTitle,
    sessionStartDate: session.sessionStartDate,
    sessionEndDate: session.sessionEndDate,
    sessionPlace: session.sessionPlace,
    image: session.imageUri ?? undefined,
    sessionMeetingType: session.sessionMeetingType,
  }),
);
/**
 * The locale is not read, but it is part of the memory's key. A change of language therefore
 * builds new cards, where the same record and id would otherwise bring back the old ones.
 */
const toTrainingCard = weakMapMemoize((training: DashboardTrainingRecord, id: number, _locale: string) =>
  formatTrainingForCard(training, id),
);
const toPathCard = weakMapMemoize((path: TrainingPathItemRecord, id: number, _locale: string) =>
  reducerToSelector(path, id),
);
/**
 * objectiveId is taken out of the record, and the id from the list stands in the card instead.
 */
const toObjectiveCard = weakMapMemoize(({ objectiveId: _, ...objective }: ObjectiveRecord, id: number) => ({
  id,
  ...objective,
}));

/** The cards of a list, in its order. */
const toCards =
  <Item, Card>(toCard: (item: Item, id: number, locale: string) => Card | null) =>
  (list: number[], items: Record<string, Item>, locale: string): Card[] =>
    list.flatMap((id) => {
      const item = items[id];
      // An id without a record, or a card that is null, becomes an empty array, which flatMap
      // drops. With the list 3, 8 and a record for 8 alone, one card comes out.
      return (item && toCard(item, id, locale)) ?? [];
    });

/**
 * One constant for a missing section: a fresh object at each call would hand createSelector new
 * inputs every time and make it build the cards again.
 */
const NOTHING = { list: [], items: {} };

/** Nothing but another list, or another record in it, gives other cards. */
const cardsGenerator =
  <Item, Card>(
    selectSection: (state: FirstState) => ItemList<Item> | undefined,
    toCard: (item: Item, id: number, locale: string) => Card | null,
  ) =>
  () =>
    createSelector(
      (state: FirstState) => (selectSection(state) ?? NOTHING).list,
      (state: FirstState): Record<string, Item> => (selectSection(state) ?? NOTHING).items,
      currentLocaleSelector,
      toCards(toCard),
    );

/** The cards of a list of paths, in its order. */
export const toPathCards = (
  { list, items }: ItemList<TrainingPathItemRecord>,
  locale: string,
): TrainingPathCardView[] => toCards(toPathCard)(list, items, locale);

/**
 * This section and the objectives can be missing from a saved state, which cardsGenerator and
 * hasAny both allow for.
 */
const upcomingSessionsSelector = (state: FirstState) => state.dashboard.upcomingSessions;

const trainingsSelector = (state: FirstState) => state.dashboard.trainings;

export const trainingPathsSelector = (state: FirstState) => state.dashboard.trainingPaths;

export const dashboardObjectivesSelector = (state: FirstState) => state.dashboard.objectives;

// Each view makes a selector of its own.
export const upcomingSessionsGenerator = cardsGenerator(upcomingSessionsSelector, toSessionCard);

export const trainingsGenerator = cardsGenerator(trainingsSelector, toTrainingCard);

export const trainingPathsGenerator = cardsGenerator(trainingPathsSelector, toPathCard);

/**
 * Unlike the generators above, this one is called right here, so its users share one selector and
 * one memory.
 */
export const dashboardObjectivesListSelector = cardsGenerator(dashboardObjectivesSelector, toObjectiveCard)();

/**
 * A missing section counts as an empty one.
 */
const hasAny = (section?: { list: unknown[] }): boolean => Boolean(section?.list.length);

export const hasUpcomingSessionsSelector = (state: FirstState): boolean => hasAny(upcomingSessionsSelector(state));

export const hasTrainingsSelector = (state: FirstState): boolean => hasAny(trainingsSelector(state));

export const hasTrainingPathsSelector = (state: FirstState): boolean => hasAny(trainingPathsSelector(state));

export const hasOngoingObjectivesSelector = (state: FirstState): boolean => hasAny(dashboardObjectivesSelector(state));

/**
 * Kept outside the selector so that its result is the same array each time, and
 * getValidQuickLinksSelector does not filter again.
 */
const NO_LINKS: QuickLink[] = [];

export const quickLinksSelector = (state: FirstState): QuickLink[] => state.dashboard.quickLinks ?? NO_LINKS;

/** Those that lead somewhere. */
export const getValidQuickLinksSelector = createSelector(quickLinksSelector, (links) => links.filter(({ url }) => url));

/**
 * Links without an address do not count: a list made up of nothing else gives false.
 */
export const hasQuickLinksSelector = (state: FirstState): boolean => getValidQuickLinksSelector(state).length > 0;

/** How many of the paths on the home screen are not started, under way and finished. */
export const trainingPathsByProgressGenerator = () =>
  createSelector(trainingPathsSelector, ({ list, items }) => {
    const progresses = list.map((id) => items[id]?.trainingPathProgress);
    const nbNotStartedTrainingPath = progresses.filter((progress) => progress === 0).length;
    const nbFinishedTrainingPath = progresses.filter((progress) => progress === 100).length;
    // Whatever is neither exactly 0 nor exactly 100 is under way. Progress of 0, 40, 99 and 100
    // gives one not started, one finished and 4 - 1 - 1 = 2 ongoing. The three numbers thus add up
    // to the length of the list.
    const nbOngoingTrainingPath = progresses.length - nbNotStartedTrainingPath - nbFinishedTrainingPath;
    return { nbNotStartedTrainingPath, nbFinishedTrainingPath, nbOngoingTrainingPath };
  });

export { isObjectivesActivatedSelector, statisticsSelector };

/** Whether questions of finished courses wait to be repeated. */
export const hasTrainingsToBoostSelector = (state: FirstState): boolean => state.profile.hasTrainingsToBoost ?? false;

/**
 * A count of 0 gives false, as does an absent one.
 */
export const hasStatisticsSelector = (state: FirstState): boolean =>
  Boolean(statisticsSelector(state)?.pendingEvaluationsCount);

const NO_COURSES = { nbOnGoingTrainings: 0, nbNotStartedTrainings: 0, nbCompletedTrainings: 0 };

/** How many courses the learner has. Before the profile was fetched the counts are absent, which is not 0. */
export const trainingStatisticsSelector = createSelector(statisticsSelector, (statistics) => {
  // No statistics at all gives zeros, and coursesTabSelector then opens the courses not started.
  // Statistics that lack the counts give undefined, which is not equal to 0, so the tab of those
  // in progress opens.
  if (!statistics) return NO_COURSES;
  const { nbOnGoingTrainings, nbNotStartedTrainings, nbCompletedTrainings } = statistics;
  return { nbOnGoingTrainings, nbNotStartedTrainings, nbCompletedTrainings };
});
