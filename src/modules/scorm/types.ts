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

/** What the platform is told of the progress that was made on the device. */
export interface SyncRecord {
  userstepstateId: ScormItem['userstepstateId'];
  offlineUIs: unknown[];
  offlineData: CmiMap;
  /** Since the platform's copy. The unit is empty where the package counts no time. */
  timeSpent: { duration: number; unit: 'centisec' | 'millisec' | '' };
  /** A list for each answer to a question. */
  interactions: { key: string; val: unknown }[][];
}

/** What the outbox keeps of it. The `data` has the total times alone, from which the platform counts. */
export interface RecordedProgress extends Omit<ScormItem, 'isSyncing' | 'isQueued'> {
  trainingId: number;
  stepId: number;
  stepTitle: string;
}

export interface ScormState {
  /** Where the packages were served from last. */
  serverUrl: string | null;
  /** By step id. */
  items: Record<string, ScormItem | undefined>;
}

/** How the learner stands, as the platform's player tells it. */
export interface OnlineState {
  scormtype?: unknown;
  state?: unknown;
  success?: unknown;
  score?: unknown;
}

/** How a package is started on the device. Texts about the learner are escaped for HTML. */
export interface LaunchRecord {
  username: string;
  login: string;
  userid: number;
  itemdatafromlms?: string | null;
  itemmasteryscore?: number | string | null;
  itemmaxtime?: string | null;
  itemtimelimitaction?: string | null;
  completionthreshold?: number | string | null;
  idtraining?: number;
  userstepstateId: number | string;
  /** What the package has left at the visits before. */
  initialData: CmiMap;
  companyId?: number;
  OS: string;
  /** The package's first page, on the server that also has the player's page. */
  launchUrl: string;
  /** What the player's page says: the step's title, and the name of the cross that closes a window of the package. */
  texts: { language: string; title: string; close: string };
}

/** What a player's page posts to the app, as JSON. */
export interface ScormWebViewMessage {
  type: string;
  obj: unknown;
}
