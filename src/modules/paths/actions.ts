import { createAction } from '@reduxjs/toolkit';
import type { TrainingPathItemRecord } from '@/modules/dashboard/types';
import type { PathFiltersValue, PathsPage, PathsProgress } from './types';

const REFRESH_PATH = 'paths/refresh-path';

const toTab = (progress: PathsProgress) => ({ payload: { progress } });

export const fetchPaths = createAction('paths/fetch-paths', toTab);

export const refreshPaths = createAction('paths/refresh-paths', toTab);

export const loadMorePaths = createAction('paths/load-more-paths', toTab);

/** `origin` tells where the path's page was opened from: "deepLink" for a link. */
export const fetchPath = createAction('paths/fetch-path', (pathId: number, origin?: string) => ({
  payload: { pathId, origin },
}));

export const refreshPath = createAction(REFRESH_PATH, (pathId: number) => ({
  payload: { pathId, silentRefresh: false },
}));

export const silentRefreshPath = createAction(REFRESH_PATH, (pathId: number) => ({
  payload: { pathId, silentRefresh: true },
}));

export const storePaths = createAction('paths/store-paths', (page: PathsPage) => ({ payload: page }));

export const storeSelectedPath = createAction(
  'paths/store-selected-path',
  (selected: { path: TrainingPathItemRecord; pathId: number }) => ({ payload: selected }),
);

export const storeSelectedFilters = createAction(
  'paths/store-paths-selected-filters',
  (filters?: Partial<PathFiltersValue>) => ({ payload: { filters } }),
);

/** `routes` are the screen's tabs in their order, if a screen is there to change its tab. */
export const storeSelectedFiltersAndNavigateToThePopulatedTab = createAction(
  'paths/store-selected-filters-and-navigate-to-tab',
  (
    filters: Partial<PathFiltersValue> | undefined,
    currentIndex: number,
    routes?: readonly { key: PathsProgress }[],
  ) => ({ payload: { filters, currentIndex, routes } }),
);

/** For a link to filtered paths, whose query the filters are. */
export const redirectMyTrainingPathsFilters = createAction(
  'paths/redirect-my-training-paths-filters',
  (filters: string, type: string, origin: string) => ({ payload: { filters, type, origin } }),
);
