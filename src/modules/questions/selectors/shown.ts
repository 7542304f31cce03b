import type { RootState } from '@/store/current';
import type { ShownQuestion } from '../types';

// Inputs of the selectors that each view of a question makes for itself.

export const contentOf = (_: RootState, { content }: Pick<ShownQuestion, 'content'>) => content;

export const stateOf = (_: RootState, { stepState }: Pick<ShownQuestion, 'stepState'>) => stepState;

export const stepTypeOf = (_: RootState, { type }: Pick<ShownQuestion, 'type'>) => type;
