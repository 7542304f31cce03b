import type { ReactNode } from 'react';
import type { TranslationKey } from '@/i18n/i18n';

/** A number, the key of an option, or the keys of several. */
export type Answer = number | TranslationKey | TranslationKey[];

export interface FeedbackQuestion {
  /** Its text. The answer is reported under the same name. */
  key: TranslationKey;
  /** Where several options can be chosen it is a list from the start. */
  answer: Answer | null;
}

/** What the learner has filled in. */
export interface FeedbackForm {
  questions: readonly FeedbackQuestion[];
  comment: string;
  /** Whether the learner wants to try new things first. */
  isTester: boolean;
}

export interface QuestionPage extends FeedbackQuestion {
  /** `onPress` takes what was pressed: the rules in `form.ts` make the answer of it. */
  render: (form: FeedbackForm, answer: FeedbackQuestion['answer'], onPress: (pressed: Answer) => void) => ReactNode;
}

/** What makes one questionnaire differ from the others. */
export interface QuestionnaireContent {
  /** Under this name the answers are reported. */
  event: string;
  pages: readonly QuestionPage[];
  /** The first answer to any question begins the comment anew. */
  clearsComment?: boolean;
}

export interface QuestionnaireProps {
  /** Opens when it turns true. The sheet closes by itself. */
  show?: boolean;
  /** However it was closed. */
  onClose?: () => void;
  /** Offers to try new things first. */
  showBetaTester?: boolean;
  /** The learner wants to. */
  updateBetaTesterAction: () => void;
}
