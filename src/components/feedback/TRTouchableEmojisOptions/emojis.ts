import type { TranslationKey } from '@/i18n/i18n';

export interface EmojiOption {
  /** Its code point. */
  emoji: number;
  /** Also what stands for the option as an answer. */
  text: TranslationKey;
}

/** From the worst to the best. */
const FACES = [0x1f621, 0x1f641, 0x1f610, 0x1f642, 0x1f525] as const;

type Grades = readonly [TranslationKey, TranslationKey, TranslationKey, TranslationKey, TranslationKey];

const toOptions = (grades: Grades): EmojiOption[] => grades.map((text, grade) => ({ emoji: FACES[grade] ?? 0, text }));

export const EASE_STRINGS = toOptions(['not_easy_at_all', 'quite_difficult', 'could_be_better', 'easy', 'very_easy']);

export const BOOST_STRINGS = toOptions([
  'completely_useless',
  'not_very_helpful',
  'could_be_better',
  'helpful',
  'very_helpful',
]);

export const COMFORTABLE_STRINGS = toOptions([
  'not_comfortable_at_all',
  'quite_readable',
  'could_be_better',
  'readable',
  'enjoyable_read',
]);
