import type { NO_CUSTOMIZATION } from './customization';

export interface DemoData {
  companies: Company[];
}

/** Each family of servers has companies of its own. */
export type ServerFamily = 'aws' | 'ovh';

export interface Company {
  /** Names the company in addresses and requests. */
  subdomain: string;
  name: string;
  /** First label of the company's host, where the subdomain is none. */
  host?: string;
  /** Some servers give numbers as texts. */
  id: number | string;
  family: ServerFamily;
  loginMethods: string[];
  /** Organisations that send people of their own, by the name that follows the company's. */
  partners: Record<string, number>;
  /** By section and key. */
  settings: Record<string, Record<string, unknown>>;
  customization: Customization;
  signUpFields: CustomField[];
  /** What the company wants to know of everybody who has an account. */
  accountFields: CustomField[];
  /** What the catalogue offers, in its order. */
  courses: Course[];
  users: User[];
}

/** How the company brands the app. An address that begins with "/" is one of this platform. */
export type Customization = Record<keyof typeof NO_CUSTOMIZATION, string | boolean | null>;

export interface CustomField {
  customfieldId: number;
  customfieldType: 'short_text' | 'text_dropdown' | 'dropdown' | 'date';
  customfieldLabel: string;
  customfieldMandatory: boolean;
  customfieldchoices: {
    customfieldchoiceId: number;
    customfieldchoiceLabel: string;
    customfieldchoiceDisabled: boolean;
  }[];
}

export interface Course {
  id: number;
  title: string;
  type: 'elearning' | 'physical' | 'blended' | 'remote' | 'physical_remote';
  /** Path of a picture on this platform. */
  image: string | null;
  recommended: boolean;
  /** In minutes. */
  duration: number | null;
}

export interface User {
  id: number;
  username: string;
  password: string;
  /** Confirms a sign-in, where the company asks for it. */
  twoFactorCode?: string;
  /** Signs the user in once, by a link or a code. */
  oneTimeToken?: string;
  /** Why the user may not sign in. */
  refusal?: 'user_not_activated' | 'user_suspended';
  isPasswordExpired: boolean;
  hasAcceptedTerms: boolean;
  /** In UTC. */
  lastLogin: string | null;
  profile: Profile;
  role: string;
  locale: string;
  /** How often the user did something: counters named by target and action. */
  actionHistory: Record<string, number>;
  /** Ids of courses. */
  favorites: number[];
  steps: StepRecord[];
}

export interface Profile {
  firstname: string;
  lastname: string;
  email: string;
  phonenumber: string;
  description: string;
  timezone: string;
  /** Path of a picture on this platform. */
  picture: string | null;
  firstAccess: string;
  learningPaths: number;
  unreadNotifications: { all: number; informations: number };
  /** Answers to the fields of the account, by the field's id. */
  fields: Record<string, string>;
}

/** What the platform keeps of one step that the user opened. */
export interface StepRecord {
  id: number;
  stepId: number;
  state: string | null;
  /** When the state was reached, in UTC. */
  date: string | null;
  secondsSpent: number;
  data: { name: string; value: string }[];
}
