import { distance } from 'fastest-levenshtein';
import { transliterate } from 'transliteration';
import { decodeReferences } from '@/utils/references';

/** What a text says, whatever its letters, capitals, accents and tags. */
export const customNormalize = (text: string): string =>
  transliterate(text.normalize('NFKC').replace(/<[^>]*>/g, '')).toLowerCase();

const PUNCTUATION = /[&/\\#,+()$~%.'":*?<>{}!`]/g;

const toTokens = (text: string, byWords: boolean): string[] => {
  const plain = (part: string) => part.toLowerCase().replace(PUNCTUATION, '');
  return byWords ? text.trim().split(/ +/).map(plain) : plain(text.trim()).split('');
};

function countTokens(tokens: readonly string[]): Map<string, number> {
  const counts = new Map<string, number>();
  for (const token of tokens) counts.set(token, (counts.get(token) ?? 0) + 1);
  return counts;
}

const getLength = (counts: Map<string, number>): number => Math.hypot(...counts.values());

/** From 0 to 1, by how often each letter or word occurs; not a number where one of them has none. */
export function cosineSimilarity(a: string, b: string, byWords = false): number {
  const [counts, others] = [countTokens(toTokens(a, byWords)), countTokens(toTokens(b, byWords))];
  const product = [...counts].reduce((sum, [token, count]) => sum + count * (others.get(token) ?? 0), 0);
  return product / (getLength(counts) * getLength(others));
}

const MIN_SIMILARITY = 0.85;
/** So many letters may be wrong, however short the answer is. */
const MIN_EDITS = 3;

/** Whether an answer in the learner's own words counts as the expected one. */
export function matching(answer: string, expected: string): boolean {
  const [given, wanted] = [customNormalize(answer), customNormalize(expected)];
  return (
    cosineSimilarity(given, wanted) > MIN_SIMILARITY &&
    distance(given, wanted) <= Math.max(MIN_EDITS, wanted.length * 0.1)
  );
}

const HOLE = /<div class="ql-hole" [^>]*>/g;

const ENTITIES = [
  ['&amp;', '&'],
  ['&lt;', '<'],
  ['&gt;', '>'],
  ['&nbsp;', ' '],
  ['&apos;', "'"],
] as const;

/** The plain text of a question. */
export const deleteTags = <Html extends string | null | undefined>(html: Html): string | Html =>
  html
    ? ENTITIES.reduce(
        (text, [entity, character]) => text.replaceAll(entity, character),
        html.replace(HOLE, ' ? ').replace(/<[^>]*>/g, ' '),
      )
    : html;

export const getTextFromContent = (html: string): string =>
  html
    .replace(/<img [^>]*>/g, '')
    .replace(HOLE, ' ? ')
    .replace(/<[^>]*>/g, '');

export const cropText = (text: string, max: number): string =>
  text.length > max && max - 6 > 0 ? `${text.slice(0, max - 6)}...` : text;

/** An expected answer as the learner's own is stored: without tags, entities and white space. */
export const toComparable = (html: string): string => decodeReferences(html.replace(/<[^>]*>/g, '')).replace(/\s/g, '');
