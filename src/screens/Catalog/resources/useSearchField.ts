import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { resourcesSelectedFiltersSelector } from '@/modules/resources/selectors';
import type { RootState } from '@/store/current';

/** Milliseconds after the last letter. */
const PAUSE = 700;

const searchSelector = (state: RootState): string => resourcesSelectedFiltersSelector(state).search ?? '';

interface Field {
  text: string;
  /** The text is looked for a moment after it was typed, and then the list waits for what is found. */
  phase: 'rest' | 'typed' | 'asked';
}

/** The search of one folder. All of them look for the same. */
export function useSearchField(isInView: boolean, isLoading: boolean, onSearch: (text: string) => void) {
  const stored = useSelector(searchSelector);
  const [{ text, phase }, setField] = useState<Field>({ text: stored, phase: 'rest' });
  if (phase === 'asked' && !isLoading) setField({ text, phase: 'rest' });

  const search = useEffectEvent(() => {
    setField({ text, phase: 'asked' });
    onSearch(text);
  });
  // A hidden tab of the app keeps its other effects, and the search would reach the folder that is in view then.
  // biome-ignore lint/correctness/useExhaustiveDependencies: Each letter begins the pause anew.
  useLayoutEffect(() => {
    if (!isInView || phase !== 'typed') return;
    const timer = setTimeout(() => search(), PAUSE);
    return () => clearTimeout(timer);
  }, [isInView, phase, text]);

  const takeStored = useEffectEvent(() => setField({ text: stored, phase: 'rest' }));
  useLayoutEffect(() => {
    if (isInView) takeStored();
  }, [isInView]);

  return {
    text,
    isSearching: phase !== 'rest',
    type: (typed: string) => setField({ text: typed, phase: 'typed' }),
  };
}

export type SearchField = ReturnType<typeof useSearchField>;
