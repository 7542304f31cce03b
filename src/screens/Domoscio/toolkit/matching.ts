import { findNode, getAttribute, getChildren, getItem, getText, type ItemNode } from './items';
import type { AnsweredProposition, FixedProposition, ItemDisplay, PlayerProps } from './types';

/** What the learner moves beside its partner. */
export interface SortableProposition {
  id: number;
  match_id: number;
  label: string;
  value: false;
}

/** A row of the list that the learner sorts. */
export interface DragRow {
  id: string;
  key: string;
  label: string;
  filled: boolean;
}

export interface MatchingState {
  /** HTML. */
  text: string;
  /** The expected pairs. */
  correction: ItemNode[];
  propositionList: ItemNode[];
  fixedProposition: FixedProposition[];
  sortableProposition: SortableProposition[];
  answeredProposition: AnsweredProposition[];
  isAnswered: boolean;
  /** A label that its row cuts off, shown whole. */
  textModal: { text?: string; isDisplay: boolean };
}

export function initMatchingState({ content }: Pick<PlayerProps, 'content'>): MatchingState {
  const item = getItem(content);
  const interaction = findNode(item, 'itemBody', 'associateInteraction');
  return {
    text: getText(findNode(interaction, 'prompt')),
    correction: getChildren(findNode(item, 'responseDeclaration', 'correctResponse'), 'value'),
    propositionList: getChildren(interaction, 'simpleAssociableChoice'),
    fixedProposition: [],
    sortableProposition: [],
    answeredProposition: [],
    isAnswered: false,
    textModal: { isDisplay: false },
  };
}

/** The identifiers of the one that keeps its row, and of its partner. */
export function readPair(value: ItemNode): [fixed: number, partner: number] {
  const [first, second]: [number, number] = JSON.parse(getText(value));
  return Number.parseInt(getAttribute(value, 'fixedValue') ?? '', 10) === 0 ? [first, second] : [second, first];
}

const readId = (choice: ItemNode): number => Number.parseInt(getAttribute(choice, 'identifier') ?? '', 10);

export function setupMatchingPropositions(
  { correction, propositionList }: Pick<MatchingState, 'correction' | 'propositionList'>,
  answers: AnsweredProposition[] = [],
): Pick<MatchingState, 'fixedProposition' | 'sortableProposition' | 'answeredProposition'> {
  const labels = new Map(propositionList.map((choice) => [readId(choice), getText(choice)]));
  const getLabel = (id: number) => labels.get(id) ?? '';
  const pairs = correction.map(readPair);
  return {
    fixedProposition: pairs.map(([id, match_id]) => ({ id, match_id, label: getLabel(id), right: false })),
    sortableProposition: pairs.map(([match_id, id]) => ({ id, match_id, label: getLabel(id), value: false })),
    answeredProposition: answers,
  };
}

interface MatchingCorrection {
  fixedProposition?: FixedProposition[];
  answeredProposition?: AnsweredProposition[];
  isAnswered?: true;
  score?: number;
  text?: string;
}

/** Writes its marks into the records that it gets. All pairs have to be right. */
export function matchingCorrection(
  {
    fixedProposition,
    sortableProposition,
    text,
  }: Pick<MatchingState, 'fixedProposition' | 'sortableProposition' | 'text'>,
  rows: readonly Pick<DragRow, 'id' | 'filled'>[],
): MatchingCorrection {
  const filled = rows.filter((row) => row.filled);
  if (filled.length !== fixedProposition.length) return {};
  const answeredProposition = fixedProposition.map((fixed, index) => {
    const id = Number(filled[index]?.id);
    fixed.right = fixed.match_id === id;
    return { id, label: sortableProposition.find((proposition) => proposition.id === id)?.label, right: fixed.right };
  });
  const score = fixedProposition.every(({ right }) => right) ? 100 : 0;
  return { fixedProposition, answeredProposition, isAnswered: true, score, text };
}

export type PropositionColors<Look> = Record<'basic' | 'success' | 'wrong' | 'correction', Look>;

export function getPropositionColorsByDisplay<Look>(
  colors: PropositionColors<Look>,
  { proposition, display }: { proposition: Pick<AnsweredProposition, 'right'>; display: ItemDisplay },
): Look {
  if (!display.correction && !display.history) return colors.basic;
  if (proposition.right) return colors.success;
  return display.correction && proposition.right === false ? colors.correction : colors.wrong;
}
