export const NB_MESSAGES_PER_FETCH = 20;

/** The board of direct talks lists those that were active last. */
export const DIRECT_MESSAGE_LIST_LIMITATION = 20;

export const ENTITY_TYPES = {
  MAIN_BOARD_ENTITY_ID: 1,
  GROUP_BOARD_ENTITY_ID: 2,
  TRAINING_BOARD_ENTITY_ID: 3,
  TRAINING_PATH_BOARD_ENTITY_ID: 4,
  DIRECT_CONVERSATION_ENTITY_ID: 5,
} as const;

/** On the channel of a talk. */
export const SOCKET_EVENTS = {
  POST: 'community-talk-post-message',
  DELETE: 'community-talk-delete-message',
  EDIT: 'community-talk-edit-message',
  TYPING: 'client-community-talk-typing',
  REACT: 'community-talk-react-message',
  SUBSCRIBED: 'pusher:subscription_succeeded',
  REFUSED: 'pusher:subscription_error',
  MEMBER_ADDED: 'pusher:member_added',
  MEMBER_REMOVED: 'pusher:member_removed',
} as const;

export const FLAGS = {
  COMMUNITY_LOADING: 'COMMUNITY_LOADING',
  /** The start works from what is held. */
  COMMUNITY_LOAD_CACHE_LOADING: 'COMMUNITY_LOAD_CACHE_LOADING',
  COMMUNITY_ERROR: 'COMMUNITY_ERROR',
  COMMUNITY_HAS_ACCESS: 'COMMUNITY_HAS_ACCESS',
  COMMUNITY_REFRESHING: 'COMMUNITY_REFRESHING',
  /** The direct talk with a member is being opened. */
  COMMUNITY_DM_LOADING: 'COMMUNITY_DM_LOADING',
  /** Notifications are being muted, or will be heard again. */
  COMMUNITY_MUTE_LOADING: 'COMMUNITY_MUTE_LOADING',
  /** There is no talk to open. */
  COMMUNITY_TALKS_UNAVAILABLE: 'COMMUNITY_TALKS_UNAVAILABLE',
  COMMUNITY_FILE_UPLOAD_LOADING: 'COMMUNITY_FILE_UPLOAD_LOADING',
  COMMUNITY_THREAD_FILE_UPLOAD_LOADING: 'COMMUNITY_THREAD_FILE_UPLOAD_LOADING',
  USERS_LOADING: 'community/USERS_LOADING',
  USERS_SEARCH_LOADING: 'community/USERS_SEARCH_LOADING',
  /** Holds what was searched for when the list was loaded. */
  USERS_SEARCH_LOADED: 'community/USERS_SEARCH_LOADED',
  USERS_REFRESHING: 'community/USERS_REFRESHING',
  USERS_ERROR: 'community/USERS_ERROR',
  USERS_IS_LOADING_MORE: 'community/USERS_IS_LOADING_MORE',
  USERS_HAS_LOADED_ALL: 'community/USERS_HAS_LOADED_ALL',
  USERS_LOADING_MORE_ERROR: 'community/USERS_LOADING_MORE_ERROR',
} as const;
