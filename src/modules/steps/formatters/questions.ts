import { QuestionType } from '@/modules/questions/constants';
import { getQuestionStatus } from '@/modules/questions/status';
import type { QuestionRecord } from '@/modules/questions/types';
import { cacheImage } from '@/platform/pictures';

const IN_PIECES: string[] = [QuestionType.DragTheWords, QuestionType.FillInTheBlanks];

/** Pictures are no part of the text around a blank. */
const OPENING_TAG = /<(?!img)[a-z][^>]*>/g;

const getLastTag = (html = ''): string => html.match(OPENING_TAG)?.at(-1) ?? '';

/**
 * A question whose text stands in pieces, each with the last tag of the piece before it: a word that is bold up to a
 * blank is bold behind it. To be done once, since a second time would double the tags.
 */
export function formatQuestionBit<Question extends Pick<QuestionRecord, 'questionType' | 'questionBits'>>(
  question: Question,
): Question {
  const { questionType, questionBits } = question;
  if (!questionBits || !IN_PIECES.includes(questionType)) return question;
  const pieces = questionBits.map((piece, index) => getLastTag(questionBits[index - 1]) + piece);
  return { ...question, questionBits: pieces };
}

function formatQuestion(question: QuestionRecord): QuestionRecord {
  const { questionType, questionImage } = question;
  if (questionType === QuestionType.ImageHotSpot && questionImage) cacheImage(questionImage);
  return { ...formatQuestionBit(question), status: getQuestionStatus(question, questionType) };
}

/** In the order in which they are asked. */
export const formatQuestions = (questions: QuestionRecord[] | null | undefined): QuestionRecord[] =>
  [...(questions ?? [])].sort((a, b) => (a.position ?? 0) - (b.position ?? 0)).map(formatQuestion);

export const countStatus = (questions: QuestionRecord[] | null | undefined, status: string): number =>
  (questions ?? []).filter((question) => question.status === status).length;
