import { storeConnectionState } from '@/modules/connection/actions';
import { storeFlag } from '@/modules/flags/actions';
import { startEmptyStore } from '@/store/testStore';
import { saveOfflineProgress, saveOnlineProgress } from '../actions';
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
  expect(await takenAfter(1000)).toEqual([]);
  leave('next');
  expect(await takenAfter(499)).toEqual([]);
  expect(await takenAfter(1)).toEqual(['next']);
  expect(await takenAfter(5000)).toEqual(['next']);

  // The next visit has all of its time.
  leave('back');
  expect(await takenAfter(1499)).toEqual(['next']);
  expect(await takenAfter(1)).toEqual(['next', 'back']);
  jest.useRealTimers();
});
