import { setConnectionState } from '@/modules/connection/actions';
import { emptyStorage, startStore } from '@/store/testStore';
import { fetchStep, validateQuestions } from './actions';
import { updateSessionTime } from './trackingActions';

test('without a network every handed in answer is kept, and one report of time a step', async () => {
  await emptyStorage();
  const { store } = await startStore();
  store.dispatch(setConnectionState(false));
  for (const stepId of [9, 9, 10]) store.dispatch(updateSessionTime(stepId));
  for (const timeSpent of [20, 30]) store.dispatch(validateQuestions(7, 9, 'quiz', timeSpent));
  store.dispatch(fetchStep(7, 9));

  expect(store.getState().offlineQueue.queue.map(({ type, payload }) => [type, payload.stepId])).toEqual([
    ['UPDATE_SESSION_TIME', 9],
    ['UPDATE_SESSION_TIME', 10],
    ['@tarvion/steps/validate-questions', 9],
    ['@tarvion/steps/validate-questions', 9],
  ]);
});
