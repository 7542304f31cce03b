import type { TranslationKey } from '@/i18n/i18n';
import type { FlagName } from '@/modules/flags/types';

export const TrainingListTypes = {
  myFavorites: 'myFavorites',
  newTrainings: 'newTrainings',
  myGroupsTrainings: 'myGroupsTrainings',
  recommendedTrainings: 'recommendedTrainings',
  userRecommendations: 'userRecommendations',
  trainings: 'trainings',
} as const;

/** Where the mobile API has the pages of each list. */
export const TrainingListEndpoint = {
  recommendedTrainings: '/catalog/recommended',
  userRecommendations: '/user/recommendations',
  myFavorites: '/catalog/favorites',
  newTrainings: '/catalog/new',
  myGroupsTrainings: '/catalog/groups',
  trainings: '/catalog/trainings',
} as const;

export const TrainingTypes = {
  elearning: 'elearning',
  physical: 'physical',
  blended: 'blended',
  remote: 'remote',
  physical_remote: 'physical_remote',
} as const;

/** In the order in which they are offered. */
export const TrainingTypesTranslationKey: Record<keyof typeof TrainingTypes, TranslationKey> = {
  physical: 'presential_training',
  elearning: 'elearning_training',
  blended: 'blended_training',
  remote: 'remote_training',
  physical_remote: 'physical_remote_training',
};

/** Where a course can come from. */
export const CATALOG_NAMES = { TRAININGS: 'trainings', GOOD_HABITZ: 'GoodHabitz' } as const;

/** The other providers whose catalogues are shown beside the company's. */
export const ExternalContentType = { Udemy: 'udemy', EdFlex: 'edFlex' } as const;

/** The tabs of the catalogue's page. */
export const TAB_INDEXES = { COURSES: 0, RESOURCES: 1 } as const;

export const MODULES_TYPES = { ONLINE: 'online', PHYSICAL: 'physical' } as const;

/** How the sessions of a classroom module take place. */
export const PHYSICAL_MODULE_TYPES = {
  PHYSICAL: 'physical',
  REMOTE: 'remote',
  PHYSCAL_REMOTE: 'physical_remote',
} as const;

/** How far a learner's registration has got. */
export const REGISTRATION_STATUS = { PENDING: 'pending', VALIDATED: 'validated' } as const;
export const SESSION_STATES = { PENDING: 'pending', VALIDATED: 'validated' } as const;

/** Of a course whose learners register to one of its sessions. */
export const SESSION_REGISTRATION_TYPE = 'session';

export const TrainingSessionAvailabilityTypes = {
  'no-seats': 'no-seats',
  'some-seats': 'some-seats',
  'all-seats': 'all-seats',
} as const;

/** How many similar courses are asked for. */
export const MAX_RECOMMENDATIONS = 3;

export enum ItemsPerPage {
  /** The first page of a section. */
  small = 12,
  /** Every page of a list. */
  regular = 15,
}

/** Each list has its own of them, but the last: see `toListFlag`. */
export const FLAGS = {
  CATALOG_LOADING: 'CATALOG_LOADING',
  /** The list is loaded anew, while what is held of it shows. */
  CATALOG_UPDATE_LOADING: 'CATALOG_UPDATE_LOADING',
  CATALOG_REFRESHING: 'CATALOG_REFRESHING',
  CATALOG_ERROR: 'CATALOG_ERROR',
  CATALOG_FILTERS_LOADING: 'CATALOG_FILTERS_LOADING',
  CATALOG_FILTERS_ERROR: 'CATALOG_FILTERS_ERROR',
  CATALOG_IS_LOADING_MORE: 'CATALOG_IS_LOADING_MORE',
  CATALOG_LOADING_MORE_ERROR: 'CATALOG_LOADING_MORE_ERROR',
  CATALOG_FILTER_OPTIONS_LOADING: 'CATALOG_FILTER_OPTIONS_LOADING',
} as const;

/** The flag's name for one list, such as "CATALOG_LOADING_trainings". */
export const toListFlag = (flag: keyof typeof FLAGS, type: keyof typeof TrainingListTypes): FlagName =>
  `${flag}_${type}`;
