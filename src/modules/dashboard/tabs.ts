import { TAB_INDEXES as PATH_TABS } from '@/modules/paths/constants';
import { TAB_INDEXES as COURSE_TABS } from '@/modules/trainings/constants';
import type { FirstState } from '@/store/current';
import { trainingPathsByProgressGenerator, trainingStatisticsSelector } from './selectors';

const trainingPathsByProgressSelector = trainingPathsByProgressGenerator();

/** The tab with which the learner's courses open: those under way, unless there are none. */
export const coursesTabSelector = (state: FirstState): number =>
  trainingStatisticsSelector(state).nbOnGoingTrainings === 0 ? COURSE_TABS.NOT_STARTED : COURSE_TABS.IN_PROGRESS;

/** The same for the learning paths. */
export const pathsTabSelector = (state: FirstState): number =>
  trainingPathsByProgressSelector(state).nbOngoingTrainingPath === 0 ? PATH_TABS.NOT_STARTED : PATH_TABS.ONGOING;
