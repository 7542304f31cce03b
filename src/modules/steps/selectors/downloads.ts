import { createSelector } from '@reduxjs/toolkit';
import { FilterTypes } from '@/modules/filters/constants';
import { shallowEqual } from '@/utils/shallowEqual';
import { stepsOfflineSelector } from './offline';

/** A course of which something is on the device, as its card shows it. */
export interface DownloadedCourse {
  id: number;
  title: string;
  image: string;
  totalSteps: number;
}

/** In the order of the list, as far as they pass its filters. To be compared by `areSameCourses`. */
export const downloadedCoursesSelector = createSelector(
  stepsOfflineSelector(FilterTypes.download_courses),
  (trainings) =>
    trainings.map(
      ({ trainingId: id, title, image, totalSteps }): DownloadedCourse => ({ id, title, image, totalSteps }),
    ),
);

/** Every change of any step makes the records anew. */
export const areSameCourses = (a: DownloadedCourse[], b: DownloadedCourse[]): boolean =>
  a.length === b.length && a.every((course, index) => shallowEqual(course, b[index]));
