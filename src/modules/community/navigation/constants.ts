/** The stack of the community. */
export const COMMUNITY_ROUTES = {
  SCREEN_TALK_LOADING: 'CommunityInitLoading',
  SCREEN_TALK: 'Talk',
  USER_SEARCH_SCREEN: 'Search',
  SCREEN_THREAD: 'Thread',
  SCREEN_PINNED_MESSAGES: 'PinnedMessages',
} as const;
