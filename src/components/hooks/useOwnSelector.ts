import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/current';

/** Reads with a selector of its own: a shared one would forget this subject with each other that it reads. */
export function useOwnSelector<Subject, Result>(
  generator: () => (state: RootState, subject: Subject) => Result,
  subject: Subject,
): Result {
  const [selector] = useState(generator);
  return useSelector((state: RootState) => selector(state, subject));
}
