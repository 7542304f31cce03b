import type { ObjectiveAnswer } from '@/modules/objectives/answers';

// The local platform answers by these types, so this file imports types alone.

/** Where a course goes on. */
export interface NextStep {
  /** "step", or "module" for classroom sessions. */
  type: string;
  id: number;
  title: string;
  /** Of a step: a value of `StepType`, or one that this version does not know. */
  stepType?: string;
}

/** A course to go on with. */
export interface DashboardTrainingAnswer {
  id: number;
  title: string;
  type: string;
  imageUrl?: string | null;
  /** In minutes. */
  duration?: number | null;
  /** In percent, as is the score. */
  progress?: number | null;
  score?: number | null;
  locked?: boolean | null;
  nextStep?: NextStep | null;
}

export interface DashboardTrainingsAnswer {
  trainings?: DashboardTrainingAnswer[] | null;
}

export interface DashboardObjectivesAnswer {
  objectives?: ObjectiveAnswer[] | null;
}

/** What the user has answered in a field of the account. */
export interface CustomFieldValueAnswer {
  customfieldLabel: string;
  userChoice?: string | null;
}
