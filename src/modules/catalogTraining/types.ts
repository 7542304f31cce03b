import type { CatalogSessionRecord, CatalogTrainingDetail, CatalogUserReviewRecord } from '@/modules/catalog/types';
import type { PackagedPicture } from '@/platform/pictures/types';

export type ShowDialog = (isShown: boolean) => void;

/** What a learner has chosen of the things that a registration offers. */
export interface RegistrationChoice {
  /** Its id. */
  trainingSession?: number;
  /** The ids of the chosen sessions, by those of their modules. */
  physicalSessions?: Record<number, number>;
  /** Its id. With a group the rest does not count. */
  sessionGroupId?: number;
}

export interface WrittenReview {
  title: string;
  content: string;
  /** In stars. */
  rating: number;
  /** Whether others may read it. */
  share: boolean;
}

// What the page of a course shows. All texts are in the user's language.

export interface TrainingHeading {
  bannerImage: PackagedPicture | { uri: string };
  title?: string;
  image?: string;
  type: string;
  nbRegisteredText: string;
  /** Empty for a course without a duration. */
  durationText: string;
  nbCommentsText: string;
  hasCertificate: boolean;
  /** A date or a time span. Null for a course without a deadline. */
  deadline: string | null;
}

export interface TrainingDescription {
  /** HTML. */
  shortDescription: string;
  /** The address of a document. */
  rules?: string;
  presentationFiles: CatalogTrainingDetail['presentationFiles'];
  externalUrl: string;
  /** Whether there is more to see than the short description. */
  hasDescription: boolean;
  canDownloadTrainingProgram: boolean;
}

export interface TrainingDetails extends Pick<CatalogTrainingDetail, 'canDisplayCompanyName' | 'companyName'> {
  languages: string;
  creators: string;
  keywords: CatalogTrainingDetail['keywords'];
}

interface ModuleBase {
  id: number;
  title: string;
  imageSource: PackagedPicture;
  description: string;
}

interface SessionPlace {
  id: number;
  location?: string;
  date: string;
  /** "3/12": those that are taken, and all. */
  seats: string;
  /** Null for a session without a language, or one in a room. */
  language: string | null;
  virtual: string | null;
}

export interface ModuleSession extends SessionPlace {
  duration: string | null;
}

export interface PhysicalModule extends ModuleBase {
  type: 'physical';
  subtitle: string;
  sessions: ModuleSession[];
}

export interface OnlineModule extends ModuleBase {
  type: 'online';
  /** How many there are of each kind. */
  steps: { type: string; name: string; imageSource: PackagedPicture; number: number }[];
}

export interface SessionGroup {
  id: number;
  title: string;
  seats: number;
  seatsAvailable: number;
  sessions: (CatalogSessionRecord & { title?: string | null })[];
}

export interface TrainingModules {
  modules: (PhysicalModule | OnlineModule)[];
  modulesSessionGroupViewMode: {
    physical: PhysicalModule[];
    online: OnlineModule[];
    sessionGroups: SessionGroup[];
  };
}

export type UserReview = Omit<CatalogUserReviewRecord, 'isShared'>;

/** How far the learner's registration has got, and what stands in its way. */
export interface TrainingRegistrationButton {
  canRegister: boolean;
  isRegistered: boolean;
  isPending: boolean;
  isBlocked: boolean;
  arePrerequisitesDone: boolean;
  /** A decimal number. Nothing for a free course, and once it is paid. */
  price?: string;
}

export type TrainingPrerequisite = CatalogTrainingDetail['prerequisites']['details'][number];

/** What there is to choose from in the registration dialog. */
export interface RegistrationData {
  showTrainingSessions: boolean;
  showSessionGroups: boolean;
  sessionGroups: SessionGroup[];
  /** Their dates hold marks of bold text, as do those of the sessions: see `TextFormatter.formatMediumText`. */
  trainingSessions: { id: number; date: string }[];
  showPhysicalSessions: boolean;
  arePhysicalSessionsMandatory: boolean;
  /** One for each classroom module. */
  physicalSessions: {
    id: number;
    title: string;
    imageSource: PackagedPicture;
    sessions: (SessionPlace & { hasAvailableSeats: boolean })[];
  }[];
}
