/** Names of the package's data model, such as "cmi.core.lesson_status", with their values. */
export type CmiMap = Record<string, unknown>;

/** What the device holds of the learner's progress in one package. */
export interface ScormItem {
  /** The platform's id of the learner's state of this step. */
  userstepstateId: number | string;
  /** The platform's copy. */
  data: CmiMap;
  /** What was recorded offline since then. */
  offlineData: CmiMap;
  /** States that the offline player has reported, never two equal ones in a row. */
  offlineUIs: unknown[];
  /** True while the progress is on its way to the platform. */
  isSyncing?: boolean;
  /** True while it waits for a network. */
  isQueued?: boolean;
}

export interface ScormState {
  /** Where the packages were served from last. */
  serverUrl: string | null;
  /** By step id. */
  items: Record<string, ScormItem | undefined>;
}
