import type { AnswerValue } from '@/modules/questions/types';

/** Hears every answer whole, with the question's step and its `questionanswerId`. */
export type StoreAnswer<Value extends AnswerValue> = (stepId: number, answerId: number, value: Value) => void;
