import { trainingStatisticsSelector } from '@/modules/dashboard/selectors';
import { FilterTypes } from '@/modules/filters/constants';
import { selectedFiltersGenerator } from '@/modules/filters/selectors';
import { TAB_INDEXES } from '@/modules/trainings/constants';
import { hasFiltersGenerator } from '@/modules/trainings/listSelectors';
import type { RootState } from '@/store/current';

export const hasFiltersSelector = hasFiltersGenerator(selectedFiltersGenerator(FilterTypes.download_courses));

/** The tab of the learner's courses where something can be found to download. */
export function coursesTabIndexSelector(state: RootState): number {
  const { nbOnGoingTrainings, nbNotStartedTrainings } = trainingStatisticsSelector(state);
  if (nbOnGoingTrainings !== 0) return TAB_INDEXES.IN_PROGRESS;
  return nbNotStartedTrainings ? TAB_INDEXES.NOT_STARTED : TAB_INDEXES.FINISHED;
}
