import type { FlagName } from '@/modules/flags/types';
import type { NotificationTab, RequestAnswer } from './types';

export const NB_NOTIFICATIONS_PER_FETCH = 30;

/** What the platform counts visits to the informations under. */
export const NOTIFCATIONS_TAB_INFORMATIONS = 'notifications_tab_informations';

/** The kinds that the app treats in ways of their own. */
export const NotificationDefinitionId = {
  /** Somebody asks to follow a course. */
  UserRegisterCompany: 25,
  AccountCreatedNotifyAdmins: 61,
  TrainingReminder: 203,
} as const;

interface RequestEndpoint {
  endpoint: string;
  method: 'GET' | 'PUT';
}

/** Where a request is answered, by its kind. */
export const NotificationActions: Record<number, RequestEndpoint | undefined> = {
  25: { endpoint: '/trainings/TrainingAdministration/trainingsubscriptionStateAction', method: 'GET' },
  61: { endpoint: '/users/UserAdministration/joinCompany', method: 'GET' },
  68: { endpoint: '/trainings/TrainingAdministration/trainingStateAction', method: 'PUT' },
};

export const FLAGS = {
  NOTIFICATIONS_LOADING: 'NOTIFICATIONS_LOADING',
  NOTIFICATIONS_ERROR: 'NOTIFICATIONS_ERROR',
} as const;

/** What becomes of a list. */
export type ListFlag = 'LOADING' | 'ERROR' | 'REFRESHING' | 'IS_LOADING_MORE' | 'HAS_LOADED_ALL' | 'LOADING_MORE_ERROR';

/** Such as "NOTIFICATIONS_INFO_HAS_LOADED_ALL". */
export const getNotificationsFlagKey = (key: ListFlag, tab: NotificationTab): FlagName =>
  `NOTIFICATIONS_${tab.toUpperCase()}_${key}`;

/** True while the answer to a request is on its way: "NOTIFICATION_42_accepted_LOADING". */
export const getNotificationFlag = (notificationId: number | string, answer: RequestAnswer): FlagName =>
  `NOTIFICATION_${notificationId}_${answer}_LOADING`;
