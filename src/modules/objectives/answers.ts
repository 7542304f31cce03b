type Text = string | null;

/** By what a goal is reached: by courses or other goals that are done, or by time. */
export type ObjectiveRule = 'finished' | 'finished_objective' | 'timespent_real' | 'timespent_eduduration';

/** A goal, as the lists of goals and the home screen receive it. */
export interface ObjectiveAnswer {
  objectiveId: number | string;
  objectiveTitle: string;
  objectiveImgUrl?: Text;
  objectiveStartDate?: Text;
  objectiveEndDate?: Text;
  /** In percent. */
  objectiveProgress: number;
  objectivePoints?: number | null;
  /** Whether it gives points. */
  objectiveGamification?: boolean | number | null;
  /** An `ObjectiveRule`, or one that the app does not know. */
  rule?: Text;
  objectiveUserId?: number | string | null;
}

/** One page of the learner's goals. */
export interface ObjectivesAnswer {
  metadata?: {
    /** Empty on the last page. */
    next_cursor?: Text;
    /** Of all pages. */
    items_number?: number | null;
  } | null;
  data?: ObjectiveAnswer[] | null;
  filters?: {
    /** The most that one of the learner's goals gives. */
    points?: { higher?: number | string | null } | null;
  } | null;
}

/** What the company calls those who have so many points. */
export interface LevelAnswer {
  levelId: number;
  /** Its title. */
  level: string;
  pointsrequired: number;
  /** The empty text for the last level. */
  nextLevelRequiredPoints: number | '';
  objectiveLevelImgUrl?: Text;
}

export interface LevelsAnswer {
  /** The id of the learner's own. */
  currentUserLevel?: number | null;
  /** The learner's points. */
  currentLevelXp?: number | null;
  /** The lowest first. */
  objectiveLevels?: LevelAnswer[] | null;
}

/** Something that counts for a goal. */
export interface PerimeterAnswer {
  /** "training", "training_path", "training_category" or "objective". Others are not shown. */
  objectivePerimeterType: string;
  trainingTitle?: Text;
  trainingPathTitle?: Text;
  trainingCategoryTitle?: Text;
  objectiveRecursivePerimeterTitle?: Text;
  objectiveTargetId: number | string;
  objectivePerimeterImgUrl?: Text;
}

/** How far the learner has come with one goal. */
export interface ObjectiveInfoAnswer {
  /** Only the first of them counts. */
  objectiveData?: { perimeters?: PerimeterAnswer[] | null; objectiveRuleValue?: number | null }[] | null;
  /** The courses that are done. */
  trainingsData?:
    | { trainingId: number | string; finishDate?: Text; ObjectiveRuleCurrentValue?: number | null }[]
    | null;
  /** The goals that are reached. */
  objectivesOfObjectiveData?: { objectiveId: number | string; objectiveCompletedDate?: Text }[] | null;
  /** Seconds. */
  totalRuleValue?: number | null;
}
