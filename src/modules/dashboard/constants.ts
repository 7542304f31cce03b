export const FLAGS = {
  /** Raised while the home screen is loaded for the first time. */
  LOADING: 'DASHBOARD_LOADING',
  TRAINING_PATHS_LOADING: 'TRAINING_PATHS_LOADING',
} as const;

/** In each section of the home screen. */
export const ITEMS_PER_PAGE = 5;
