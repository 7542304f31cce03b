import type { DownloadState, Neighbours, StepStatus } from '@/modules/steps/types';

/** What is known of a part of a course. The detail of the course brings the first fields. */
export interface ModuleRecord {
  id?: number;
  title?: string;
  /** "physical" for a classroom module. */
  type?: string;
  /** How far the learner has come, or "locked" while another module comes first. */
  state?: StepStatus | null;
  /** Ids, in their order. */
  stepsList?: number[];
  /** Of the classroom session that the learner goes to: "face-to-face" or "virtual". */
  selectedSessionType?: string | null;
  trainingId?: number;

  // Of a classroom module whose sessions were fetched, or which was downloaded.
  nav?: Neighbours;
  sessions?: {
    /** Ids, in their order. */
    list: number[];
    /** In milliseconds. */
    lastFetchDate: number;
  };
  downloadState?: DownloadState;
}

export interface ModulesState {
  /** By id. */
  items: Record<string, ModuleRecord | undefined>;
}
