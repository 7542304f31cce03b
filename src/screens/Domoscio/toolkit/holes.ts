import { decodeReferences } from '@/utils/references';
import { evenOutTyping } from '@/utils/typedText';
import { findNode, getAttribute, getChildren, getItem, getText, type ItemNode } from './items';
import type { HoleOption, HoleRecord, ItemDisplay, PlayerProps } from './types';

export interface HolesState {
  /** HTML, with a "div" of the class "ql-hole" for each hole. */
  text: string;
  correction: ItemNode[];
  holes: HoleRecord[];
  /** The place of the hole that was focused or opened last. */
  focusedHoleIndex?: number;
  isAnswered: boolean;
  attempt: number;
  score?: number;
  displayTooltip: boolean;
  tooltip: string;
}

/** The value of the right option of a list. */
const RIGHT_VALUE = 100;

/** Turns the text into a row of pieces and holes. */
export const formatPrompt = (html: string): string =>
  html
    .replaceAll('<object', '</span><div')
    .replaceAll('</object>', '</div><span>')
    .replaceAll('contenteditable="false"/>', '></div><span>')
    .replaceAll('<p', '<span')
    .replaceAll('</p>', '</span>');

export const initHolesState = ({ content }: Pick<PlayerProps<HoleRecord[]>, 'content'>): HolesState => {
  const item = getItem(content);
  return {
    text: formatPrompt(getText(findNode(item, 'itemBody'))),
    correction: getChildren(findNode(item, 'responseDeclaration'), 'mapping'),
    holes: [],
    isAnswered: false,
    attempt: 0,
    displayTooltip: false,
    tooltip: '',
  };
};

const getNumber = (mapping: ItemNode): number => Number.parseInt(getAttribute(mapping, 'defaultValue') ?? '', 10);

const toOption =
  (place: number) =>
  (entry: ItemNode, id: number): HoleOption => {
    const value = Number.parseInt(getAttribute(entry, 'mappedValue') ?? '', 10);
    return {
      id,
      matchId: value + place,
      label: getAttribute(entry, 'mapKey') ?? '',
      value: false,
      right: value === RIGHT_VALUE,
    };
  };

function toHole(mapping: ItemNode, place: number): HoleRecord {
  const num = getAttribute(mapping, 'defaultValue') ?? '';
  const entries = getChildren(mapping, 'mapEntry');
  if (getAttribute(mapping, 'cardinality') === 'multiple')
    return { type: 'multiple', id: RIGHT_VALUE + place, items: entries.map(toOption(place)), right: false, num };
  const correction = entries.map((entry) => (getAttribute(entry, 'mapKey') ?? '').replace(/<[^>]+>/g, ''));
  return { type: 'single', correction, value: '', right: false, num };
}

/** In the order of their numbers. */
export const setupHoles = (mappings: readonly ItemNode[], answers?: HoleRecord[]): HoleRecord[] =>
  answers ?? [...mappings].sort((a, b) => getNumber(a) - getNumber(b)).map(toHole);

export function setHoleSelectCorrection(
  optionId: number,
  { holes, focusedHoleIndex = -1 }: Pick<HolesState, 'holes' | 'focusedHoleIndex'>,
): Pick<HolesState, 'holes'> | undefined {
  if (focusedHoleIndex < 0) return undefined;
  return {
    holes: holes.map((hole, index) =>
      index === focusedHoleIndex && hole.type === 'multiple'
        ? { ...hole, items: hole.items.map((option) => ({ ...option, value: option.id === optionId })) }
        : hole,
    ),
  };
}

const isFilled = (hole: HoleRecord): boolean =>
  hole.type === 'single' ? hole.value.trim() !== '' : hole.items.some(({ value }) => value);

const simplify = (text: string): string => evenOutTyping(text).toUpperCase();

/** An expected answer is HTML, and nobody types tags or entities. */
const toExpected = (answer: string): string =>
  simplify(decodeReferences(answer.replace(/<[^>]*>/g, '').replace(/<.*$/s, '')));

const isRight = (hole: HoleRecord): boolean =>
  hole.type === 'single'
    ? hole.correction.some((answer) => toExpected(answer) === simplify(hole.value))
    : hole.items.some(({ value, matchId }) => value && matchId === hole.id);

interface HolesCorrection {
  attempt: number;
  isAnswered: boolean;
  holes?: HoleRecord[];
  score?: number;
  text?: string;
}

/** Writes its marks into the records that it gets. One wrong hole makes the answer wrong. */
export function holesCorrection({
  holes,
  attempt,
  text,
}: Pick<HolesState, 'holes' | 'attempt' | 'text'>): HolesCorrection {
  const next = { attempt: attempt + 1 };
  if (!holes.every(isFilled)) return { ...next, isAnswered: false };
  for (const hole of holes) hole.right = isRight(hole);
  return { ...next, holes, isAnswered: true, score: holes.every(({ right }) => right) ? 100 : 0, text };
}

export type HoleColors<Look> = Record<'basic' | 'success' | 'wrong' | 'correction', Look>;

export function getHoleColorsByDisplay<Look>(
  colors: HoleColors<Look>,
  { hole, display }: { hole: Pick<HoleRecord, 'right'>; display: ItemDisplay },
): Look {
  if (!display.correction && !display.history) return colors.basic;
  if (hole.right) return colors.success;
  return display.correction ? colors.correction : colors.wrong;
}
