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
const toPlainCard = ({ text, img }: PairItem): PairItem => ({ text: text || '', img: stripQueryString(img || '') });

/** Where only the signed part tells several cards apart, nobody knows which of them the learner has taken. */
function findCard(cards: PairItem[], wanted: PairItem): PairItem | undefined {
  const same = cards.find((card) => deepEqual(card, wanted));
  const [alike, ...others] = cards.filter((card) => deepEqual(toPlainCard(card), toPlainCard(wanted)));
  return same ?? (others.length > 0 ? undefined : alike);
}

/** Where the cards lay before: the platform can shuffle them. Nothing where others have come or gone. */
function findPlaces(former: PairItem[], cards: PairItem[]): number[] | undefined {
  const left = former.map(toPlainCard);
  if (deepEqual(left, cards.map(toPlainCard))) return cards.map((_, place) => place);
  const places = cards.map((card) => left.findIndex((other) => deepEqual(other, toPlainCard(card))));
  const isSame = left.length === cards.length && !places.includes(-1) && new Set(places).size === places.length;
  return isSame ? places : undefined;
}

/** A card that is gone leaves its partner alone. */
const keepPairs: Rule<'dragndrop'> = ({ left_list, right_list }, fresh, { response }) => {
  // Another tab can have written an answer of the question's former kind.
  const places = left_list && findPlaces(left_list, fresh.left_list);
  if (!places) return undefined;
  const cards = (isObject(response) && response.bottom) || [];
  const findPartner = (taken: PairItem | null | undefined) => (taken && findCard(cards, taken)) ?? null;
  return { ...fresh, right_list: places.map((place) => findPartner(right_list[place])) };
};

const listWords = (slots: DragWordsAnswer): string[] => slots.map(({ data }) => data).sort();

const hasSameFields = (answer: object, fresh: object): boolean => deepEqual(Object.keys(answer), Object.keys(fresh));

/** Of several choices that were taken, only one may be allowed now. */
const keepChecks: Rule<'multiplechoice'> = (checks, fresh, { choices, multiplechoices }) => {
  // One without a text is not shown, so nobody could take it back.
  const taken = Object.keys(checks).filter((id) => checks[id] && choices?.[id]?.choice);
  const isKept = hasSameFields(checks, fresh) && (multiplechoices || taken.length < 2);
  return isKept ? { ...fresh, ...Object.fromEntries(taken.map((id) => [id, true])) } : undefined;
};

const keepChoice: Rule<'survey'> = (taken, _, { choices }) =>
  Object.values(choices ?? {}).find(({ choiceId }) => String(choiceId) === String(taken))?.choiceId;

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
  // Another tab can have gone on with a question that has another kind by now.
  if (isObject(answer) !== isObject(fresh) || Array.isArray(answer) !== Array.isArray(fresh)) return fresh;
  return getOwn(RULES, kind)?.(answer, fresh, question) ?? fresh;
}
