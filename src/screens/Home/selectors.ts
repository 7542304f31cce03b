import { isPalvexCustomerSelector } from '@/modules/authentication/selectors/addresses';
import { customizationSelectorFormatted } from '@/modules/customization/selectors';
import { FLAGS } from '@/modules/dashboard/constants';
import {
  hasOngoingObjectivesSelector,
  hasQuickLinksSelector,
  hasStatisticsSelector,
  hasTrainingPathsSelector,
  hasTrainingsSelector,
  hasTrainingsToBoostSelector,
  hasUpcomingSessionsSelector,
  isObjectivesActivatedSelector,
} from '@/modules/dashboard/selectors';
import { createFlagSelector, flagSelector } from '@/modules/flags/selectors';
import type { FlagName } from '@/modules/flags/types';
import type { FirstState } from '@/store/current';

type Section = 'upcomingSessions' | 'trainings' | 'trainingPaths' | 'objectives';

const isRaised = (state: FirstState, flag: FlagName): boolean => Boolean(flagSelector(state, flag));

const isAwaited = (flag: FlagName, section: Section) => (state: FirstState) =>
  // Earlier versions have saved a state without some of the sections.
  isRaised(state, flag) && !state.dashboard[section]?.lastFetchDate;

/** Whether a section is being loaded that never was before. What is held stays until the answer comes. */
export const isAwaitedSelectors = {
  upcomingSessions: isAwaited(FLAGS.SESSIONS_LOADING, 'upcomingSessions'),
  trainings: isAwaited(FLAGS.TRAININGS_LOADING, 'trainings'),
  trainingPaths: isAwaited(FLAGS.TRAINING_PATHS_LOADING, 'trainingPaths'),
  objectives: isAwaited(FLAGS.OBJECTIVES_LOADING, 'objectives'),
} satisfies Record<Section, unknown>;

/** What the list has to show, or waits for. To be compared by its fields. */
export const homeListSelector = (state: FirstState) => ({
  hasUpcomingSessions: hasUpcomingSessionsSelector(state) || isAwaitedSelectors.upcomingSessions(state),
  hasTrainings: hasTrainingsSelector(state) || isAwaitedSelectors.trainings(state),
  hasTrainingPaths: hasTrainingPathsSelector(state) || isAwaitedSelectors.trainingPaths(state),
  hasOngoingObjectives:
    (hasOngoingObjectivesSelector(state) && Boolean(isObjectivesActivatedSelector(state))) ||
    isAwaitedSelectors.objectives(state),
  hasStatistics: hasStatisticsSelector(state) || isRaised(state, FLAGS.STATISTICS_LOADING),
  hasQuickLink:
    isPalvexCustomerSelector(state) && (hasQuickLinksSelector(state) || isRaised(state, FLAGS.QUICK_LINKS_LOADING)),
  hasBoost: customizationSelectorFormatted(state).sprintActivated && hasTrainingsToBoostSelector(state),
  isRefreshing: isRaised(state, FLAGS.REFRESHING),
});

export type HomeListContent = ReturnType<typeof homeListSelector>;

/** Until it is over, nobody knows what the learner has. */
const isFirstLoadSelector = createFlagSelector(FLAGS.LOADING, true);

/** What the whole screen goes by. To be compared by its fields. */
export const homeScreenSelector = (state: FirstState) => {
  const { isRefreshing: _, ...list } = homeListSelector(state);
  // The column beside the list has them even where the company has switched them off.
  const hasAnyObjectives = hasOngoingObjectivesSelector(state) || isAwaitedSelectors.objectives(state);
  const { hasBoost, ...sections } = list;
  return {
    ...list,
    hasAnyObjectives,
    hasAnySection: hasAnyObjectives || Object.values(sections).some(Boolean),
    isLoading: isFirstLoadSelector(state),
  };
};
