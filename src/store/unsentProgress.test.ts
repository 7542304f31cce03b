import { logOut, storeSubdomain, storeTokens } from '@/modules/authentication/actions';
import { authenticationSagas } from '@/modules/authentication/sagas';
import { tokensSelector } from '@/modules/authentication/selectors/session';
import { storeConnectionState } from '@/modules/connection/actions';
import { startTestPlatform, startTestSession } from '@/modules/middleware/testSession';
import { ownRecordsSelector } from '@/modules/outbox/selectors';
import { storeProfile } from '@/modules/profile/actions';
import { setupServer, storeOfflineData, storeScormData } from '@/modules/scorm/actions';
import { progressSagas } from '@/modules/scorm/sagas/progress';
import { createTimeout } from '@/utils/createTimeout';
import { createOutboxWorkflows } from './testStore';

test('what packages have recorded waits for its owner when the session ends, also from one that is open', async () => {
  const platform = await startTestPlatform();
  jest.spyOn(console, 'log').mockReturnValue();
  const workflows = [...(await createOutboxWorkflows()), ...progressSagas, ...authenticationSagas];
  const { store } = await startTestSession(workflows);
  const tokens = tokensSelector(store.getState());
  const signIn = (id: number) => {
    for (const action of [storeSubdomain('acme'), storeTokens(tokens), storeProfile({ id })]) store.dispatch(action);
    return ownRecordsSelector(store.getState()).map(({ line, content }) => [line, content]);
  };
  signIn(7);
  store.dispatch(storeConnectionState(false));
  for (const stepId of [1711, 1712, 1713]) {
    store.dispatch(storeScormData(stepId, stepId + 1, {}));
    store.dispatch(storeOfflineData(stepId, { 'cmi.location': `${stepId}` }));
  }
  store.dispatch(setupServer(1712));

  store.dispatch(logOut('AuthenticatedCallLegacy', 'refused'));
  expect(store.getState().scorm.items).toEqual({});
  expect(signIn(8)).toEqual([]);
  store.dispatch(logOut('settings', 'user logout'));
  expect(signIn(7).sort()).toMatchObject(
    [1711, 1712, 1713].map((stepId) => [
      `scorm/${stepId}`,
      { userstepstateId: stepId + 1, offlineData: { 'cmi.location': `${stepId}` } },
    ]),
  );
  // What cleans up after a session sees that the next one has begun.
  await createTimeout(50);
  await platform.close();
});
