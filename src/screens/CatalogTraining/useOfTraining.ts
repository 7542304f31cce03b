import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/current';

/** What a selector of its own, which keeps its last result, reads of the course. */
export function useOfTraining<View>(
  generator: () => (state: RootState, trainingId: number) => View,
  trainingId: number,
): View {
  const [selector] = useState(generator);
  return useSelector((state: RootState) => selector(state, trainingId));
}
