import { storeConnectionState } from '@/modules/connection/actions';
import { storeFlag } from '@/modules/flags/actions';
import { startEmptyStore } from '@/store/testStore';
import { saveOfflineProgress, saveOnlineProgress, storeOfflineData } from '../actions';
import { FLAGS } from '../constants';
import { onlineSagas } from './online';
import { progressSagas } from './progress';

test.each([
  ['the device', saveOfflineProgress],
  ['the platform', saveOnlineProgress],
])('from %s: of several ways out the last one counts, and the waiting begins with the first', async (_, save) => {
  const { store } = await startEmptyStore([...progressSagas, ...onlineSagas]);
  store.dispatch(storeConnectionState(false));
  store.dispatch(storeFlag(FLAGS.SCORM_SERVER_LOADING, false));
  jest.useFakeTimers();
  const taken: string[] = [];
  const leave = (way: string) => void store.dispatch(save(() => taken.push(way), 171, 1711));
  const takenAfter = async (time: number) => {
    await jest.advanceTimersByTimeAsync(time);
    return [...taken];
  };

  leave('back');
  expect(await takenAfter(1200)).toEqual([]);
  leave('next');
  expect(await takenAfter(299)).toEqual([]);
  expect(await takenAfter(1)).toEqual(['next']);
  expect(await takenAfter(5000)).toEqual(['next']);

  // The next visit has all of its time.
  leave('back');
  expect(await takenAfter(1499)).toEqual(['next']);
  expect(await takenAfter(1)).toEqual(['next', 'back']);
  jest.useRealTimers();
});

test('a slow device hears a package out, for ten seconds at most', async () => {
  const { store } = await startEmptyStore(progressSagas);
  store.dispatch(storeConnectionState(false));
  store.dispatch(storeFlag(FLAGS.SCORM_SERVER_LOADING, false));
  jest.useFakeTimers();
  const leave = jest.fn();
  const talk = async (times: number) => {
    for (let time = 0; time < times; time += 1) {
      store.dispatch(storeOfflineData(1711, { 'cmi.core.score.raw': String(time) }));
      await jest.advanceTimersByTimeAsync(400);
    }
  };
  store.dispatch(saveOfflineProgress(leave, 171, 1711));
  await talk(6);
  expect(leave).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(100);
  expect(leave).toHaveBeenCalledTimes(1);

  // However often the learner presses.
  for (const words of [13, 13]) {
    store.dispatch(saveOfflineProgress(leave, 171, 1711));
    await talk(words);
  }
  expect(leave).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
