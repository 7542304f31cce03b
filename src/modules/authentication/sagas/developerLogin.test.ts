/*
 * Signs a developer in by company, name and password, and compares the company that the store ends
 * up with and the toasts shown on the way. A refused login has to leave the subdomain null.
 */
import { prepareTestPlatform, startTestStore } from '@/modules/middleware/testSession';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { loginByUserAndPassDebug } from '../actions';
import { authenticationSagas } from '.';

jest.mock('@/platform/pictures', () => ({ cacheImage: jest.fn() }));

prepareTestPlatform();
const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();

beforeAll(() => {
  jest.spyOn(console, 'log').mockReturnValue();
  jest.spyOn(console, 'warn').mockReturnValue();
});

test.each([
  ['acme', 'learner-1', 'acme', []],
  ['nowhere', 'learner-1', null, [['Subdomain not found nowhere']]],
  ['acme', 'wrong', null, [['Failed to get Access Token']]],
])('at "%s" with the password "%s" a developer comes to %p', async (company, password, reached, told) => {
  showError.mockClear();
  const { store } = await startTestStore(authenticationSagas);
  store.dispatch(loginByUserAndPassDebug(company, 'learner', password, 'aws'));
  // This counts on the flag being up as soon as dispatch returns. Raised any later, it would let
  // the loop end before the login had begun.
  while (store.getState().flags.LOGIN_SERVICE_LOADING) await createTimeout(5);
  expect(store.getState().authentication.subdomain).toBe(reached);
  expect(showError.mock.calls).toEqual(told);
});
