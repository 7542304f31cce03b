export const FLAGS = {
  LOADING: 'UPCOMING_SESSIONS_LOADING',
  ERROR: 'UPCOMING_SESSIONS_ERROR',
  REFRESHING: 'UPCOMING_SESSIONS_REFRESHING',
} as const;

/** How many the platform names at most. */
export const LIMIT = 25;
