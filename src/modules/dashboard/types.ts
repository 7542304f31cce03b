import type { QuickLink } from '@/config/quickLinks';
import type { ObjectiveRecord } from '@/modules/objectives/types';
import type { UpcomingSessionAnswer } from '@/modules/sessions/upcoming/answers';
import type { NextStep } from './answers';

export type { NextStep } from './answers';

/** A classroom session that the learner is registered for. */
export interface DashboardSessionRecord
  extends Pick<
    UpcomingSessionAnswer,
    'moduleTitle' | 'trainingTitle' | 'sessionStartDate' | 'sessionEndDate' | 'canUnregister' | 'sessionMeetingType'
  > {
  /** As the platform writes it. */
  id: UpcomingSessionAnswer['sessionId'];
  /** The picture of the course for this device. */
  imageUri?: string | null;
  /** Absent when nobody has said. */
  sessionPlace?: string;
  /** The empty text where it does not take place on the screen. */
  sessionMeetingUrl: string;
}

/** A course as a card shows it, before it is put into words. */
export interface DashboardTrainingRecord {
  id: number;
  title: string;
  /** A key of `TrainingTypes`, or one that this version does not know. */
  type: string;
  image: string | null;
  /** In minutes. */
  educationalTime: number | null;
  /** In percent, as is the score. */
  progress: number;
  score: number | null;
  disabled: boolean;
  nextStep?: NextStep | null;
}

export interface TrainingPathItemRecord {
  /** In percent, as is the score. */
  trainingPathProgress: number;
  trainingPathScore: number;
  /** Seconds. */
  trainingPathTimeSpent: number;
  trainingPathTitle: string;
  /** In minutes. */
  trainingPathDuration: number;
  trainingPathRegisteredUsersCount: number;
  trainingPathImageUrl: string | null;
  trainingPathType: string;
  trainingPathCommentsCount: number;
  /** In their order. */
  trainings: DashboardTrainingRecord[];
}

/** What several lists hold: records by id, and the ids in their order. */
export interface ItemList<Item> {
  list: number[];
  items: Record<string, Item>;
}

/** One section of the home screen. */
export interface DashboardSection<Item> extends ItemList<Item> {
  /** When it was stored, in milliseconds. */
  lastFetchDate: number | null;
}

/** What earlier versions have saved lacks the optional sections. */
export interface DashboardState {
  upcomingSessions?: DashboardSection<DashboardSessionRecord>;
  trainings: DashboardSection<DashboardTrainingRecord>;
  trainingPaths: DashboardSection<TrainingPathItemRecord>;
  quickLinks?: QuickLink[];
  objectives?: DashboardSection<ObjectiveRecord>;
}

/** The card of a session. */
export interface UpcomingSessionCardView
  extends Pick<
    DashboardSessionRecord,
    'moduleTitle' | 'trainingTitle' | 'sessionStartDate' | 'sessionEndDate' | 'sessionPlace' | 'sessionMeetingType'
  > {
  id: number;
  image?: string;
}

/** What a card shows of a course. Whoever knows less of it leaves the rest out. */
export interface TrainingCardView {
  id: number;
  title: string;
  type: string;
  image?: string;
  progress?: number;
  score?: number | null;
  disabled?: boolean;
  educationalTime: string;
  nextStep?: NextStep | null;
}

export interface TrainingPathCardView {
  id: number;
  title: string;
  type: string;
  image?: string;
  progress: number;
  score: number;
  educationalTime: string;
  trainings: TrainingCardView[];
}
