import { isObject } from '@/utils/records';
import type { QuestionRecord } from './types';

/** What the platform tells of a picture whose spots were to be found, each field if it is there. */
export interface HotSpotResult {
  /** The learner's markers. */
  answersArr?: unknown[];
  /** For each of them 1 when it is right. */
  answerTally?: (number | string)[];
  /** Left, upper, right and lower edge of each area. */
  correctAnswers?: unknown[];
}

/** The result comes as JSON, which may be broken. */
export function readHotSpotResult({ responseObject }: Pick<QuestionRecord, 'responseObject'>): HotSpotResult {
  try {
    const result: unknown = JSON.parse(responseObject || '{}');
    if (!isObject(result)) return {};
    return Object.fromEntries(Object.entries(result).filter(([, field]) => Array.isArray(field)));
  } catch {
    // Then nothing is known of the answer.
    return {};
  }
}
