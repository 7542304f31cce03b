import type { FlagName } from '@/modules/flags/types';
import { FLAGS } from './flags';
import type { DeadlineValue, TrainingsProgress } from './types';

/** The three lists of the learner's courses, by how far the learner has got. */
export const MyTrainingListTypesProgress = {
  NotStarted: 'not_started',
  InProgress: 'in_progress',
  Finished: 'finished',
} as const satisfies Record<string, TrainingsProgress>;

/** Where the mobile API has the lists, and what they can be filtered by. */
export const MyTrainingsListEndpoint = {
  trainingsByProgress: '/training/my-trainings',
  trainingsByProgressFilter: '/training/my-trainings-filters',
} as const;

/** Each is also the key of its text. */
export const DeadlineType = {
  SoonToBeLate: 'soon_to_be_late',
  Late: 'late',
} as const satisfies Record<string, DeadlineValue>;

const PROGRESS_FLAGS = {
  LOADING: FLAGS.MY_TRAININGS_BY_PROGRESS_LOADING,
  UPDATING: FLAGS.MY_TRAININGS_BY_PROGRESS_UPDATE_LOADING,
  REFRESHING: FLAGS.MY_TRAININGS_BY_PROGRESS_REFRESHING,
  ERROR: FLAGS.MY_TRAININGS_BY_PROGRESS_ERROR,
};

const RESULTS_FLAGS = {
  FETCH_RESULTS_LOADING: 'RESULTS_LOADING',
  FETCH_RESULTS_REFRESHING: 'RESULTS_REFRESHING',
  FETCH_RESULTS_ERROR: 'RESULTS_ERROR',
} as const;

const find = <Flag>(flags: Record<string, Flag>, name: string): Flag | undefined =>
  Object.hasOwn(flags, name) ? flags[name] : undefined;

/** The flag of one list's first page, such as "MY_TRAININGS_BY_PROGRESS_LOADING_IN_PROGRESS". */
export function getTrainingFlagByProgressKey(name: keyof typeof PROGRESS_FLAGS, progress: TrainingsProgress): FlagName;
export function getTrainingFlagByProgressKey(name?: string, progress?: string): FlagName | '' | undefined;
export function getTrainingFlagByProgressKey(name = '', progress = ''): FlagName | '' | undefined {
  if (!name || !progress) return undefined;
  const flag = find(PROGRESS_FLAGS, name);
  if (flag) return `${flag}_${progress.toUpperCase()}`;
  console.warn(`getTrainingFlagByProgressKey | No type was found by ${name}`);
  return '';
}

/** The flags of one list's next pages. */
export const getLoadMoreFlags = (progress: TrainingsProgress): Record<'loading' | 'error', FlagName> => ({
  loading: `${FLAGS.MY_TRAININGS_BY_PROGRESS_IS_LOADING_MORE}_${progress}`,
  error: `${FLAGS.MY_TRAININGS_BY_PROGRESS_LOADING_MORE_ERROR}_${progress}`,
});

/** The flag of one course's results, such as "FETCH_TRAINING_42_RESULTS_LOADING". */
export function getTrainingFlagKey(name: keyof typeof RESULTS_FLAGS, trainingId: number): FlagName;
export function getTrainingFlagKey(name: string, trainingId: number): FlagName | undefined;
export function getTrainingFlagKey(name: string, trainingId: number): FlagName | undefined {
  const flag = find(RESULTS_FLAGS, name);
  return flag && `FETCH_TRAINING_${trainingId}_${flag}`;
}
