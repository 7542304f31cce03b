/** What somebody has written about a learner's skill. */
export interface AssessmentRecord {
  userFirstName: string;
  userLastName: string;
  userDisplayName: string;
  userImgUrl: string;
  date?: string;
  criteriaTitle: string;
  comment: string;
}

export interface SkillRecord {
  skillTitle: string;
  description: string;
}

/** As much of a list as has come. */
interface HeldList {
  /** Empty behind the last page. */
  nextCursor: string;
  /** Of all pages. */
  numberOfResults: number;
  /** In milliseconds. */
  lastFetchDate: number;
}

export interface SkillSummary {
  nbAssessments: number;
  /** Absent for a skill that was never assessed. */
  lastAssessmentId?: number;
}

/** A skill of a course. The list comes once somebody has looked at all its assessments. */
export interface SkillAssessmentsEntry extends SkillSummary, Partial<HeldList> {
  assessmentsList?: number[];
}

export interface TrainingSkillsEntry extends HeldList {
  skillsList: number[];
  /** By skill. */
  items: Record<string, SkillAssessmentsEntry | undefined>;
}

export interface SkillsState {
  byTrainingId: Record<string, TrainingSkillsEntry | undefined>;
  skillsItems: Record<string, SkillRecord | undefined>;
  assessmentsItems: Record<string, AssessmentRecord | undefined>;
}

/** An assessment with its date in the learner's language. */
export interface AssessmentCardData {
  assessmentId: number;
  firstName: string;
  lastName: string;
  userDisplayName: string;
  imageUrl: string;
  date: string;
  criteria: string;
  content: string;
}

/** A skill with its latest assessment. */
export interface SkillCardData extends AssessmentCardData {
  skillId: number;
  skillName: string;
  nbAssessments: number;
  trainingId: number;
}
