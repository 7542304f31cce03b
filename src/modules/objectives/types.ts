import type { LevelAnswer, ObjectiveAnswer } from './answers';

/** By how far the learner has come. Each list of goals has one of these names. */
export type ObjectivesKind = 'notstarted' | 'ongoing' | 'completed';

export type PerimeterType = 'training' | 'training_path' | 'training_category' | 'objective';

/** Something that counts for a goal. */
export interface ObjectivePerimeter {
  title: string;
  imageUrl?: string | null;
  type: PerimeterType;
  /** As the platform writes it, which can be a text. */
  targetId: number | string;
}

/** What has to be done for a goal, and what is done. */
export interface ObjectiveDetails {
  perimeters: ObjectivePerimeter[];
  /** By the ids of courses. */
  completedTrainings: Record<string, { completedDate?: string | null; currentValue?: number | null }>;
  /** By the ids of goals. */
  completedObjectives: Record<string, { completedDate?: string | null }>;
  /** In minutes, by the rules of time. */
  ruleValue: number;
  /** Seconds that were spent. */
  totalRuleValue: number;
}

/** A goal of the learner. */
export interface ObjectiveRecord {
  objectiveId: ObjectiveAnswer['objectiveId'];
  title: string;
  imgUrl?: string | null;
  startDate?: string | null;
  endDate?: string | null;
  /** In percent. */
  progress: number;
  rule?: string | null;
  /** Whether the details of its rule are shown. */
  detailsState: 'loading' | 'opened' | 'closed';
  /** 0 where it gives none. */
  points: number;
  objectiveUserId?: ObjectiveAnswer['objectiveUserId'];
  /** Absent until somebody has opened them. */
  details?: ObjectiveDetails;
  /** In milliseconds. */
  detailsLastFetchDate?: number;
}

/** A record without its state leaves the details as they are. */
export type ReceivedObjective = Omit<ObjectiveRecord, 'detailsState'> & Partial<Pick<ObjectiveRecord, 'detailsState'>>;

/** What the platform tells of the filters. */
export interface ObjectivesFiltersOptions {
  /** The most that one of the learner's goals gives. */
  maxPoints?: number;
}

/** What a page tells of its list. */
export interface ObjectivesPage {
  /** Ids. */
  list: number[];
  items: Record<string, ReceivedObjective>;
  /** Empty behind the last page. */
  nextCursor: string | null;
  /** Of all pages. */
  numberOfResults: number;
  filtersOptions?: ObjectivesFiltersOptions;
}

export interface ObjectiveListState {
  /** In milliseconds. Null while nobody has asked for the list, or for that of these filters. */
  lastFetchDate: number | null;
  nextCursor: string | null;
  list: number[];
  numberOfResults: number;
  /** Also those that have left the list. */
  items: Record<string, ObjectiveRecord>;
}

export interface ObjectiveLevels {
  /** The id of the learner's own. */
  currentUserLevel: number | null;
  /** The learner's points. */
  currentLevelXp: number | null;
  /** The lowest first. */
  data: LevelAnswer[];
}

/** The empty text stands for an open end. */
interface DateRange {
  from: Date | string;
  to: Date | string;
}

/** What the three lists are filtered by. */
export interface ObjectivesFiltersValue {
  search: string;
  startDate: DateRange;
  endDate: DateRange;
  /** Only goals that give points. */
  gamification: boolean;
  /** The empty text stands for a bound that was left where it is at first. */
  xp: { from?: number | ''; to?: number | ''; metadata?: { min: number; max: number } };
}

export type ObjectivesState = Record<ObjectivesKind, ObjectiveListState> & {
  /** The goal that somebody came for: its details open with its page. */
  selectedObjectiveId: number | null;
  selectedFilters: Partial<ObjectivesFiltersValue>;
  filtersOptions: ObjectivesFiltersOptions;
  levels: ObjectiveLevels;
};
