import { QuestionType } from '@/modules/questions/constants';
import type { AnswerValue, AnswerValues, QuestionRecord, QuestionType as Type } from '@/modules/questions/types';
import { getValue } from '@/modules/questions/values';
import { getOwn } from '@/utils/records';
import { expectsNoMarker } from './verdicts';

/** With more words than blanks some are left over. */
const countPlaces = ({ questionTags, questionBits }: QuestionRecord): number =>
  Math.min(questionTags?.length ?? Number.NaN, (questionBits?.length ?? Number.POSITIVE_INFINITY) - 1);

const isFilled = (text: string): boolean => text.trim() !== '' && !/^[\n\r]/.test(text);

type Rule<Kind extends Type> = (answer: AnswerValues[Kind], question: QuestionRecord) => boolean;

const RULES: { [Kind in Type]?: Rule<Kind> } = {
  [QuestionType.YesNo]: () => true,
  [QuestionType.MultipleChoice]: (checks) => Object.values(checks).includes(true),
  [QuestionType.DragTheWords]: (slots, question) =>
    slots.findIndex(({ type }) => type === 'answer') === countPlaces(question),
  [QuestionType.FillInTheBlanks]: (texts) => Object.values(texts).every(isFilled),
  [QuestionType.ImageHotSpot]: (markers, { answerNumber }) => markers.length === answerNumber,
  [QuestionType.DragAndDrop]: ({ right_list }) => !right_list.includes(null),
};

/** Whether the learner has done what the question asks for. With a kind that nobody can show there is nothing to do. */
export function canSubmit<Kind extends Type>(
  kind: Kind,
  question: QuestionRecord,
  value: AnswerValue | undefined,
): boolean {
  const rule = getOwn(RULES, kind);
  if (!rule || expectsNoMarker(question)) return true;
  const answer = getValue<Kind>({ value });
  return answer !== undefined && rule(answer, question);
}
