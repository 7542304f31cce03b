import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { ShownQuestion } from '@/modules/questions/types';
import type { RootState } from '@/store/current';

/** Reads with a selector of its own: a shared one would forget this question with each other that it reads. */
export function useQuestionSelector<Result>(
  generator: () => (state: RootState, question: ShownQuestion) => Result,
  question: ShownQuestion,
): Result {
  const [selector] = useState(generator);
  return useSelector((state: RootState) => selector(state, question));
}
