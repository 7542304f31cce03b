import type { FlagName } from '@/modules/flags/types';
import type { PathsProgress } from './types';

/** The three lists of learning paths, by how far the learner has got. */
export const SCREEN_TYPES = {
  NOT_STARTED: 'notstarted',
  ONGOING: 'ongoing',
  FINISHED: 'finished',
} as const satisfies Record<string, PathsProgress>;

/** Where their tabs stand. */
export const TAB_INDEXES = { NOT_STARTED: 0, ONGOING: 1, FINISHED: 2 } as const;

/** Of each page of a list. */
export const ITEMS_PER_PAGE = 20;

/** Each list has its own of them: see `getFlag`. */
export const FLAGS = {
  LOADING: 'paths/PATHS_LOADING',
  REFRESHING: 'paths/PATHS_REFRESHING',
  /** A first page is on its way, and nobody has to see it: the list has something to show. */
  UPDATING: 'paths/PATHS_UPDATE_LOADING',
  ERROR: 'paths/PATHS_ERROR',
  IS_LOADING_MORE: 'paths/PATHS_IS_LOADING_MORE',
  HAS_LOADED_ALL: 'paths/PATHS_HAS_LOADED_ALL',
  LOADING_MORE_ERROR: 'paths/PATHS_LOADING_MORE_ERROR',
  /** The filters that the list was last asked for with. */
  FILTERS: 'paths/PATHS_FILTERS_LOADED',
} as const;

/** The flag's name for one list, such as "paths/ongoing_paths/PATHS_LOADING". */
export const getFlag = (name: keyof typeof FLAGS, progress: PathsProgress): FlagName =>
  `paths/${progress}_${FLAGS[name]}`;

/** A flag of one path's page. */
export const getPathFlag = (
  pathId: number,
  name: 'LOADING' | 'REFRESHING' | 'ERROR_LOADING' | 'ERROR_REFRESHING',
): FlagName => `paths/PATH_DETAIL_${pathId}_${name}`;
