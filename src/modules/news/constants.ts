export const FLAGS = {
  /** Raised only while there were never any news. */
  LOADING: 'NEWS_LOADING',
  REFRESHING: 'NEWS_REFRESHING',
} as const;
