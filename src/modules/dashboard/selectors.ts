import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { getTrainingTypeByKey } from '@/modules/catalog/trainingTypes';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { statisticsSelector } from '@/modules/profile/selectors';
import type { FirstState } from '@/store/current';
import { TimeHelper } from '@/utils/TimeHelper';
import type {
  DashboardTrainingRecord,
  ItemList,
  TrainingCardView,
  TrainingPathCardView,
  TrainingPathItemRecord,
} from './types';

type KnownTraining = Pick<DashboardTrainingRecord, 'title' | 'type'> & Partial<DashboardTrainingRecord>;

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
const toTrainingCard = weakMapMemoize((training: DashboardTrainingRecord, id: number, _locale: string) =>
  formatTrainingForCard(training, id),
);
const toPathCard = weakMapMemoize((path: TrainingPathItemRecord | undefined, id: number, _locale: string) =>
  reducerToSelector(path, id),
);

/** The cards of a list of paths, in its order. */
export const toPathCards = (
  { list, items }: ItemList<TrainingPathItemRecord>,
  locale: string,
): TrainingPathCardView[] => list.flatMap((id) => toPathCard(items[id], id, locale) ?? []);

export const trainingsGenerator = () =>
  createSelector(
    (state: FirstState) => state.dashboard.trainings,
    currentLocaleSelector,
    ({ list, items }, locale) =>
      list.flatMap((id) => {
        const training = items[id];
        return training ? [toTrainingCard(training, id, locale)] : [];
      }),
  );

export const trainingPathsSelector = (state: FirstState) => state.dashboard.trainingPaths;

export const trainingPathsGenerator = () => createSelector(trainingPathsSelector, currentLocaleSelector, toPathCards);

export const hasTrainingsSelector = (state: FirstState): boolean => state.dashboard.trainings.list.length > 0;

export const hasTrainingPathsSelector = (state: FirstState): boolean => trainingPathsSelector(state).list.length > 0;

/** How many of the paths on the home screen are not started, under way and finished. */
export const trainingPathsByProgressGenerator = () =>
  createSelector(trainingPathsSelector, ({ list, items }) => {
    const progresses = list.map((id) => items[id]?.trainingPathProgress);
    const nbNotStartedTrainingPath = progresses.filter((progress) => progress === 0).length;
    const nbFinishedTrainingPath = progresses.filter((progress) => progress === 100).length;
    const nbOngoingTrainingPath = progresses.length - nbNotStartedTrainingPath - nbFinishedTrainingPath;
    return { nbNotStartedTrainingPath, nbFinishedTrainingPath, nbOngoingTrainingPath };
  });

export { statisticsSelector };

export const hasStatisticsSelector = (state: FirstState): boolean =>
  Boolean(statisticsSelector(state)?.pendingEvaluationsCount);

const NO_COURSES = { nbOnGoingTrainings: 0, nbNotStartedTrainings: 0, nbCompletedTrainings: 0 };

/** How many courses the learner has. Before the profile was fetched the counts are absent, which is not 0. */
export const trainingStatisticsSelector = createSelector(statisticsSelector, (statistics) => {
  if (!statistics) return NO_COURSES;
  const { nbOnGoingTrainings, nbNotStartedTrainings, nbCompletedTrainings } = statistics;
  return { nbOnGoingTrainings, nbNotStartedTrainings, nbCompletedTrainings };
});
