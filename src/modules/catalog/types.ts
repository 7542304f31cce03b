import type { InterestedCourse } from '@/modules/trainings/answers';
import type { availableSortOptions } from '@/modules/trainings/constants';
import type { RecommendationAnswer, StepCounts } from './answers';
import type { ExternalContentType, TrainingListTypes } from './constants';

export type TrainingListType = keyof typeof TrainingListTypes;

/** The lists whose first courses stand above the whole catalogue. */
export type TrainingSectionType = Exclude<TrainingListType, 'trainings'>;

/** What a list tells of a training. */
export interface ListedTraining {
  id: number;
  title: string;
  /** A key of `TrainingTypes`, or one that this version does not know. */
  type: string;
  image: string;
  favorite: boolean;
  recommended: boolean;
  /** In minutes, 0 when nobody has set it. */
  duration: number;
}

interface SessionBase {
  id: number;
  location: string;
  room: string;
  startDate?: string | null;
  endDate?: string | null;
  seats?: number | null;
  nbSessionsubscription?: number | null;
  /** Its code. */
  language?: string | null;
  isVirtual: boolean;
}

export interface CatalogModuleSessionRecord extends SessionBase {
  /** In minutes. */
  duration?: number | null;
}

export interface CatalogSessionRecord extends SessionBase {
  sessionType: string;
  /** In minutes. */
  sessionDuration?: number | null;
  moduleTitle?: string | null;
}

export interface CatalogModuleRecord {
  id: number;
  title: string;
  description: string;
  /** "online", "physical", or one that this version does not know. */
  type: string;
  /** Of an online module. */
  steps?: StepCounts;
  /** Of a classroom module. */
  physicalType?: string | null;
  sessions?: CatalogModuleSessionRecord[];
}

export interface CatalogSessionGroupRecord {
  id: number;
  title: string;
  seats: number;
  seatsAvailable: number;
  /** By id. */
  sessions: Record<string, CatalogSessionRecord>;
}

/** What the learner thinks of the training. */
export interface CatalogUserReviewRecord {
  userFirstName: string;
  userLastName: string;
  userDisplayName: string;
  userImgUrl: string;
  title: string;
  content: string;
  date: string;
  /** In stars, 0 without any. */
  value: number;
  isShared: boolean;
}

/** What the training's own page tells of it. */
export interface CatalogTrainingDetail {
  title: string;
  type: string;
  hasCertificate: boolean;
  nbRegistered: number;
  nbComments: number;
  /** In minutes. */
  duration?: number;
  deadline: {
    type: string | null;
    fixedEndDate: string | null;
    relativeDuration: number | null;
    relativeDurationType: string | null;
  };
  /** HTML, as is the objective. */
  description: string;
  objective: string;
  isExternal: boolean;
  externalCatalogName: string;
  externalCatalogUrl: string;
  registration: {
    canRegister: boolean;
    registerType?: string | null;
    /** A value of `REGISTRATION_STATUS`. */
    registrationStatus: string | null;
    isBlocked?: boolean | number | null;
  };
  prerequisites: {
    areDone: boolean;
    details: {
      trainingId: number;
      trainingTitle: string;
      imageUrl?: string | null;
      isAccessible: boolean;
      isDone: boolean;
    }[];
  };
  modules: CatalogModuleRecord[];
  /** By id. */
  sessionGroups?: Record<string, CatalogSessionGroupRecord>;
  hasPhysicalModule: boolean;
  companyName: string;
  /** A language's code, as are the translations. */
  defaultLanguage: string;
  translations: string[];
  keywords: { id: number; name: string }[];
  imageUrl: string;
  bannerUrl: string;
  creators: { username: string; firstName: string; lastName: string }[];
  trainingRulesUrl: string;
  presentationFiles: { presentationName: string; presentationId: number; presentationUrl: string }[];
  trainingShortDescription: string;
  externalUrl: string;
  /** A decimal number as a text: "0.00" is free. */
  price?: string | null;
  canDownloadTrainingProgram?: boolean | number | null;
  videoUrlEmbed: string;
  videoUrlUpload: string;
  descriptionHasImage: boolean;
  canWriteReview: boolean;
  userReview: CatalogUserReviewRecord | null;
  skills: { id: number; title: string }[];
  canDisplayCompanyName: boolean;
}

/** What a learner can choose from when they register. */
export interface RegistrationOptions {
  trainingSessions: { id: number; startDate: string; endDate: string }[];
  /** By the id of their module. */
  upComingSessions: Record<number, CatalogSessionRecord[]>;
}

/** All that is known of a training: how much that is depends on where the app has come across it. */
export interface CatalogTrainingRecord
  extends Partial<Omit<ListedTraining, 'id'>>,
    Partial<Omit<CatalogTrainingDetail, keyof ListedTraining>>,
    Partial<RegistrationOptions> {
  id: number;
  /** Of its own page, in milliseconds. */
  lastFetchDate?: number;
  recommendedCourses?: { reasons: RecommendationAnswer['reasons']; isRecommended: boolean };
  interestedCourses?: InterestedCourse[];
}

interface Paging {
  /** The last page that was stored, 0 before the first. */
  page: number;
  nbPages: number;
  nbResults: number;
  limitExceeded: boolean;
}

export interface TrainingsPage extends Paging {
  data: ListedTraining[];
}

export interface TrainingList extends Paging {
  /** Ids, in the order of the list. */
  data: number[];
  /** What it was found by. Lists that earlier versions have saved do not tell. */
  filters?: Partial<CatalogFiltersValue>;
  /** Of its latest page, in milliseconds. */
  lastFetchDate?: number;
}

export type CatalogState = Record<TrainingListType, TrainingList> & {
  /** The first courses of each short list, by their ids. */
  sections: Record<TrainingSectionType, { data: number[] }>;
  /** Every training that any list has brought, each once. */
  all: CatalogTrainingRecord[];
};

/** What a card of the catalogue shows. */
export interface CatalogCardItem {
  id: number;
  title: string;
  type: string;
  image: string;
  educationalTime: string;
  isFavorite: boolean;
  isRecommended: boolean;
}

/** Another provider's catalogue. */
export interface ExternalContent {
  type: (typeof ExternalContentType)[keyof typeof ExternalContentType];
  url: string;
}

export type FavoriteAct = 'favorite' | 'unfavorite';

export interface TrainingMail {
  subject: string;
  content: string;
  trainingId: number;
  recipients: number[];
}

/** A date, also as the text in which it was stored. The empty text is none. */
type DateChoice = Date | string;

export interface CatalogFilterItem {
  id: number | string;
  label: string;
  name: string;
}

/** What a list of the catalogue is filtered by. */
export type CatalogFiltersValue = {
  search: string;
  sort: keyof typeof availableSortOptions;
  notRegisteredTo: boolean;
  certifying: boolean;
  keywords: CatalogFilterItem[];
  skills: CatalogFilterItem[];
  languages: CatalogFilterItem[];
  locations: CatalogFilterItem[];
  groups: CatalogFilterItem[];
  trainingTypes: CatalogFilterItem[];
  catalogTrainingCategories: { category: number | null; subCategory: number | null };
  priceRange: { min: number; max: number };
  sessionDateRange: { from: DateChoice; to: DateChoice };
};
