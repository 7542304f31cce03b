import { getOwn } from '@/utils/records';
import { QuestionStatus, QuestionType } from './constants';
import type { SentFields } from './formatters';
import { getQuestionStatus } from './status';
import type { Pair, PairItem, QuestionRecord, QuestionType as Type } from './types';

/** What the device finds out by itself about an answer. */
interface Correction {
  isRight: boolean;
  /** The answer and its tally, as the platform would tell them. */
  fields: Partial<QuestionRecord>;
}

/** Nothing where there is nothing to be right or wrong. */
type Rule = (question: QuestionRecord, answer: SentFields, showsCorrection: boolean) => Correction | undefined;

const toTally = <Item>(items: Item[], isRight: (item: Item, index: number) => boolean): number[] =>
  items.map((item, index) => (isRight(item, index) ? 1 : 0));

const hasNoMistake = (tally: number[]): boolean => !tally.includes(0);

const isSameText = (text: string | undefined, other: string): boolean =>
  text?.trim().toLowerCase() === other.trim().toLowerCase();

/** A list that travels as JSON. A broken one is empty. */
function readList<Item>(text: unknown): Item[] {
  try {
    const list: unknown = JSON.parse(String(text || '[]'));
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

const correctYesNo: Rule = ({ response }, { response: responseuser }) => ({
  isRight: response === responseuser,
  fields: { responseuser },
});

const correctChoices: Rule = ({ choices, multiplechoices }, { choices: given = [] }) => {
  const checked = given.filter(({ is_right }) => is_right === 'true').map(({ id }) => id);
  const marked = Object.fromEntries(
    Object.entries(choices ?? {}).map(([id, choice]) => [
      id,
      { ...choice, is_rightuser: checked.includes(id) ? 1 : 0 },
    ]),
  );
  const fields = { choices: marked };
  if (multiplechoices) {
    return { isRight: getQuestionStatus(fields, QuestionType.MultipleChoice) === QuestionStatus.Success, fields };
  }
  const expected = Object.values(marked).findLast(({ is_right }) => is_right === 1);
  return { isRight: expected?.is_rightuser === 1, fields };
};

const correctWords: Rule = ({ correctAnswers = [] }, { answersArr = [] }) => {
  const answerTally = toTally(correctAnswers, (word, blank) => isSameText(answersArr[blank], String(word)));
  return { isRight: hasNoMistake(answerTally), fields: { answersArr, answerTally } };
};

/** What is accepted can have spaces that nobody types. */
const correctBlanks: Rule = ({ correctAnswers = [] }, { answersArr = [] }) => {
  const answerTally = toTally(correctAnswers, (accepted, blank) =>
    [accepted].flat().some((text) => isSameText(answersArr[blank], String(text).replace(/\s+/g, ' '))),
  );
  return { isRight: hasNoMistake(answerTally), fields: { answersArr, answerTally } };
};

const correctHotSpots: Rule = (question, answer, showCorrection) => {
  const { answerNumber } = question;
  if (!answerNumber) return undefined;

  const markers = readList<[x: number, y: number]>(answer.response);
  const areas = readList<[left: number, top: number, right: number, bottom: number]>(question.response);
  const answerTally = toTally(markers, ([x, y]) =>
    areas.some(([left, top, right, bottom]) => left < x && x < right && top < y && y < bottom),
  );
  return {
    isRight: markers.length >= answerNumber && hasNoMistake(answerTally),
    fields: {
      responseObject: JSON.stringify({ answersArr: markers, answerTally, correctAnswers: areas, showCorrection }),
    },
  };
};

const isSamePicture = (card: PairItem | undefined, other: PairItem | undefined): boolean =>
  (card?.img || '') === (other?.img || '');

/** Cards without a text are told apart by their pictures. */
const isSameCard = (card: PairItem | undefined, expected: PairItem | undefined): boolean =>
  expected?.text ? card?.text === expected.text : isSamePicture(card, expected);

const correctPairs: Rule = ({ originalResponse = [] }, { response }) => {
  const userAnswers = readList<Pair>(response);
  const answerTally = toTally(originalResponse, ([left, right], index) => {
    const [givenLeft, givenRight] = userAnswers[index] ?? [];
    return isSamePicture(givenLeft, left) && isSameCard(givenRight, right);
  });
  return { isRight: hasNoMistake(answerTally), fields: { userAnswers, answerTally } };
};

/** Where nobody can be wrong, or only a corrector can tell. */
const alwaysRight: Rule = () => ({ isRight: true, fields: {} });

const RULES: Record<Type, Rule> = {
  [QuestionType.YesNo]: correctYesNo,
  [QuestionType.MultipleChoice]: correctChoices,
  [QuestionType.DragTheWords]: correctWords,
  [QuestionType.FillInTheBlanks]: correctBlanks,
  [QuestionType.ImageHotSpot]: correctHotSpots,
  [QuestionType.DragAndDrop]: correctPairs,
  [QuestionType.Poll]: alwaysRight,
  [QuestionType.Rating]: alwaysRight,
  [QuestionType.OpenQuestion]: alwaysRight,
};

/** Corrects an answer without the platform, whose word counts as soon as it is there. */
export const correctAnswer: Rule = (question, answer, showsCorrection) =>
  (getOwn(RULES, question.questionType) ?? alwaysRight)(question, answer, showsCorrection);
