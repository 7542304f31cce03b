export const FLAGS = {
  /** Raised while the home screen is loaded for the first time. */
  LOADING: 'DASHBOARD_LOADING',
  /** Raised while it is loaded anew, unless that happens without a sign. */
  REFRESHING: 'DASHBOARD_REFRESHING',
  STATISTICS_LOADING: 'STATISTICS_LOADING',
  SESSIONS_LOADING: 'SESSIONS_LOADING',
  TRAININGS_LOADING: 'TRAININGS_LOADING',
  TRAINING_PATHS_LOADING: 'TRAINING_PATHS_LOADING',
  OBJECTIVES_LOADING: 'OBJECTIVES_LOADING',
  QUICK_LINKS_LOADING: 'QUICK_LINKS_LOADING',
} as const;

/** In each section of the home screen. */
export const ITEMS_PER_PAGE = 5;

/** The kinds of card lists. */
export const DASHBOARD_SECTIONS = {
  UPCOMING_SESSIONS: 'UPCOMING_SESSIONS',
  TRAININGS: 'TRAININGS',
  TRAINING_PATHS: 'TRAINING_PATHS',
  QUICK_LINKS: 'QUICK_LINKS',
  OBJECTIVES: 'OBJECTIVES',
} as const;

/** Of the mobile API. */
export const DashboardListEndpoint = { DashboardTrainings: '/dashboard/my-trainings/list-my-trainings' } as const;
