// What the platform tells of learning paths. The local platform answers by the same types, so this file imports none.

type Text = string | null;
/** Some calls write their numbers as texts. */
type Id = number | string;

export interface PathTrainingAnswer {
  trainingId: number;
  trainingTitle: string;
  /** In minutes. */
  trainingDuration?: number | null;
  trainingsubscriptionProgress?: number | null;
  trainingsubscriptionScore?: number | null;
  imageUrl?: Text;
  type: string;
  blocked?: boolean | null;
}

export interface PathAnswer {
  id: Id;
  name?: Text;
  /** In percent, as is the score. */
  progress?: number | null;
  score?: number | null;
  /** Seconds. */
  totaltime?: number | null;
  /** In minutes. */
  pathtrainingDuration?: number | null;
  nbRegisteredUsers?: number | null;
  nbComments?: number | null;
  imageUrl?: Text;
  type: string;
  trainings?: PathTrainingAnswer[] | null;
}

export interface PathsAnswer {
  /** How many pages and paths there are. */
  nbPage: number;
  nbResult: number;
  /** By id. An empty map arrives as an empty list. */
  pathtrainings?: Record<string, PathAnswer> | PathAnswer[] | null;
  /** In their order. */
  pathtrainingsIds?: string[] | null;
}
