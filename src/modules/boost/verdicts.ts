import { QuestionType } from '@/modules/questions/constants';
import type {
  AnswerValue,
  AnswerValues,
  Marker,
  PairItem,
  QuestionRecord,
  QuestionType as Type,
} from '@/modules/questions/types';
import { getValue } from '@/modules/questions/values';
import { getOwn } from '@/utils/records';
import { isSameTyping } from '@/utils/typedText';
import { AnswerState } from './constants';
import type { AnswerState as Verdict } from './types';

// A boost is stricter than a quiz here and milder there: nothing is shared with the rules of quizzes.

/** Left, upper, right and lower edge, in shares of the picture. */
type Area = readonly [left: number, top: number, right: number, bottom: number];

export const readAreas = ({ response }: Pick<QuestionRecord, 'response'>): Area[] => JSON.parse(String(response));

/** For each marker whether it lies in an area. On an edge it is outside. */
export const judgeMarkers = (areas: readonly Area[], markers: readonly Marker[]): boolean[] =>
  markers.map(({ x, y }) => areas.some(([left, top, right, bottom]) => left < x && x < right && top < y && y < bottom));

/** For each blank whether its word is the expected one. */
export const judgeWords = ({ correctAnswers = [] }: QuestionRecord, slots: AnswerValues['dragthewords']): boolean[] =>
  correctAnswers.map((word, blank) => isSameTyping(String(word), slots[blank]?.data ?? ''));

/** For each blank whether its text is one of those that are accepted. */
export const judgeTexts = (
  { correctAnswers = [] }: QuestionRecord,
  texts: AnswerValues['fillintheblanks'],
): boolean[] =>
  correctAnswers.map((accepted, blank) =>
    [accepted].flat().some((text) => isSameTyping(String(text), texts[blank] ?? '')),
  );

const isSameCard = (card: PairItem | null | undefined, other: PairItem | null | undefined): boolean =>
  card?.text === other?.text;

/** For each expected pair whether the learner has made it. */
export const judgePairs = (
  { originalResponse = [] }: QuestionRecord,
  { left_list, right_list }: AnswerValues['dragndrop'],
): boolean[] =>
  originalResponse.map(
    ([left, right], place) => isSameCard(left, left_list[place]) && isSameCard(right, right_list[place]),
  );

type Rule<Kind extends Type> = (question: QuestionRecord, answer: AnswerValues[Kind]) => boolean[];

/** Everything that has to be right. */
const RULES: { [Kind in Type]?: Rule<Kind> } = {
  [QuestionType.YesNo]: ({ response }, answer) => [answer === response],
  [QuestionType.MultipleChoice]: ({ choices }, checks) =>
    Object.entries(checks).map(([id, isChecked]) => Number(isChecked) === choices?.[id]?.is_right),
  [QuestionType.DragTheWords]: judgeWords,
  [QuestionType.FillInTheBlanks]: judgeTexts,
  [QuestionType.ImageHotSpot]: (question, markers) => judgeMarkers(readAreas(question), markers),
  [QuestionType.DragAndDrop]: judgePairs,
};

/** A picture on which there is nothing to be marked. */
export const expectsNoMarker = ({ questionType, answerNumber }: QuestionRecord): boolean =>
  questionType === QuestionType.ImageHotSpot && answerNumber === 0;

/** Fails where the question or its answer cannot be read. A kind without a rule costs nobody a point. */
export function judgeAnswer<Kind extends Type>(
  kind: Kind,
  question: QuestionRecord,
  value: AnswerValue | undefined,
): Verdict {
  const rule = getOwn(RULES, kind);
  if (!rule || expectsNoMarker(question)) return AnswerState.Success;
  const answer = getValue<Kind>({ value });
  if (answer === undefined) throw new Error('There is no answer');
  return rule(question, answer).includes(false) ? AnswerState.Failed : AnswerState.Success;
}
