import { speakChoice } from '@/components/questions/spokenMarks';

/** Without tags a text has no paragraph either, and would miss its look. */
export const isPlain = (html: string): boolean => !html.includes('<');

const FORMULA = /<span\b[^>]*\bdata-value="([^"]*)"[^>]*>/g;

/** What a screen reader hears of a label in HTML: a formula's source, and a picture's place in the list. */
export const speakLabel = (html: string | undefined, index: number): string =>
  speakChoice(html?.replace(FORMULA, '$1'), index);
