import { createContext, useContext, useEffect } from 'react';
import { useValue } from '@/utils/value';
import { keepFlag } from './flagCache';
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
