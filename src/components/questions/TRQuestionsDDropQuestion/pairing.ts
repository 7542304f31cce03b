import type { DDropAnswer, PairItem, QuestionRecord } from '@/modules/questions/types';
import { isObject } from '@/utils/records';
import { shallowEqual } from '@/utils/shallowEqual';

/** Two cards may look the same: its place in the question's column tells one from the other. */
export interface Card {
  id: number;
  item: PairItem;
}

export type CardPair = readonly [left: Card, right: Card];

export interface Pairing {
  /** The cards without a partner, as they lie in their columns. */
  left: Card[];
  right: Card[];
  /** In the order in which they were made. */
  pairs: CardPair[];
}

/** The left and the right column, both empty when one is missing. */
export function getColumns({ response }: Pick<QuestionRecord, 'response'>): [left: PairItem[], right: PairItem[]] {
  const { top, bottom } = isObject(response) ? response : {};
  return top && bottom ? [top, bottom] : [[], []];
}

const toCards = (items: PairItem[]): Card[] => items.map((item, id) => ({ id, item }));

export const pairUp = ({ left, right, pairs }: Pairing, pair: CardPair): Pairing => ({
  left: left.filter((card) => card !== pair[0]),
  right: right.filter((card) => card !== pair[1]),
  pairs: [...pairs, pair],
});

/** Its cards come first in their columns. */
export const separate = ({ left, right, pairs }: Pairing, pair: CardPair): Pairing => ({
  left: [pair[0], ...left],
  right: [pair[1], ...right],
  pairs: pairs.filter((other) => other !== pair),
});

/** Where the learner has stopped, if the question was answered before. */
export function beginPairing(question: Pick<QuestionRecord, 'response'>, answer?: DDropAnswer): Pairing {
  const [left, right] = getColumns(question).map(toCards);
  const fresh: Pairing = { left: left ?? [], right: right ?? [], pairs: [] };
  return fresh.left.reduce((pairing, card) => {
    const partner = answer?.right_list[card.id];
    const found = partner && pairing.right.find(({ item }) => shallowEqual(item, partner));
    return found ? pairUp(pairing, [card, found]) : pairing;
  }, fresh);
}

/** By the order of the left column, whenever a pair was made. */
export function toAnswer(question: Pick<QuestionRecord, 'response'>, { pairs }: Pairing): DDropAnswer {
  const [left] = getColumns(question);
  const partners = new Map(pairs.map(([{ id }, { item }]) => [id, item]));
  return { left_list: left, right_list: left.map((_, id) => partners.get(id) ?? null) };
}
