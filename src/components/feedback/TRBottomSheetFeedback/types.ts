import type { ReactNode } from 'react';

type Callback = () => void | Promise<void>;

/** What the owner of a questionnaire holds: the step, the answers and the texts. */
export interface FeedbackFrameProps {
  step?: number;
  /** Of the questions. The thanks come behind them. */
  stepsLength?: number;
  /** Whether the thanks are shown. */
  isLastStep?: boolean;
  title?: string;
  isLoading?: boolean;
  /** The questions of the step. */
  renderCustomContent?: () => ReactNode;
  /** The owner moves `step`, here and in the next two. */
  onNextStep?: Callback;
  onPreviousStep?: Callback;
  /** The user leaves, but wants the answers to be sent. */
  onSubmit?: Callback;
  /** The user leaves, and the answers are to be forgotten. */
  onDontSubmit?: Callback;
  /** Closed while `canClose` was true. */
  onCloseWithoutAnswering?: Callback;
  /** Every way of closing comes by here. */
  onClose?: Callback;
  canGoNext?: boolean;
  canGoBack?: boolean;
  /** Otherwise whoever closes is asked about the answers first. */
  canClose?: boolean;
  nextText?: string;
  backText?: string;
}
