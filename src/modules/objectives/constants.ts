import type { FlagName } from '@/modules/flags/types';
import type { ObjectiveRule } from './answers';
import type { ObjectivesKind, PerimeterType } from './types';

/** Of each page of a list. */
export const NB_ITEMS_PER_FETCH = 30;
export const ORDER_DESC = 'desc';

export const SCREEN_TYPES = {
  NOTSTARTED: 'notstarted',
  ONGOING: 'ongoing',
  COMPLETED: 'completed',
} as const satisfies Record<string, ObjectivesKind>;

/** The lists as the platform names them. */
export const PROGRESS_QUERY_PARAMS = {
  notstarted: 'notstarted',
  ongoing: 'ongoing',
  completed: 'finished',
} as const satisfies Record<ObjectivesKind, string>;

/** The rules that the app knows. Goals with others are neither listed nor counted. */
export const RULES_QUERY_PARAMS: readonly ObjectiveRule[] = [
  'finished',
  'finished_objective',
  'timespent_real',
  'timespent_eduduration',
];

/** In this order goals are looked for. */
export const SEARCH_ORDER: readonly ObjectivesKind[] = ['ongoing', 'notstarted', 'completed'];

/** The screen whose pictures are kept on the device. */
export const MEDIA_SCREEN = 'objectives';

export const LEVELS_LOADING = 'objectives/LEVELS_LOADING';
export const LEVELS_ERROR = 'objectives/LEVELS_ERROR';

/** What becomes of a list. */
type ListFlag = 'LOADING' | 'ERROR' | 'REFRESHING' | 'IS_LOADING_MORE' | 'HAS_LOADED_ALL' | 'LOADING_MORE_ERROR';

/** Such as "OBJECTIVES_ONGOING_LOADING". */
export const getObjectivesFlagKey = (flag: ListFlag, kind: ObjectivesKind): FlagName =>
  `OBJECTIVES_${kind.toUpperCase()}_${flag}`;

/** While a press on something that counts for a goal is being served. */
export const getObjectiveDetailPerimeterLoadingFlagKey = (id: number | string, type: PerimeterType): FlagName =>
  `CHECK_SUBSCRIPTION_${type}_${id}_LOADING`;

/** The list that an action such as "FETCH_OBJECTIVES:ONGOING" is about. */
export function getScreenType(actionType: string): ObjectivesKind {
  const [, name = ''] = actionType.split(':');
  const found = Object.entries(SCREEN_TYPES).find(([key]) => key === name);
  if (!found) throw new Error(`Could not find screenType for action ${actionType}`);
  return found[1];
}
