import { useState } from 'react';
import { useSelector } from 'react-redux';
import { untilResults } from '@/modules/boost/selectors';
import type { RootState } from '@/store/current';

/** Reads the answers of the run, which the page still shows while it makes way for the results. */
export function useRunSelector<Result>(selector: (state: RootState) => Result): Result | undefined {
  const [select] = useState(() => untilResults(selector));
  return useSelector(select);
}
