import type { ReactNode } from 'react';
import { setupHoles } from '../toolkit/holes';
import { findNode, getAttribute, getChildren, getItem, getKind, getText, type ItemNode } from '../toolkit/items';
import { readPair } from '../toolkit/matching';
import { initOpenTextState } from '../toolkit/openText';
import { toComparable } from '../toolkit/texts';
import type { ContentResult, ItemDisplay, PlayerProps } from '../toolkit/types';
import { Qcm } from './choice/Qcm';
import { Holes } from './holes/Holes';
import { Matching } from './matching/Matching';
import { OpenText } from './openText/OpenText';

interface Player {
  /** A method: each kind gets back the answers that it has stored itself. */
  show(props: PlayerProps): ReactNode;
  /** Whether the question has all that the player reads. */
  isComplete: (item: ItemNode) => boolean;
}

/** One answer, or several. */
const CARDINALITIES: ReadonlySet<string | undefined> = new Set(['single', 'multiple']);

const getNumber =
  (name: string) =>
  (node: ItemNode): number =>
    Number.parseInt(getAttribute(node, name) ?? '', 10);

const hasPrompt = (parent: ItemNode | undefined): boolean => findNode(parent, 'prompt') !== undefined;

const hasIdentifiers = (choices: ItemNode[]): boolean =>
  choices.length > 0 && choices.every((choice) => getAttribute(choice, 'identifier'));

/** By the kind of question. */
const PLAYERS: Record<string, Player | undefined> = {
  choice: {
    show: (props: Parameters<typeof Qcm>[0]) => <Qcm {...props} />,
    isComplete: (item) => {
      const interaction = findNode(item, 'itemBody', 'choiceInteraction');
      return (
        CARDINALITIES.has(getAttribute(findNode(item, 'responseDeclaration'), 'cardinality')) &&
        findNode(item, 'responseDeclaration', 'correctResponse') !== undefined &&
        hasPrompt(interaction) &&
        hasIdentifiers(getChildren(interaction, 'simpleChoice'))
      );
    },
  },
  holes: {
    show: (props: Parameters<typeof Holes>[0]) => <Holes {...props} />,
    isComplete: (item) => {
      const holes = setupHoles(getChildren(findNode(item, 'responseDeclaration'), 'mapping'));
      const places = getText(findNode(item, 'itemBody')).split('ql-hole').length - 1;
      return (
        holes.length > 0 &&
        // Nobody could fill in a hole that the text leaves out, and go on.
        holes.length <= places &&
        holes.every(
          (hole, index) =>
            Number.parseInt(hole.num, 10) === index + 1 &&
            (hole.type === 'single' ? hole.correction : hole.items).length > 0,
        )
      );
    },
  },
  associate: {
    show: (props: Parameters<typeof Matching>[0]) => <Matching {...props} />,
    isComplete: (item) => {
      const interaction = findNode(item, 'itemBody', 'associateInteraction');
      const ids = getChildren(interaction, 'simpleAssociableChoice').map(getNumber('identifier'));
      const pairs = getChildren(findNode(item, 'responseDeclaration', 'correctResponse'), 'value');
      return (
        hasPrompt(interaction) &&
        pairs.length > 0 &&
        pairs.every((pair) => readPair(pair).every((id) => ids.includes(id)))
      );
    },
  },
  open_text: {
    show: (props: Parameters<typeof OpenText>[0]) => <OpenText {...props} />,
    isComplete: (item) =>
      hasPrompt(findNode(item, 'itemBody')) &&
      toComparable(initOpenTextState({ content: { error: false, assessmentItem: item } }).correction) !== '',
  },
};

const findPlayer = (qti: ContentResult['qti']): Player | undefined => {
  const kind = getKind(qti) ?? '';
  return Object.hasOwn(PLAYERS, kind) ? PLAYERS[kind] : undefined;
};

/** What cannot be played is passed over. Partners write their questions by hand. */
export function canPlay(qti: ContentResult['qti']): boolean {
  const item = getItem(qti);
  try {
    return item !== undefined && findPlayer(qti)?.isComplete(item) === true;
  } catch {
    // A pair that is no JSON.
    return false;
  }
}

/** Draws a question. With answers it shows their correction. */
export function componentByContentType(
  contentIndex: number,
  { qti, answers }: Pick<ContentResult, 'qti' | 'answers'>,
  display: ItemDisplay,
  onCorrect: PlayerProps['onCorrect'],
): ReactNode {
  if (typeof qti !== 'object' || !qti) return null;
  return findPlayer(qti)?.show({ content: qti, contentIndex, answers, display, onCorrect });
}
