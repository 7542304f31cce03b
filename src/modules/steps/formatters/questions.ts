import { QuestionType } from '@/modules/questions/constants';
import { getQuestionStatus } from '@/modules/questions/status';
import type { QuestionRecord } from '@/modules/questions/types';
import { cacheImage } from '@/platform/pictures';

const IN_PIECES: string[] = [QuestionType.DragTheWords, QuestionType.FillInTheBlanks];

/** Without pictures and line ends, which are never closed. */
const TAG = /<(\/?)(?!img|br)([a-z]\w*)[^>]*>/g;

/** The last one that the text leaves open. */
function getOpenTag(html = ''): string {
  const closed: string[] = [];
  for (const [tag, slash, name = ''] of [...html.matchAll(TAG)].reverse()) {
    const end = closed.indexOf(name);
    if (slash) closed.push(name);
    else if (end < 0) return tag;
    else closed.splice(end, 1);
  }
  return '';
}

/**
 * A question whose text stands in pieces, each with the tag that the piece before it leaves open: what is bold up to a
 * blank is bold behind it. To be done once, since a second time would double the tags.
 */
export function formatQuestionBit<Question extends Pick<QuestionRecord, 'questionType' | 'questionBits'>>(
  question: Question,
): Question {
  const { questionType, questionBits } = question;
  if (!questionBits || !IN_PIECES.includes(questionType)) return question;
  // Before a blank at the beginning there is no text, nor behind one at the end.
  const texts = questionBits.map((piece) => piece ?? '');
  const pieces = texts.map((piece, index) => getOpenTag(texts[index - 1]) + piece);
  return { ...question, questionBits: pieces };
}

const LISTS = [
  'questionBits',
  'questionTags',
  'questionTips',
  'answersArr',
  'correctAnswers',
  'userAnswers',
  'originalResponse',
] as const satisfies (keyof QuestionRecord)[];

/** The platform can write null where it has none. Of a correction it counts whether it is there at all. */
export function dropMissingLists(question: QuestionRecord): QuestionRecord {
  const fields = { ...question };
  for (const name of LISTS) if (fields[name] === null) delete fields[name];
  return fields;
}

function formatQuestion(received: QuestionRecord): QuestionRecord {
  const question = dropMissingLists(received);
  const { questionType, questionImage } = question;
  if (questionType === QuestionType.ImageHotSpot && questionImage) cacheImage(questionImage);
  return { ...formatQuestionBit(question), status: getQuestionStatus(question, questionType) };
}

/** In the order in which they are asked. */
export const formatQuestions = (questions: QuestionRecord[] | null | undefined): QuestionRecord[] =>
  [...(questions ?? [])].sort((a, b) => (a.position ?? 0) - (b.position ?? 0)).map(formatQuestion);

export const countStatus = (questions: QuestionRecord[] | null | undefined, status: string): number =>
  (questions ?? []).filter((question) => question.status === status).length;
