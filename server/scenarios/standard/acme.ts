import { createStepRecord } from '../createStepRecord';
import { createUser } from '../createUser';
import { NO_FLAGS } from '../flags';
import type { Company, CustomField, User } from '../types';
import { CATEGORIES } from './categories';
import { FIRST_AID } from './firstAid';
import { NEWS } from './home';
import { LABELS } from './labels';
import { FOLLOWED, finish, LEARNING, PATHS } from './learning';
import { COURSE_DOCUMENTS, LEGAL_DOCUMENTS, PLAN } from './legalDocuments';
import { LIBRARY } from './library';
import { createBrokenMemory, createMemory } from './memorisation';
import { LEARNER_VISITS, NIGHT_SHIFT, NOTIFICATIONS } from './notifications';
import { AMBITIONS, LEVELS, OBJECTIVES, UNDER_WAY } from './objectives';
import { ASKED_FOR, OFFERED, WITHDRAWN } from './offered';
import { COMMENTS } from './reading';
import { SETTINGS } from './settings';
import { SIGN_UP_FIELDS } from './signUpFields';
import { SKILLS } from './skills';
import { BOARDS, TALKS } from './talks';
import { LEARNER, SUSPENDED } from './users';

const TERMS = `
  <img src="/pictures/acme/logo.png" alt="Acme" width="120" />
  <h1>Terms of use</h1>
  <p>Learn what you like, and be kind to one another.</p>
  <p>All the rest stands in <a href="/demo/handbook.pdf">our house rules</a>.</p>
`;

const TEAM: CustomField = {
  customfieldId: 4,
  customfieldType: 'text_dropdown',
  customfieldLabel: 'Team',
  customfieldMandatory: false,
  customfieldchoices: [
    { customfieldchoiceId: 41, customfieldchoiceLabel: 'Sales', customfieldchoiceDisabled: false },
    { customfieldchoiceId: 42, customfieldchoiceLabel: 'Workshop', customfieldchoiceDisabled: false },
  ],
};

/** They write in the community every day. */
const KNOWS_COMMUNITY = { product_tour_community_viewed: 1 };

export const LEARNER_OF_ACME: User = {
  ...LEARNER,
  actionHistory: KNOWS_COMMUNITY,
  oneTimeToken: 'welcome1',
  favorites: [12, 13],
  suggestions: [8, 14, 28, 39],
  reasons: { 2: [102, 107] },
  groups: [1, 3],
  viewedResources: [5, 3],
  ...LEARNING,
  subscriptions: [...LEARNING.subscriptions, ...ASKED_FOR],
  skills: SKILLS,
  objectives: UNDER_WAY,
  certificates: [
    { id: 12, name: 'Hygiene', image: '/pictures/certificates/medal.svg' },
    { id: 13, name: 'Welcome', image: null },
  ],
  legalDocuments: LEGAL_DOCUMENTS,
  visits: LEARNER_VISITS,
  profile: {
    ...LEARNER.profile,
    picture: '/pictures/acme/portrait.png',
    fields: { 1: 'A-1042', 2: 'Porto', 3: '2024-01-15 00:00:00' },
  },
};

const NEWCOMER: User = {
  ...createUser({
    id: 8,
    username: 'newcomer',
    password: 'newcomer-1',
    firstname: 'Noah',
    lastname: 'Lindqvist',
    email: 'noah.lindqvist@post.example',
  }),
  isPasswordExpired: true,
  hasAcceptedTerms: false,
};

/** Wants nobody to hear what the app is used for. */
const DISCREET: User = {
  ...createUser({
    id: 10,
    username: 'discreet',
    password: 'discreet-1',
    firstname: 'Dina',
    lastname: 'Petrov',
    email: 'dina.petrov@post.example',
  }),
  actionHistory: KNOWS_COMMUNITY,
  cookiePreferences: {
    tarvionSession: true,
    tarvionCookiePolicy: true,
    externalContent: true,
    datadog: false,
    pendo: false,
  },
  subscriptions: [{ courseId: 11, isPending: true }],
};

const undecided = createUser({
  id: 14,
  username: 'undecided',
  password: 'undecided-1',
  firstname: 'Uma',
  lastname: 'Keller',
  email: 'uma.keller@post.example',
});

/** Has the name of a colleague. */
const NAMESAKE: User = {
  ...createUser({
    id: 11,
    username: 'namesake',
    password: 'namesake-1',
    firstname: 'Dina',
    lastname: 'Petrov',
    email: 'dina.petrov.2@post.example',
  }),
  role: 'trainer',
};

/** Has not said yet which cookies may be used, and works where nobody new can be put. */
const UNDECIDED: User = {
  ...undecided,
  role: 'community_manager',
  cookiePreferences: undefined,
  legalDocuments: COURSE_DOCUMENTS,
  profile: { ...undecided.profile, fields: { 1: 'A-2001', 2: 'Ghent (closed)' } },
};

const TOURS = [
  'dashboard_navbar',
  'dashboard_upcoming_session',
  'dashboard_training',
  'dashboard_learning_path',
  'dashboard_goal',
  'training',
  'community',
  'quiz_navigation',
  'quiz_end',
  'catalogue_list',
  'goal_page',
  'resources_tab',
  'resources',
  'boost_main',
  'my_downloads_main',
  'my_notifications_main',
  'zoom_text_step',
];

const KNOWS_TOURS = Object.fromEntries(TOURS.map((tour) => [`product_tour_${tour}_viewed`, 1]));

/** Knows the app, and opens it for the tenth time. */
const REGULAR: User = {
  ...createUser({
    id: 17,
    username: 'regular',
    password: 'regular-1',
    firstname: 'Rosa',
    lastname: 'Lind',
    email: 'rosa.lind@post.example',
  }),
  actionHistory: {
    learner_session_started: 9,
    my_learning_page_viewed: 1,
    ...KNOWS_TOURS,
  },
  subscriptions: [{ courseId: 101 }],
  memorisation: createBrokenMemory(),
};

/** Has more goals than a page holds. */
const AMBITIOUS: User = {
  ...createUser({
    id: 18,
    username: 'ambitious',
    password: 'ambitious-1',
    firstname: 'Ada',
    lastname: 'Kim',
    email: 'ada.kim@post.example',
  }),
  actionHistory: KNOWS_TOURS,
  objectives: AMBITIONS,
};

/** Has learnt it all, and is asked about it every day. */
const MINDFUL: User = {
  ...createUser({
    id: 19,
    username: 'mindful',
    password: 'mindful-1',
    firstname: 'Milo',
    lastname: 'Janssen',
    email: 'milo.janssen@post.example',
  }),
  actionHistory: KNOWS_TOURS,
  subscriptions: [{ courseId: FIRST_AID.id }],
  steps: finish(FIRST_AID).map(createStepRecord),
  // Read whenever the data are copied: so "in three days" stays in three days.
  get memorisation() {
    return createMemory();
  },
};

/** Decides about others. */
const MANAGER: User = {
  ...createUser({
    id: 70,
    username: 'manager',
    password: 'manager-1',
    firstname: 'Ida',
    lastname: 'Brandt',
    email: 'ida.brandt@post.example',
  }),
  role: 'admin_group',
  actionHistory: KNOWS_TOURS,
};

/** Has asked to be let in. */
const APPLICANT: User = {
  ...createUser({
    id: 71,
    username: 'applicant',
    password: 'applicant-1',
    firstname: 'Theo',
    lastname: 'Hahn',
    email: 'theo.hahn@post.example',
  }),
  refusal: 'user_not_activated',
};

/** Has every module and its own look. */
export const ACME: Company = {
  subdomain: 'acme',
  name: 'Acme',
  id: '42',
  family: 'aws',
  loginMethods: ['normal'],
  partners: { partner1: 7 },
  settings: {
    ...SETTINGS,
    tos: { activated: true, text: TERMS },
    privacy_policy: { activated: true, page_link: '/site/privacy', dpo_email: 'privacy@acme.example' },
  },
  flags: {
    ...NO_FLAGS,
    activateUserConsentModal: true,
    mobTrainingMemorisation: true,
    subtitlesGeneration: true,
    useMigratedCertificate: true,
  },
  customization: {
    activated: true,
    activate_catalog: true,
    activate_community: true,
    activate_sprint: true,
    activate_gradient: true,
    activate_custom_background: true,
    activate_custom_title: true,
    activate_custom_dashboard_image: true,
    activate_help_popup: true,
    primary_color: '#00AA55',
    font: 'quicksand',
    logo_url: '/pictures/acme/logo.png',
    custom_title: 'Welcome to the Acme academy',
    custom_message: 'Sign in with the name and password of your Acme account.',
    button_title: 'About Acme',
    button_url: '/site/about',
    custom_help_message: 'Ask your manager for an account, or write to academy@acme.example.',
    custom_background_type: 'image',
    login_font_color: '#0B3D2E',
    login_background_color: '#E3F6EC',
    login_image_url: '/pictures/acme/login.png',
    custom_dashboard_image_mobile_url: '/pictures/acme/dashboard-mobile.png',
    custom_dashboard_image_tablet_url: '/pictures/acme/dashboard-tablet.png',
    default_custom_dashboard_url: '/pictures/acme/dashboard.png',
  },
  signUpFields: SIGN_UP_FIELDS,
  accountFields: [...SIGN_UP_FIELDS, TEAM],
  courses: [...OFFERED, ...FOLLOWED, WITHDRAWN, PLAN, NIGHT_SHIFT],
  categories: CATEGORIES,
  labels: LABELS,
  paths: PATHS,
  comments: COMMENTS,
  boards: BOARDS,
  talks: TALKS,
  library: LIBRARY,
  news: NEWS,
  objectives: OBJECTIVES,
  levels: LEVELS,
  notifications: NOTIFICATIONS,
  users: [
    LEARNER_OF_ACME,
    NEWCOMER,
    SUSPENDED,
    DISCREET,
    NAMESAKE,
    UNDECIDED,
    REGULAR,
    AMBITIOUS,
    MINDFUL,
    MANAGER,
    APPLICANT,
  ],
};
