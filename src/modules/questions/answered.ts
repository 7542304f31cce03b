import { getOwn } from '@/utils/records';
import { shallowEqual } from '@/utils/shallowEqual';
import { QuestionType } from './constants';
import { getInitialAnswer } from './initialAnswers';
import type { AnswerValues, Attachments, QuestionAnswerEntry, QuestionRecord, QuestionType as Type } from './types';
import { getValue } from './values';

type Question = Partial<QuestionRecord>;

type Rule<Kind extends Type> = (
  value: AnswerValues[Kind] | undefined,
  question: Question,
  attachments: Attachments,
) => boolean;

const isGiven = (value: number | string | undefined): boolean => value !== undefined && value !== '';

const RULES: { [Kind in Type]: Rule<Kind> } = {
  [QuestionType.DragAndDrop]: (value) => value !== undefined && !value.right_list?.includes(null),
  [QuestionType.DragTheWords]: (slots = [], { questionTags = [] }) =>
    questionTags.every((_, index) => slots[index]?.type === 'tags'),
  [QuestionType.FillInTheBlanks]: (texts = {}) => Object.values(texts).every((text) => text.trim()),
  [QuestionType.ImageHotSpot]: (markers = [], { answerNumber }) => markers.length === (answerNumber ?? 0),
  // A choice that was checked and unchecked again is no answer.
  [QuestionType.MultipleChoice]: (checks, question) =>
    checks !== undefined && !shallowEqual(checks, getInitialAnswer(QuestionType.MultipleChoice, question)),
  [QuestionType.YesNo]: isGiven,
  [QuestionType.Poll]: isGiven,
  [QuestionType.Rating]: (stars = 0) => stars !== 0,
  [QuestionType.OpenQuestion]: (text, _, { video, document }) =>
    isGiven(text) || Boolean(video?.isDone || document?.isDone),
};

/**
 * Whether what is kept for a question counts as an answer. With more words than blanks nobody could place them all: such
 * a question is to be given with as many as there are blanks.
 */
export const isQuestionAnswered = <Kind extends Type>(
  kind: Kind,
  entry: QuestionAnswerEntry | undefined,
  question: Question = {},
): boolean => (entry && getOwn(RULES, kind)?.(getValue<Kind>(entry), question, entry)) ?? false;
