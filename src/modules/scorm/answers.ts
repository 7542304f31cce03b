/** One value of a package's data model. */
export interface ScormValueAnswer {
  name: string;
  value: unknown;
}

/** What the platform keeps of the learner's progress in a package, or why it has none. */
export interface ScormDataAnswer {
  success?: boolean;
  /** "uss_not_found" where the learner has no state of the step, "invalid_uss" for a state of somebody else. */
  error_message?: string | null;
  userstepstateId?: number | string;
  data?: ScormValueAnswer[] | null;
}
