import { createSelector } from '@reduxjs/toolkit';
import { FilterTypes } from '@/modules/filters/constants';
import { shallowEqual } from '@/utils/shallowEqual';
import { type OfflineTraining, offlineTrainingsSelector, stepsOfflineSelector } from './offline';

/** A course of which something is on the device, as its card shows it. */
export interface DownloadedCourse {
  id: number;
  title: string;
  image: string;
  totalSteps: number;
}

const toCourses = (trainings: OfflineTraining[]): DownloadedCourse[] =>
  trainings.map(({ trainingId: id, title, image, totalSteps }) => ({ id, title, image, totalSteps }));

/** All of them. To be compared by `areSameCourses`, as the next ones. */
export const allDownloadedCoursesSelector = createSelector(offlineTrainingsSelector, toCourses);

/** Those that pass the filters of the page of downloads, which last as long as that page, in view or not. */
export const downloadedCoursesSelector = createSelector(stepsOfflineSelector(FilterTypes.download_courses), toCourses);

/** Every change of any step makes the records anew. */
export const areSameCourses = (a: DownloadedCourse[], b: DownloadedCourse[]): boolean =>
  a.length === b.length && a.every((course, index) => shallowEqual(course, b[index]));
