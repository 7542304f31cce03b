import type { CustomField } from '@/modules/settings/types';
import type { DateValue } from '@/utils/clockTime';
import type { UserTexts } from './userFields';

type Id = number | string;

export interface Certificate {
  id: number;
  name?: string;
  imgUrl?: string | null;
}

export interface Group {
  name?: string;
  imgUrl?: string | null;
}

/** All that the server counts of the user's trainings, and three counts that are always there. */
export interface Statistics {
  trainingsNotStartedCount: number;
  pendingEvaluationsCount: number;
  nbTotalPaths: number;
  nbNotStartedTrainings?: number | null;
  nbOnGoingTrainings?: number | null;
  nbCompletedTrainings?: number | null;
  nbCompletedTrainingsPath?: number | null;
  nbPendingEvaluations?: number | null;
}

export interface ObjectiveCounts {
  nbNotStarted: number;
  nbOngoing: number;
  nbFinished: number;
  nbTotal: number;
}

/** By whom analytics know the user and the company. */
export interface Analytics {
  account?: { id: Id; subdomain?: string | null } | null;
  visitor?: { id: Id } | null;
}

/** Whether the user allows each cookie. A name can stand in the app's spelling and in the server's. */
export type CookiePreferences = Record<string, boolean | number | string>;

/** What the server tells of the signed-in user. A field that its last answer lacked is absent. */
export interface Profile extends Partial<UserTexts> {
  id?: number | null;
  partnerId?: Id | null;
  displayName?: string;
  username?: string;
  /** Address of the picture. */
  img?: string | null;
  certificates?: Certificate[] | null;
  groups?: Group[] | null;
  statistics?: Partial<Statistics> | null;
  roles?: Record<string, unknown> | null;
  objectives?: ObjectiveCounts | null;
  /** Legal documents. */
  documents?: { nbTotal: number } | null;
  timeZones?: string[];
  idrole?: Id | null;
  /** One of `USER_ROLE`. */
  roleName?: string;
  /** The role as analytics are told it. */
  roleNewName?: string;
  firstAccess?: string;
  analytics?: Analytics | null;
  hasTrainingsToBoost?: boolean;
  companyWantsToUsePdfJS?: boolean;
  /** Null while the user has not answered. */
  userCookiesPreferences?: CookiePreferences | null;
  /** Of the memorisation partner. */
  domoscioStudentId?: Id | null;
}

/** A field of the account, with the user's own value: of a "dropdown" the label of the choice. */
export interface UserCustomField extends CustomField {
  valueSelected?: DateValue;
}

/** By id; a list that is empty at the platform is an empty list here. */
export type UserCustomFields = Record<string, UserCustomField> | never[];

export interface ProfileState extends Profile {
  /** When the profile was stored, in milliseconds. */
  lastFetchDate: number | null;
  customfields?: UserCustomFields;
  actionshistory: Record<string, number>;
}

/** What the user types. All further names are ids of custom fields. */
export interface UserForm extends Partial<UserTexts> {
  [customField: string]: DateValue;
}

/** What the server has saved of it. */
export interface UpdatedUser extends UserForm {
  displayName?: string;
}

export interface PasswordForm {
  password: string;
  confirmpassword: string;
  existingpassword: string;
}
