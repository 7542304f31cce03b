import { getOwn, isObject } from '@/utils/records';
import { QuestionType } from './constants';
import type { AnswerValues, QuestionRecord, QuestionType as Type, WordSlot } from './types';

type Question = Partial<QuestionRecord>;

function createPairs({ response }: Question): AnswerValues['dragndrop'] {
  const left_list = (isObject(response) && response.top) || [];
  return { left_list, right_list: left_list.map(() => null) };
}

function createSlots({ questionBits, questionTags }: Question): WordSlot[] {
  if (!questionBits || !questionTags) return [];
  return [
    ...questionBits.map((_, index): WordSlot => ({ data: '', type: 'answer', index: questionTags.length + index })),
    ...questionTags.map((data, index): WordSlot => ({ data, type: 'tags', index })),
  ];
}

const createTexts = ({ questionBits = [] }: Question): AnswerValues['fillintheblanks'] =>
  Object.fromEntries(questionBits.slice(1).map((_, blank) => [blank, '']));

const createChecks = ({ choices }: Question): AnswerValues['multiplechoice'] =>
  Object.fromEntries(Object.keys(choices ?? {}).map((id) => [id, false]));

const INITIAL_ANSWERS: { [Kind in Type]: (question: Question) => AnswerValues[Kind] } = {
  [QuestionType.DragAndDrop]: createPairs,
  [QuestionType.DragTheWords]: createSlots,
  [QuestionType.FillInTheBlanks]: createTexts,
  [QuestionType.ImageHotSpot]: () => [],
  [QuestionType.MultipleChoice]: createChecks,
  [QuestionType.YesNo]: () => '',
  [QuestionType.Poll]: () => '',
  [QuestionType.Rating]: () => 0,
  [QuestionType.OpenQuestion]: () => '',
};

/** What is kept before the learner has done anything. Nothing for a kind that this version does not know. */
export const getInitialAnswer = <Kind extends Type>(kind: Kind, question: Question = {}) =>
  getOwn(INITIAL_ANSWERS, kind)?.(question);

/** The answers with which a run begins, by question. */
export const buildInitialAnswers = (questions: QuestionRecord[]) =>
  Object.fromEntries(
    questions.map((question) => {
      const { questionanswerId, questionType: type } = question;
      return [questionanswerId, { type, value: getInitialAnswer(type, question) }];
    }),
  );
