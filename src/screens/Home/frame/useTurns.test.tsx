/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { layers } from '@/components/overlays/Layers/layers';
import { storeActionHistory, toggleShowFeedback } from '@/modules/actionHistory/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { storeFlag } from '@/modules/flags/actions';
import { EVENTS, EventBus } from '@/services/EventBus';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { createTimeout } from '@/utils/createTimeout';
import { askOutside } from '@/utils/outsideQuestions';
import { useTurns } from './useTurns';

/**
 * Tests switch this to hide the home screen. `usePause` asks for it when its timer ends, not when
 * the pause begins.
 */
let isFocused = true;
/**
 * Both the pauses and the hook's own effect listen for `focus`, so several watchers can stand here
 * at once.
 */
const watchers = new Set<() => void>();
/**
 * One object for all renders: `navigation` is among the dependencies of the effects, and a new one
 * each time would begin every pause again.
 */
const navigation = {
  isFocused: () => isFocused,
  addListener: (_: 'focus', watcher: () => void) => {
    watchers.add(watcher);
    return () => watchers.delete(watcher);
  },
};

jest.mock('@react-navigation/native', () => ({ useNavigation: () => navigation }));

/**
 * Written anew with each render of `Home`, so the expectations have to read it afresh after each
 * step.
 */
let turns: ReturnType<typeof useTurns>;
function Home({ isLoaded }: { isLoaded: boolean }) {
  turns = useTurns(isLoaded);
  return null;
}

/**
 * The async variant lets promises settle between timers, and `act` brings the resulting renders to
 * an end before anything is expected.
 */
const wait = () => act(() => jest.advanceTimersByTimeAsync(1000));
const comeBack = () => {
  isFocused = true;
  act(() => watchers.forEach((watcher) => void watcher()));
  return wait();
};
const tip = { id: 'tip', layer: 'tour', content: null, onBack: () => undefined } as const;

test('one thing at a time opens over the home screen', async () => {
  const { store } = await startEmptyStore();
  jest.useFakeTimers();
  // Plays the part of what the tabs explain: the tip covers the home screen, and holds its tour
  // back until it is removed.
  const explained = jest.fn(() => layers.show(tip));
  EventBus.subscribe(EVENTS.START_TOUR_GUIDE_MAIN, explained);
  store.dispatch(toggleShowFeedback(true));
  store.dispatch(storeActionHistory({ feedback: { learner_session_started: 10 } }));

  const { rerender } = await renderInApp(<Home isLoaded={false} />, store);
  await wait();
  expect(turns).toMatchObject({ isAsking: false, isToursTurn: false });

  isFocused = false;
  // The reason now stands, but the timer ends on a hidden screen, so its work is dropped.
  rerender(<Home isLoaded />);
  await wait();
  expect(turns.isAsking).toBe(false);
  // The learner returns, yet `isClear` stays false as long as this flag is set.
  store.dispatch(storeFlag(FLAGS.CHECK_NEXT_SCREENS_LOADING, true));
  await comeBack();
  expect(turns.isAsking).toBe(false);
  // It takes 1500 ms: after the first wait, at 1000, it still stands in the way, and after the
  // second, at 2000, it is gone.
  void askOutside(() => createTimeout(1500));
  act(() => void store.dispatch(storeFlag(FLAGS.CHECK_NEXT_SCREENS_LOADING, false)));
  await wait();
  expect(turns.isAsking).toBe(false);
  await wait();
  expect(turns.isAsking).toBe(true);
  expect(explained).not.toHaveBeenCalled();

  // From `open` to `over`: waiting alone changes nothing more, only the next `focus` makes it
  // `past` and lets the tabs explain themselves.
  act(() => turns.endQuestion());
  await wait();
  expect(explained).not.toHaveBeenCalled();
  await comeBack();
  expect(explained).toHaveBeenCalledTimes(1);
  expect(turns).toMatchObject({ isAsking: false, isToursTurn: false });
  act(() => layers.remove('tip'));
  expect(turns.isToursTurn).toBe(true);
});
