import type { Profile, User, UserTexts } from './types';

type Identity = Pick<User, 'id' | 'username' | 'password'> & Pick<Profile, 'firstname' | 'lastname' | 'email'>;

const ALL_COOKIES = {
  tarvionSession: true,
  tarvionCookiePolicy: true,
  externalContent: true,
  functional: true,
  datadog: true,
  pendo: true,
};

/** As a new account has them. */
export const NEW_TEXTS: UserTexts = {
  firstname: '',
  lastname: '',
  email: '',
  phonenumber: '',
  description: '',
  timezone: 'Europe/Paris',
};

/** Somebody whose account was made just now. */
export const createUser = ({ id, username, password, firstname, lastname, email }: Identity): User => ({
  id,
  username,
  password,
  isPasswordExpired: false,
  hasAcceptedTerms: true,
  lastLogin: null,
  visits: { notifications: '', informations: '' },
  role: 'user_company',
  locale: 'en-US',
  profile: {
    ...NEW_TEXTS,
    firstname,
    lastname,
    email,
    picture: null,
    firstAccess: new Date().toISOString(),
    fields: {},
  },
  actionHistory: {},
  favorites: [],
  suggestions: [],
  reasons: {},
  groups: [],
  muted: [],
  viewedResources: [],
  cookiePreferences: ALL_COOKIES,
  subscriptions: [],
  paths: [],
  steps: [],
  evaluations: [],
  skills: {},
  certificates: [],
  legalDocuments: [],
});
