import { createAction } from '@reduxjs/toolkit';
import { call } from 'typed-redux-saga';
import { storeTokens } from '@/modules/authentication/actions';
import { setConnectionState } from '@/modules/connection/actions';
import { ownRecordsSelector } from '@/modules/outbox/selectors';
import { storeProfile } from '@/modules/profile/actions';
import { watchEvery } from '@/modules/workflows/watchers';
import { launchRecord } from '@/platform/launch';
import { getPersistor, getStore, waitForWorkflows } from './current';
import { initStore } from './initStore';
import { rootSaga, startWorkflows } from './rootSaga';
import { createOutboxWorkflows, startStore } from './testStore';

jest.mock('@/platform/pictures', () => ({ cacheImage: jest.fn() }));

launchRecord.build.PLATFORM_URL = 'http://localhost';

const report = createAction('step/report', (stepId: number) => ({
  payload: { stepId },
  meta: { queueIfOffline: true },
}));

const readQueue = () => getStore()?.getState().offlineQueue.queue;

test('what was done before the workflows run reaches them, and the outbox has it once', async () => {
  const { store, persistor } = await startStore();
  store.dispatch(setConnectionState(false));
  store.dispatch(report(5));
  await persistor.flush();

  initStore(rootSaga);
  await getPersistor()?.restored;
  const session = [storeTokens({ accessToken: 'a', refreshToken: 'r' }), storeProfile({ id: 7 })];
  for (const action of [...session, report(6), setConnectionState(true)]) getStore()?.dispatch(action);
  expect(readQueue()).toMatchObject([{ payload: { stepId: 5 } }, { payload: { stepId: 6 } }]);

  const reported: number[] = [];
  const copy = ({ payload }: ReturnType<typeof report>) => call(() => ({ line: 'a', content: payload }));
  const send = () => call(() => new Promise(() => undefined));
  startWorkflows([
    await createOutboxWorkflows({ [report.type]: { copy, send } }),
    [watchEvery(report, ({ payload }: ReturnType<typeof report>) => void reported.push(payload.stepId))],
  ]);
  await waitForWorkflows();
  // The second one came while there was nobody to hear it, and then from the queue as well.
  expect(reported).toEqual([6, 5, 6]);
  expect(readQueue()).toEqual([]);
  const state = getStore()?.getState();
  expect(state && ownRecordsSelector(state).map(({ content }) => content)).toEqual([{ stepId: 6 }]);
});
