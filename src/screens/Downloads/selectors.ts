import { createSelector } from '@reduxjs/toolkit';
import { trainingStatisticsSelector } from '@/modules/dashboard/selectors';
import { FilterTypes } from '@/modules/filters/constants';
import { selectedFiltersGenerator } from '@/modules/filters/selectors';
import { stepsOfflineSelector } from '@/modules/steps/selectors/offline';
import { TAB_INDEXES } from '@/modules/trainings/constants';
import { hasFiltersGenerator } from '@/modules/trainings/listSelectors';
import type { RootState } from '@/store/current';
import { shallowEqual } from '@/utils/shallowEqual';

/** A course of which something is on the device, as its card shows it. */
export interface DownloadedCourse {
  id: number;
  title: string;
  image: string;
  totalSteps: number;
}

/** In the order of the list, as far as they pass its filters. To be compared by `areSameCourses`. */
export const coursesSelector = createSelector(stepsOfflineSelector(FilterTypes.download_courses), (trainings) =>
  trainings.map(({ trainingId: id, title, image, totalSteps }): DownloadedCourse => ({ id, title, image, totalSteps })),
);

/** Every change of any step makes the records anew. */
export const areSameCourses = (a: DownloadedCourse[], b: DownloadedCourse[]): boolean =>
  a.length === b.length && a.every((course, index) => shallowEqual(course, b[index]));

export const hasFiltersSelector = hasFiltersGenerator(selectedFiltersGenerator(FilterTypes.download_courses));

/** The tab of the learner's courses where something can be found to download. */
export function coursesTabIndexSelector(state: RootState): number {
  const { nbOnGoingTrainings, nbNotStartedTrainings } = trainingStatisticsSelector(state);
  if (nbOnGoingTrainings !== 0) return TAB_INDEXES.IN_PROGRESS;
  return nbNotStartedTrainings ? TAB_INDEXES.NOT_STARTED : TAB_INDEXES.FINISHED;
}
