import { DeveloperConfig } from '@/config/developerConfig';
import { AppStorage } from '@/services/AppStorage';
import { isObject } from '@/utils/records';
import type { Evaluation, Slug } from './types';

const toKey = (slug: Slug): string => `feature_flag_${slug}`;

/** Keeps what a screen was told. Only flags that are active have an entry. */
export function keepFlag(slug: Slug, { active, value }: Evaluation): void {
  if (DeveloperConfig.DEBUG_FEATURE_FLAG) console.log('Feature flag', slug, active, value);
  if (active) void AppStorage.storeItem(toKey(slug), { active, value });
  else void AppStorage.removeItem(toKey(slug));
}

/** For code outside the screens. Nothing while the flag is off, or no screen has asked for it. */
export async function readKeptValue(slug: Slug): Promise<unknown> {
  const entry = await AppStorage.getItem(toKey(slug), true);
  return isObject(entry) && 'value' in entry ? entry.value : undefined;
}
