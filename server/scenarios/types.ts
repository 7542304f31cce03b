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
  /** Some servers give numbers as texts. */
  id: number | string;
  family: ServerFamily;
  loginMethods: string[];
  /** By section and key. */
  settings: Record<string, Record<string, unknown>>;
  customization: Customization;
  signUpFields: CustomField[];
  /** What the catalogue offers, in its order. */
  courses: Course[];
  users: User[];
}

/** How the company brands the app. An address that begins with "/" is one of this platform. */
export type Customization = Record<keyof typeof NO_CUSTOMIZATION, string | boolean | null>;

export interface CustomField {
  customfieldId: number;
  customfieldType: 'short_text' | 'dropdown' | 'date';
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
  role: string;
  locale: string;
  /** How often the user did something: counters named by target and action. */
  actionHistory: Record<string, number>;
  /** Ids of courses. */
  favorites: number[];
  steps: StepRecord[];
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
