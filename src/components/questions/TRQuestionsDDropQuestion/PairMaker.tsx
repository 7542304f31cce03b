import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { FadeIn } from '@/components/basics/FadeIn/FadeIn';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import type { DDropAnswer, QuestionRecord } from '@/modules/questions/types';
import { focus } from '@/platform/focus';
import { EVENTS } from '@/services/EventBus';
import { Metrics } from '@/theme/Metrics';
import type { StoreAnswer } from '../types';
import { nameCard, PairCard } from './PairCard';
import { PairColumns } from './PairColumns';
import { PairList } from './PairList';
import { PairRow } from './PairRow';
import {
  beginPairing,
  type Card,
  type CardPair,
  getColumns,
  type Pairing,
  pairUp,
  separate,
  toAnswer,
} from './pairing';

interface PairMakerProps {
  content: QuestionRecord;
  /** With which the learner goes on. */
  answer?: DDropAnswer;
  storeAnswer: StoreAnswer<DDropAnswer>;
}

/** Milliseconds in which both cards show as chosen before they become a pair. */
const PAUSE = 250;

/** Milliseconds without a press on a pair, after which pairs give way again once the last one has made itself. */
const CALM = 1500;

/** Whoever pairs quickly has one left and one right card to go, so more presses than these are meant for a pair. */
const HASTY_PRESSES = 2;

/** Milliseconds between the presses of a key that is held. They count as one. */
const REPEAT = 100;

/** Whether the learner drags the row of questions. A finger that does so means no card. */
function useSwiping() {
  const isSwiping = useRef(false);
  useAppEvent(EVENTS.START_SWITCH_TO_ANOTHER_QUESTION, () => {
    isSwiping.current = true;
  });
  useAppEvent(EVENTS.END_SWITCH_TO_ANOTHER_QUESTION, () => {
    isSwiping.current = false;
  });
  return isSwiping;
}

export function PairMaker({ content, answer, storeAnswer }: PairMakerProps) {
  const [begun] = useState(() => beginPairing(content, answer));
  const [pairing, setPairing] = useState(begun);
  const [chosenLeft, setChosenLeft] = useState<Card>();
  const [chosenRight, setChosenRight] = useState<Card>();
  const isSwiping = useSwiping();
  const frame = useRef<View>(null);
  /** Whoever pairs quickly goes on to the last cards, and presses the pair that lies there by then. */
  const haste = useRef<{ latest: number; presses: number; freePair?: CardPair }>({ latest: 0, presses: 0 });

  const change = (changed: Pairing) => {
    setPairing(changed);
    storeAnswer(content.idStep, content.questionanswerId, toAnswer(content, changed));
  };

  /** Gives the left cards that can still be chosen. */
  const pairChosen = (): Card[] => {
    setChosenRight(undefined);
    if (!chosenLeft || !chosenRight) return pairing.left;
    setChosenLeft(undefined);
    const changed = pairUp(pairing, [chosenLeft, chosenRight]);
    change(changed);

    const [left, ...others] = changed.left;
    const [right, ...leftOver] = changed.right;
    if (!left || !right || others.length) return changed.left;
    const lastPair: CardPair = [left, right];
    change(pairUp(changed, lastPair));
    // Where cards are left over, one of them may be the right one.
    const freePair = leftOver.length ? lastPair : undefined;
    haste.current = { latest: Date.now(), presses: HASTY_PRESSES, freePair };
    return [];
  };
  const endPause = useEffectEvent(() => void pairChosen());
  useEffect(() => {
    if (!chosenRight) return;
    const timer = setTimeout(() => endPause(), PAUSE);
    return () => clearTimeout(timer);
  }, [chosenRight]);
  // Whoever goes on to another question within the pause has made the pair as well.
  useEffect(() => () => endPause(), []);

  const undo = (pair: CardPair) => {
    if (isSwiping.current) return;
    const { latest, presses, freePair } = haste.current;
    const pause = Date.now() - latest;
    const remaining = pause < REPEAT ? presses : presses - 1;
    if (pair !== freePair && pause < CALM && remaining >= 0) {
      haste.current = { latest: Date.now(), presses: remaining, freePair };
    } else change(separate(pairing, pair));
  };
  const chooseLeft = (card: Card) => {
    if (isSwiping.current) return;
    if (card === chosenLeft) setChosenLeft(undefined);
    // Within the pause it begins the next pair, and means no other partner for the right card.
    else if (pairChosen().includes(card)) setChosenLeft(card);
  };

  // What was pressed has gone to another place.
  useEffect(() => {
    if (pairing !== begun) focus.moveTo(frame);
  }, [pairing, begun]);

  const [leftItems, rightItems] = getColumns(content);
  const hasColumns = pairing.left.length > 0 && pairing.right.length > 0;
  return (
    <>
      {pairing.pairs.length > 0 && (
        <PairList ref={hasColumns ? undefined : frame}>
          {pairing.pairs.map((pair) => {
            const [{ id, item: left }, { item: right }] = pair;
            return (
              <FadeIn key={id} duration={Metrics.FADE_ANIMATION_DURATION}>
                <TRTouchableOpacity
                  role="button"
                  aria-label={`${nameCard(left, leftItems)}, ${nameCard(right, rightItems)}`}
                  onPress={() => undo(pair)}
                  testID="dragndrop_question_pair"
                >
                  <PairRow left={<PairCard item={left} />} right={<PairCard item={right} />} />
                </TRTouchableOpacity>
              </FadeIn>
            );
          })}
        </PairList>
      )}
      {hasColumns && (
        <View ref={frame}>
          <PairColumns
            left={{ cards: pairing.left, items: leftItems, chosen: chosenLeft, onPress: chooseLeft }}
            right={{
              cards: pairing.right,
              items: rightItems,
              chosen: chosenRight,
              onPress: (card) => setChosenRight(chosenRight ?? card),
            }}
          />
        </View>
      )}
    </>
  );
}
