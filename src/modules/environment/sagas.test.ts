import type { UnknownAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { clearStore, logOut, storeSubdomain } from '@/modules/authentication/actions';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { User } from '@/modules/authentication/User';
import { refreshTokens } from '@/modules/middleware/refreshTokens';
import { prepareTestPlatform, startTestSession, startTestStore } from '@/modules/middleware/testSession';
import { watchEvery } from '@/modules/workflows/watchers';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { changeEnv, storeEnv } from './actions';
import { environmentSagas } from './sagas';

const platform = prepareTestPlatform();
const heard = jest.fn();
const toasts = {
  error: jest.spyOn(ToastsService, 'showError').mockReturnValue(),
  info: jest.spyOn(ToastsService, 'showInfo').mockReturnValue(),
};
const listen = watchEvery<UnknownAction>([logOut, storeEnv], ({ type, payload }) => heard(type, payload));

const logout = watchEvery(logOut, function* () {
  yield* put(clearStore());
});

const readPaths = async () => (await platform.requests()).map(({ path }) => path);

beforeEach(() => jest.clearAllMocks());

test('a session ends, and with it all that it has asked for, before the app turns to other servers', async () => {
  const { store } = await startTestSession([...environmentSagas, listen, logout]);
  await platform.reset();
  await platform.addFault({ method: 'POST', path: '/mw/oauth/token', delay: 400 });
  refreshTokens().catch(() => undefined);
  while (!(await readPaths()).includes('/mw/oauth/token')) await createTimeout(10);
  store.dispatch(changeEnv('support-azure'));
  expect(isUserAuthenticatedSelector(store.getState())).toBe(false);
  expect(heard.mock.calls).toEqual([['LOG_OUT', { referrer: 'changeEnv', reason: 'force logout' }]]);

  while (toasts.info.mock.calls.length === 0) await createTimeout(10);
  expect(heard.mock.calls[1]).toEqual(['env/store-env', { environment: 'support-azure' }]);
  expect(store.getState().environment).toMatchObject({ ENV: 'support-azure', dockwellNumber: undefined });
  expect(toasts.info).toHaveBeenCalledWith('The environment has been updated to support-azure');
  await createTimeout(100);
  expect((await readPaths()).filter((path) => path.startsWith('/mw-ovh/'))).toEqual([]);
});

test.each([
  ['nowhere', undefined, 'Invalid environment'],
  ['dockwell', undefined, 'You must provide a dockwell number'],
  ['dockwell', 0, 'You must provide a dockwell number'],
  ['dockwell', 12, undefined],
  ['', undefined, undefined],
])('the environment "%s" with the number %p: %s', async (environment, number, error) => {
  const { store } = await startTestStore([...environmentSagas, listen]);
  store.dispatch(storeSubdomain('acme'));
  Object.assign(User, { subdomain: 'acme', server: 'aws' });
  store.dispatch(changeEnv(environment, number));
  // What was looked up belongs to the former servers.
  const company = number ? null : 'acme';
  expect([User.subdomain, store.getState().authentication.subdomain]).toEqual([company, company]);
  expect(toasts.error.mock.calls).toEqual(error ? [[error]] : []);
  expect(heard.mock.calls).toEqual(number ? [['env/store-env', { environment, dockwellNumber: number }]] : []);
});
