import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/current';

/** Reads a course with a selector of its own: several courses can be open, one above the other. */
export function useTrainingSelector<Value>(
  generator: () => (state: RootState, view: { trainingId: number }) => Value,
  trainingId: number,
): Value {
  const [selector] = useState(generator);
  return useSelector((state: RootState) => selector(state, { trainingId }));
}
