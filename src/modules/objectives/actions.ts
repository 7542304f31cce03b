import { createAction } from '@reduxjs/toolkit';
import { actionGenerator } from '@/modules/workflows/actionGenerator';
import type {
  ObjectiveLevels,
  ObjectiveRecord,
  ObjectivesFiltersValue,
  ObjectivesKind,
  ObjectivesPage,
  PerimeterType,
} from './types';

const actionsOf = <Suffix extends string>(suffix: Suffix) => ({
  /** Asks for the first page. `selectedObjectiveId` is the goal that somebody came for. */
  fetch: actionGenerator('FETCH_OBJECTIVES', suffix)<{ selectedObjectiveId?: number | null }>,
  loadMore: actionGenerator('LOAD_MORE_OBJECTIVES', suffix)<object>,
  refresh: actionGenerator('REFRESH_OBJECTIVES', suffix)<object>,
  /** For a page that comes back into view: what it shows may be reached by now. */
  renew: actionGenerator('RENEW_OBJECTIVES', suffix)<object>,
});

/** Each list has its own, such as "FETCH_OBJECTIVES:ONGOING". */
export const LIST_ACTIONS = {
  notstarted: actionsOf('NOTSTARTED'),
  ongoing: actionsOf('ONGOING'),
  completed: actionsOf('COMPLETED'),
} as const satisfies Record<ObjectivesKind, unknown>;

/** `lastFetchDate` is null for a page that nobody has fetched. */
export const storeObjectives = createAction(
  'objective/store-objectives',
  (
    screenType: ObjectivesKind,
    page: ObjectivesPage & { isInitialFetch: boolean },
    lastFetchDate: number | null = Date.now(),
  ) => ({ payload: { screenType, ...page, lastFetchDate } }),
);

export const storeObjectiveData = createAction(
  'objective/store-objective-data',
  (screenType: ObjectivesKind, id: number, data: Partial<ObjectiveRecord>) => ({ payload: { screenType, id, data } }),
);

/** For a list that begins anew. */
export const closeDetails = createAction('objective/close-details', (screenType: ObjectivesKind) => ({
  payload: { screenType },
}));

/** Closes what the former run of the app has left loading, and forgets its filters. */
export const resetObjectives = createAction('objective/reset-objectives');

export const storeSelectedObjectiveId = createAction(
  'objective/store-selected-objective-id',
  (selectedObjectiveId: number | null) => ({ payload: { selectedObjectiveId } }),
);

export const clearSelectedObjectiveId = createAction('objective/clear-selected-objective-id');

/** The lists that were found under other filters go with them. */
export const storeSelectedFilters = createAction(
  'objective/store-objectives-selected-filters',
  (filters?: Partial<ObjectivesFiltersValue>) => ({ payload: { filters } }),
);

/** `routes` are the screen's tabs in their order. Without filters those in force end. */
export const storeSelectedFiltersAndNavigateToThePopulatedTab = createAction(
  'objective/store-selected-filters-and-navigate-to-tab',
  (filters?: ObjectivesFiltersValue, currentIndex = 0, routes: readonly { key: ObjectivesKind }[] = []) => ({
    payload: { filters, currentIndex, routes },
  }),
);

export const toggleObjectiveDetails = createAction(
  'objective/toggle-objective-details',
  (screenType: ObjectivesKind, id: number, lastFetchDate = Date.now()) => ({
    payload: { screenType, id, lastFetchDate },
  }),
);

/** Leads to what counts for a goal. */
export const redirectUserToPerimeter = createAction(
  'objective/redirect-user-to-perimeter',
  (id: number, perimeterTypeOriginal: PerimeterType, perimeterTitle = '') => ({
    payload: { id, perimeterTypeOriginal, perimeterTitle },
  }),
);

/** Shows a goal on the tab that has it. `origin` is "deepLink" when a link has asked for it. */
export const navigateTabByObjectiveId = createAction(
  'objective/navigate-to-tab-by-objective-id',
  (selectedObjectiveId: number, origin?: string) => ({ payload: { selectedObjectiveId, origin } }),
);

/** Shows the page, or why the user has none. */
export const navigateToObjectives = createAction('objective/navigate-to-objectives');

export const fetchMyLevelsAction = createAction('objectives/get-my-levels');

export const storeLevelsData = createAction('objectives/store-levels', (levels: ObjectiveLevels) => ({
  payload: levels,
}));
