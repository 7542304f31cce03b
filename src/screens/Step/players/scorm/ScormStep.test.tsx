/** @jest-environment jsdom */
import { act, screen } from '@testing-library/react';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeFlag } from '@/modules/flags/actions';
import { deliverOfflineProgress, saveOfflineProgress, storeScormData } from '@/modules/scorm/actions';
import { FLAGS } from '@/modules/scorm/constants';
import { watchEvery } from '@/modules/workflows/watchers';
import { getPersistor } from '@/store/current';
import { renderInApp } from '@/store/renderInApp';
import { emptyStorage, startEmptyStore } from '@/store/testStore';
import type { StepPlayerProps } from '../../types';
import { ScormStep } from './ScormStep';

// Each player is reduced to one word, so the tests can read from the screen which one was chosen,
// without a server or a web view.
jest.mock('./OfflineScormStepContainer', () => ({ OfflineScormStepContainer: () => 'device' }));
jest.mock('./OnlineScormStepContainer', () => ({ OnlineScormStepContainer: () => 'platform' }));

/**
 * The stored package and the props must share this id, or the step would not find its copy.
 */
const STEP = 1711;

/** What the workflows have yet to do. */
let delivery: ((hasArrived: boolean) => void) | undefined;
/**
 * Undefined as long as no save has been asked for, which some tests check.
 */
let saving: (() => void) | undefined;

/**
 * Starts each test from an empty store and forgets the callbacks of the test before.
 */
async function open({ isOnDevice = true, isConnected = true } = {}) {
  delivery = undefined;
  saving = undefined;
  // Writes still pending from the former store have to land before the storage is emptied, or they
  // could come back into the next test.
  await getPersistor()?.flush();
  await emptyStorage();
  // These watchers keep the callbacks without calling them, so each test decides when a delivery
  // or a save ends.
  const { store } = await startEmptyStore([
    watchEvery(deliverOfflineProgress, ({ payload }: ReturnType<typeof deliverOfflineProgress>) => {
      delivery = payload.callback;
    }),
    watchEvery(saveOfflineProgress, ({ payload }: ReturnType<typeof saveOfflineProgress>) => {
      saving = payload.callback;
    }),
  ]);
  // Copy and connection are stored before rendering, so the first choice of player already sees
  // them.
  if (isOnDevice) store.dispatch(storeScormData(STEP, 5, {}));
  store.dispatch(storeConnectionState(isConnected));
  const props = { stepId: STEP, trainingId: 171, setNavigationForwardAction: jest.fn() } as Partial<StepPlayerProps>;
  await renderInApp(<ScormStep {...(props as StepPlayerProps)} />, store);
  return { store, connect: (isThere: boolean) => act(() => void store.dispatch(storeConnectionState(isThere))) };
}

/**
 * 'open' means that neither player is on the screen.
 */
const getSource = () => ['device', 'platform'].find((source) => screen.queryByText(source)) ?? 'open';

// The middle row matters most: with a network but undelivered progress, the copy on the device is
// played.
test.each([
  [true, true, 'platform'],
  [true, false, 'device'],
  [false, false, 'platform'],
])(
  'on the device: %s, its progress has arrived: %s, so it comes from the %s',
  async (isOnDevice, hasArrived, source) => {
    await open({ isOnDevice });
    // Even with a network no player appears until the delivery has answered.
    expect(getSource()).toBe('open');
    act(() => delivery?.(hasArrived));
    expect(getSource()).toBe(source);
  },
);

test('with the network the package goes from player to player, and is saved and delivered in between', async () => {
  const { connect } = await open({ isConnected: false });
  expect([getSource(), delivery]).toEqual(['device', undefined]);
  connect(true);
  // The network is back, but the device's player stays until its save has ended, and no delivery
  // has been asked for yet.
  expect([getSource(), delivery]).toEqual(['device', undefined]);
  act(() => saving?.());
  // Saved but not delivered: the device's player has gone and the platform's has to wait.
  expect(getSource()).toBe('open');

  act(() => delivery?.(true));
  expect(getSource()).toBe('platform');
  connect(false);
  // The way back to the device needs no callback.
  expect(getSource()).toBe('device');
});

test('a network that goes again brings the package back from the device, at any moment', async () => {
  const { connect } = await open();
  connect(false);
  // The delivery was never answered, and losing the network ends the wait.
  expect(getSource()).toBe('device');
  connect(true);
  connect(false);
  // The word is the same before and after, so only the identity of its text node can show that the
  // player was mounted anew.
  const former = screen.getByText('device').lastChild;
  // That player has let its package go.
  act(() => saving?.());
  expect(screen.getByText('device').lastChild).not.toBe(former);
});

test('where there is no copy, the platform’s player stays open without a network', async () => {
  const { connect } = await open({ isOnDevice: false });
  act(() => delivery?.(true));
  connect(false);
  expect(getSource()).toBe('platform');
});

test('a network that returns holds back nobody who is just leaving', async () => {
  const { store, connect } = await open({ isConnected: false });
  // Stands for a save that already runs because the learner is leaving.
  act(() => void store.dispatch(storeFlag(FLAGS.SCORM_OFFLINE_PROGRESS_LOADING, true)));
  connect(true);
  // `saving` is still undefined: the returning network has not asked for a second save.
  expect([getSource(), saving]).toEqual(['device', undefined]);
});
