import type { FlagName } from '@/modules/flags/types';
import type { ReceivedId } from './types';

// Names of the flags that one talk, thread, message or person has for itself.

/** Talks and threads have the same ones. "*" stands for the file that is meant. */
const PLACE = {
  FETCH_LOADING: '_LOADING',
  FETCH_ERROR: '_ERROR',
  REFRESH_LOADING: '_REFRESHING',
  LOAD_MORE_LOADING: '_MESSAGES_LOADING',
  LOAD_MORE_ERROR: '_MESSAGES_ERROR',
  LOAD_MORE_LOADED: '_MESSAGES_LOADED',
  POST_LOADING: '_POST_MESSAGE_LOADING',
  MEMBERS_LOADING: '_MEMBERS_LOADING',
  MEMBERS_ERROR: '_MEMBERS_ERROR',
  CONNECTED_MEMBERS_LOADING: '_CONNECTED_MEMBERS_LOADING',
  CONNECTED_MEMBERS_REFRESHING: '_CONNECTED_MEMBERS_REFRESHING',
  CONNECTED_MEMBERS_ERROR: '_CONNECTED_MEMBERS_ERROR',
  UPLOAD_FILES_LOADING: '_UPLOAD_FILES_LOADING',
  UPLOAD_FILE_LOADING: '_UPLOAD_FILE_*_LOADING',
  UPLOAD_FILE_DONE: '_UPLOAD_FILE_*_LOADED',
  UPLOAD_FILE_ERROR: '_UPLOAD_FILE_*_ERROR',
} as const;

const PINNED = {
  FETCH_PINNED_MESSAGES_LOADING: '_PINNED_MESSAGES_LOADING',
  FETCH_PINNED_MESSAGES_ERROR: '_PINNED_MESSAGES_ERROR',
  REFRESH_PINNED_MESSAGES_LOADING: '_REFRESHING_PINNED_MESSAGES_LOADING',
  REFRESH_PINNED_MESSAGES_ERROR: '_REFRESHING_PINNED_MESSAGES_ERROR',
  LOAD_MORE_PINNED_MESSAGES_LOADING: '_LOAD_MORE_PINNED_MESSAGES_LOADING',
  LOAD_MORE_PINNED_MESSAGES_ERROR: '_LOAD_MORE_PINNED_MESSAGES_ERROR',
  LOAD_MORE_PINNED_MESSAGES_LOADED: '_LOAD_MORE_PINNED_MESSAGES_LOADED',
} as const;

const MESSAGE = {
  FETCH_LOADING: '_FETCH_LOADING',
  FETCH_ERROR: '_FETCH_ERROR',
  EDIT_LOADING: '_EDIT_LOADING',
  /** Also while it is pinned, and while the direct talk with its author is being opened. */
  DELETE_LOADING: '_DELETE_LOADING',
} as const;

const createKeyBuilder =
  <Suffixes extends Record<string, FlagName>>(prefix: string, subject: string, suffixes: Suffixes) =>
  (key: keyof Suffixes, id: ReceivedId, fileId = ''): FlagName => {
    const suffix = Object.hasOwn(suffixes, key) ? suffixes[key] : undefined;
    if (!suffix) throw new Error(`Invalid action key for ${subject}`);
    return `${prefix}${id}${suffix}`.replace('*', () => fileId) as FlagName;
  };

export const getTalkFlagKey = createKeyBuilder('TALK_', 'talk', PLACE);

export const getThreadFlagKey = createKeyBuilder('THREAD_', 'thread', PLACE);

export const getTalkPinnedMessagesFlagKey = createKeyBuilder('TALK_', 'talk', PINNED);

export const getMessageFlagKey = createKeyBuilder('MESSAGE_', 'message', MESSAGE);

/** Stands while the direct talk with somebody from the search is being opened. */
export const getCreateTalkFlagKey = (userId: ReceivedId): FlagName => `community/userId:${userId}/CREATE_TALK_LOADING`;

/** Of a list of messages. */
export interface PlaceFlags {
  loading: FlagName;
  /** There is nothing to show. */
  error: FlagName;
  refreshing: FlagName;
  loadingOlder: FlagName;
  olderError: FlagName;
  /** No older message is left. */
  hasAll: FlagName;
}

const toPlaceFlags =
  (getKey: typeof getTalkFlagKey) =>
  (id: number): PlaceFlags => ({
    loading: getKey('FETCH_LOADING', id),
    error: getKey('FETCH_ERROR', id),
    refreshing: getKey('REFRESH_LOADING', id),
    loadingOlder: getKey('LOAD_MORE_LOADING', id),
    olderError: getKey('LOAD_MORE_ERROR', id),
    hasAll: getKey('LOAD_MORE_LOADED', id),
  });

/** By the kind of the place. */
export const PLACE_FLAGS = {
  talk: toPlaceFlags(getTalkFlagKey),
  thread: toPlaceFlags(getThreadFlagKey),
  pinned: (id: number): PlaceFlags => ({
    loading: getTalkPinnedMessagesFlagKey('FETCH_PINNED_MESSAGES_LOADING', id),
    error: getTalkPinnedMessagesFlagKey('FETCH_PINNED_MESSAGES_ERROR', id),
    refreshing: getTalkPinnedMessagesFlagKey('REFRESH_PINNED_MESSAGES_LOADING', id),
    loadingOlder: getTalkPinnedMessagesFlagKey('LOAD_MORE_PINNED_MESSAGES_LOADING', id),
    olderError: getTalkPinnedMessagesFlagKey('LOAD_MORE_PINNED_MESSAGES_ERROR', id),
    hasAll: getTalkPinnedMessagesFlagKey('LOAD_MORE_PINNED_MESSAGES_LOADED', id),
  }),
};
