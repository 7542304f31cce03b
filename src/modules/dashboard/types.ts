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
  /** Where the course goes on, as the platform sends it. */
  nextStep?: unknown;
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

export interface DashboardState {
  trainings: DashboardSection<DashboardTrainingRecord>;
  trainingPaths: DashboardSection<TrainingPathItemRecord>;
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
  nextStep?: unknown;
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
