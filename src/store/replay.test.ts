import { createAction } from '@reduxjs/toolkit';
import { setConnectionState } from '@/modules/connection/actions';
import { watchEvery } from '@/modules/workflows/watchers';
import { launchRecord } from '@/platform/launch';
import { getPersistor, getStore, waitForWorkflows } from './current';
import { initStore } from './initStore';
import { rootReducer } from './rootReducer';
import { rootSaga, startWorkflows } from './rootSaga';
import { startStore } from './testStore';

jest.mock('@/platform/pictures', () => ({ cacheImage: jest.fn() }));

launchRecord.build.PLATFORM_URL = 'http://localhost';

const report = createAction('step/report', (stepId: number) => ({
  payload: { stepId },
  meta: { queueIfOffline: true },
}));

const readQueue = () => getStore()?.getState().offlineQueue.queue;

test('what was done offline stays in the queue at the next start until the workflows run that report it', async () => {
  const { store, persistor } = await startStore();
  store.dispatch(setConnectionState(false));
  store.dispatch(report(5));
  await persistor.flush();

  initStore(rootReducer, rootSaga);
  await getPersistor()?.restored;
  getStore()?.dispatch(setConnectionState(true));
  expect(readQueue()).toMatchObject([{ payload: { stepId: 5 } }]);

  const reported: number[] = [];
  startWorkflows([
    [watchEvery(report, ({ payload }: ReturnType<typeof report>) => void reported.push(payload.stepId))],
  ]);
  await waitForWorkflows();
  expect(reported).toEqual([5]);
  expect(readQueue()).toEqual([]);
});
