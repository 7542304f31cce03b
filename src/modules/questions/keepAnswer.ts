import { stripQueryString } from '@/utils/addresses';
import { deepEqual } from '@/utils/deepEqual';
import { getOwn, isObject } from '@/utils/records';
import { QuestionType } from './constants';
import type {
  AnswerValues,
  DragWordsAnswer,
  PairItem,
  QuestionAnswerEntry,
  QuestionRecord,
  QuestionType as Type,
} from './types';
import { getValue } from './values';

/** Gives the answer as the question now takes it, or nothing. `fresh` is the answer with which a run begins. */
type Rule<Kind extends Type> = (
  answer: AnswerValues[Kind],
  fresh: AnswerValues[Kind],
  question: QuestionRecord,
) => AnswerValues[Kind] | undefined;

/** The address of a card's picture can be signed anew each time. */
const toPlainCard = ({ text, img }: PairItem): PairItem => ({ text, img: img && stripQueryString(img) });

/** Where only the signed part tells several cards apart, nobody knows which of them the learner has taken. */
function findCard(cards: PairItem[], wanted: PairItem): PairItem | undefined {
  const same = cards.find((card) => deepEqual(card, wanted));
  const [alike, ...others] = cards.filter((card) => deepEqual(toPlainCard(card), toPlainCard(wanted)));
  return same ?? (others.length > 0 ? undefined : alike);
}

/** A card that is gone leaves its partner alone. */
const keepPairs: Rule<'dragndrop'> = ({ left_list, right_list }, fresh, { response }) => {
  if (!deepEqual(left_list.map(toPlainCard), fresh.left_list.map(toPlainCard))) return undefined;
  const cards = (isObject(response) && response.bottom) || [];
  return { ...fresh, right_list: right_list.map((taken) => (taken && findCard(cards, taken)) ?? null) };
};

const listWords = (slots: DragWordsAnswer): string[] => slots.map(({ data }) => data).sort();

const hasSameFields = (answer: object, fresh: object): boolean => deepEqual(Object.keys(answer), Object.keys(fresh));

/** Of several choices that were taken, only one may be allowed now. */
const keepChecks: Rule<'multiplechoice'> = (checks, fresh, { multiplechoices }) => {
  const taken = Object.values(checks).filter(Boolean).length;
  return hasSameFields(checks, fresh) && (multiplechoices || taken < 2) ? checks : undefined;
};

const keepChoice: Rule<'survey'> = (taken, _, { choices }) =>
  Object.values(choices ?? {}).find(({ choiceId }) => choiceId === taken)?.choiceId;

const asItIs = <Answer>(answer: Answer): Answer => answer;

const RULES: { [Kind in Type]: Rule<Kind> } = {
  [QuestionType.DragAndDrop]: keepPairs,
  [QuestionType.DragTheWords]: (slots, fresh) => (deepEqual(listWords(slots), listWords(fresh)) ? slots : undefined),
  [QuestionType.FillInTheBlanks]: (texts, fresh) => (hasSameFields(texts, fresh) ? texts : undefined),
  [QuestionType.MultipleChoice]: keepChecks,
  [QuestionType.Poll]: keepChoice,
  [QuestionType.ImageHotSpot]: asItIs,
  [QuestionType.YesNo]: asItIs,
  [QuestionType.Rating]: asItIs,
  [QuestionType.OpenQuestion]: asItIs,
};

/** What a learner has answered before, as far as the question still offers it: an author can have changed that since. */
export function keepAnswer<Kind extends Type>(
  kind: Kind,
  entry: QuestionAnswerEntry,
  begun: QuestionAnswerEntry,
  question: QuestionRecord,
): AnswerValues[Kind] | undefined {
  const [answer, fresh] = [getValue<Kind>(entry), getValue<Kind>(begun)];
  if (answer === undefined || fresh === undefined) return fresh;
  return getOwn(RULES, kind)?.(answer, fresh, question) ?? fresh;
}
