import type { IconName } from '@/theme/icons/names';

export const EVENTS = {
  RELOAD_IFRAME: 'reload-iframe',
  STOP_VIDEO: 'stop-video',
  SHOW_POPUP_DIALOG: 'show-popup-dialog',
  ON_COMMENT_SENT: 'on-step-comment-sent',
  HIDE_CHANGE_PASSWORD_DIALOG: 'hide-change-password-dialog',
  INCORRECT_PASSWORD: 'incorrect-password',
  START_SWITCH_TO_ANOTHER_QUESTION: 'start-switch-to-another-question',
  END_SWITCH_TO_ANOTHER_QUESTION: 'end-switch-to-another-question',
  ON_HIDE_BOTTOM_SHEET_ACTIONS: 'on-hide-bottom-sheet-actions',
  CLOSE_DROPDOWN_LIST: 'close-dropdown-list',
  OPEN_USERS_REACTIONS_LIST: 'open-users-reactions-list',
  NAVIGATE_TO_OTHER_TAB: 'navigate-to-other-tab',
  START_TOUR_GUIDE_MAIN: 'start-guide-tour-main',
  TOUR_GUIDE_NAV_BAR_STOPPED: 'guide-tour-nav-bar-stopped',
  SHOW_FEEDBACK: 'show-feedback',
  TOGGLE_CATALOG_DIALOG: 'toggle-catalog-dialog',
  SHOW_RESOURCES_DIALOG: 'show-resources-dialog',
  SHOW_CATALOG_TRAINING_BOTTOM_SHEET_ACTIONS: 'set-catalog-actions',
  FINISH_BOOST: 'finish-boost',
  SHOW_DOWNLOAD_COURSES_DIALOG: 'show-download-courses-dialog',
  SHOW_DOWNLOAD_RESOURCES_DIALOG: 'show-download-resources-dialog',
  APP_OPENED: 'app-opened',
  FORCE_MY_TRAININGS_FETCH: 'force-my-trainings-fetch',
  SHOW_ANALYTICS_MODAL: 'show-analytics-modal',
  CLOSE_ANALYTICS_MODAL: 'close-analytics-modal',
  UPDATE_TGGL_CONTEXT: 'update-tggl-context',
  REMOVE_NO_CONNECTION: 'remove-no-connection',
  DISPLAY_VIDEO_SETTINGS: 'display-video-settings',
  SHOW_PIN_NOTIFICATION_DIALOG: 'show-pin-notification-dialog',
  SAVED_BIOMETRICS_TOKEN: 'saved-biometrics-token',
  RELOAD_SCORM: 'reload-scorm',
  COMMUNITY_DOCUMENTS: 'community-documents',
  UPLOAD_TEMP_FILES_COMMUNITY: 'upload-temp-files-community',
} as const;

export type EventName = (typeof EVENTS)[keyof typeof EVENTS];

/** What events carry. One that is not named here carries nothing. */
interface Payloads {
  /** Markup of a question's tip. */
  [EVENTS.SHOW_POPUP_DIALOG]: string;
  [EVENTS.OPEN_USERS_REACTIONS_LIST]: {
    messageId: number;
    reactionId: number;
    reactionTabIndex: number;
    talkId: number;
  };
  /** The tab's position. */
  [EVENTS.NAVIGATE_TO_OTHER_TAB]: number;
  /** Why the tour stopped. */
  [EVENTS.TOUR_GUIDE_NAV_BAR_STOPPED]: string;
  /** What the learner can do with a course. */
  [EVENTS.SHOW_CATALOG_TRAINING_BOTTOM_SHEET_ACTIONS]: { title: string; iconName: IconName; onPress: () => void }[];
  /** The key of the tab just chosen. */
  [EVENTS.FORCE_MY_TRAININGS_FETCH]: string;
  [EVENTS.UPDATE_TGGL_CONTEXT]: Record<string, unknown>;
  /** Whether a video fills the screen. */
  [EVENTS.REMOVE_NO_CONNECTION]: boolean;
  [EVENTS.SHOW_PIN_NOTIFICATION_DIALOG]: { isPinned: boolean; messageId: number };
  [EVENTS.RELOAD_SCORM]: { trainingId: string; stepId: string };
}

type Data = { [Name in EventName]: Name extends keyof Payloads ? [data: Payloads[Name]] : [] };
export type EventCallback<Name extends EventName> = (...data: Data[Name]) => void;
type Callbacks = { [Name in EventName]?: Map<symbol, EventCallback<Name>> };

const callbacks: Callbacks = {};

/** The result ends the subscription when it is given to `remove`. */
function subscribe<Name extends EventName>(name: Name, callback: EventCallback<Name>): symbol {
  const handle = Symbol(name);
  Object.assign(callbacks, { [name]: new Map(callbacks[name]).set(handle, callback) });
  return handle;
}

/** Calls all who listen at this moment, in the order of their subscription, before it returns. */
function emit<Name extends EventName>(name: Name, ...data: Data[Name]): void {
  for (const callback of [...(callbacks[name]?.values() ?? [])]) callback(...data);
}

function remove(handle: symbol): void {
  for (const subscribed of Object.values(callbacks)) subscribed.delete(handle);
}

/** Signals between parts of the app that share no parent. Nothing is kept for later listeners. */
export const EventBus = { EVENTS, subscribe, emit, remove };
