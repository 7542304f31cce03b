import { type TranslationKey, t } from '@/i18n/i18n';
import { TrainingTypesTranslationKey } from './constants';

/** The platform can have kinds of courses that this version does not know. */
const KEYS = new Map<string, TranslationKey>(Object.entries(TrainingTypesTranslationKey));

/** The kind of course in the user's language, or else the key of that text. Empty for an unknown one. */
export function getTrainingTypeByKey(type: string | undefined, isTranslated = true): string {
  const key = KEYS.get(type ?? '');
  if (!key) return '';
  return isTranslated ? t(key) : key;
}

/** For a list to choose from. The first stands for all. */
export const getTypesOptions = (): { value: string; label: string }[] => [
  { value: '', label: `-- ${t('all')} --` },
  ...[...KEYS].map(([value, key]) => ({ value, label: t(key) })),
];
