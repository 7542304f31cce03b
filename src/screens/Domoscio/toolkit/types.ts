import type { PartnerId } from '@/modules/memorisation/answers';
import type { ParseRecord } from './items';

/** A question of a session. */
export interface SessionContent {
  content_id: PartnerId;
  content_type: string;
  content_uid?: string;
  knowledge_node_id: PartnerId;
  content_url?: string;
  /** XML, and what it says from the moment that the question is shown. */
  qti: ParseRecord | string | null;
  review_id: PartnerId;
}

/** A choice of a question. */
export interface CheckboxRecord {
  /** Its place in the question. */
  key: number;
  id: string | number;
  /** HTML. */
  label: string;
  /** Selected. */
  value: boolean;
  /** Absent where there is nothing to say: a wrong choice that was not selected. */
  right?: boolean;
}

export interface HoleOption {
  /** Its place among the hole's options. */
  id: number;
  /** The hole's own `id` for the right option. */
  matchId: number;
  /** HTML. */
  label: string;
  /** Chosen. */
  value: boolean;
  right: boolean;
}

/** A field within the text. */
export interface TypedHole {
  type: 'single';
  /** The accepted answers. */
  correction: string[];
  value: string;
  right: boolean;
  /** Its number in the text, from "1". */
  num: string;
}

/** A list within the text. */
export interface SelectionHole {
  type: 'multiple';
  id: number;
  items: HoleOption[];
  right: boolean;
  num: string;
}

export type HoleRecord = TypedHole | SelectionHole;

/** What keeps its row. */
export interface FixedProposition {
  id: number;
  /** Its partner's `id`. */
  match_id: number;
  /** HTML. */
  label: string;
  right: boolean;
}

/** What the learner has put into a row. */
export interface AnsweredProposition {
  id?: number;
  label?: string;
  /** The proposition stands beside its partner. */
  right?: boolean;
}

/** What a player keeps of an answer, and shows again. */
export type StoredAnswers = CheckboxRecord[] | HoleRecord[] | AnsweredProposition[] | string;

/** What has become of a question of the session. */
export interface ContentResult extends SessionContent {
  /** The question is the one shown. */
  active: boolean;
  start_time: number | null;
  /** Of the last complete answer. */
  end_time: number | null;
  /** Milliseconds from the display to the last complete answer. */
  time_passed: number;
  knowledge_node_name: string | null;
  knowledge_graph_name?: string;
  /** 100 or 0; null while nothing was answered. */
  score: number | null;
  answers?: StoredAnswers;
  /** HTML. */
  text?: string;
}

/** What of a question is shown: both flags for the learner's answers, `history` alone for the expected pairs. */
export interface ItemDisplay {
  correction?: boolean;
  history?: boolean;
  /** The question cannot be shown. */
  error?: boolean;
}

/** What a player tells of a complete answer. It holds its answers under a name of their own. */
export interface CorrectionRecord {
  isAnswered?: boolean;
  score?: number;
  text?: string;
  checkboxes?: CheckboxRecord[];
  holes?: HoleRecord[];
  fixedProposition?: FixedProposition[];
  answeredProposition?: AnsweredProposition[];
  openTextAnswer?: string;
}

export interface PlayerProps<Answers = StoredAnswers> {
  content: ParseRecord;
  /** The question's place in the session. */
  contentIndex: number;
  display: ItemDisplay;
  /** Stored ones, which are shown with their correction. */
  answers?: Answers;
  /** Called with each complete answer. */
  onCorrect(correction: CorrectionRecord, contentIndex: number, concept: string | null): void;
}
