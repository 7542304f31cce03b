import { HtmlHelper } from '@/utils/HtmlHelper';

/** Of each side. Whoever hears the name has heard the text as well. */
const WORDS_OF_NAME = 8;

/** Without what ends a sentence or its parts and stands alone behind a blank. */
const listWords = (html = ''): string[] =>
  HtmlHelper.stripHtmlTags(html)
    .split(/\s+/)
    .filter((word) => !/^[.,;:!?،؛؟]*$/.test(word));

/** Tells screen readers where in a text the blank stands. */
export const nameBlank = (before: string, after?: string): string =>
  [...listWords(before).slice(-WORDS_OF_NAME), '…', ...listWords(after).slice(0, WORDS_OF_NAME)].join(' ');
