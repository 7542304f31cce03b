import type { StepType } from '@/modules/steps/types';
import type { RootState } from '@/store/current';
import type { QuestionRecord, QuestionState } from '../types';

/** What a page of questions tells of one of them. */
export interface ShownQuestion {
  content: QuestionRecord;
  stepState: QuestionState;
  /** Of the step. */
  type: StepType;
}

// Inputs of the selectors that each view of a question makes for itself.

export const contentOf = (_: RootState, { content }: Pick<ShownQuestion, 'content'>) => content;

export const stateOf = (_: RootState, { stepState }: Pick<ShownQuestion, 'stepState'>) => stepState;

export const stepTypeOf = (_: RootState, { type }: Pick<ShownQuestion, 'type'>) => type;
