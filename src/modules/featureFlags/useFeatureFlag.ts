import { createContext, useContext, useEffect, useState } from 'react';
import { useValue } from '@/utils/value';
import { keepFlag, readKeptValue } from './flagCache';
import { createFlagClient } from './flagClient';
import type { FeatureFlag, Slug } from './types';

/** Without a provider there is a client that nobody asks: every flag is off. */
export const FlagClientContext = createContext(createFlagClient('', ''));

/** Whether a feature is switched on for this user, and with what value. */
export function useFeatureFlag(slug: Slug): FeatureFlag {
  const { flags, loading, error } = useValue(useContext(FlagClientContext));
  const { active, value } = flags[slug] ?? { active: false };
  const isAnswered = !loading && !error;

  useEffect(() => {
    if (isAnswered) keepFlag(slug, { active, value });
  }, [slug, isAnswered, active, value]);

  return { active, value, loading, error };
}

/**
 * Its value for what has to work without a network as well: as long as nobody answers, that of the last start counts. It
 * is kept only where some screen has used the flag while there was a network.
 */
export function useLastingFlagValue(slug: Slug): unknown {
  const { active, value, loading, error } = useFeatureFlag(slug);
  const [keptValue, setKeptValue] = useState<unknown>();
  useEffect(() => void readKeptValue(slug).then(setKeptValue), [slug]);
  return active || !(loading || error) ? value : keptValue;
}
