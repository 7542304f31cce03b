/*
 * Runs logins, by the form or with tokens at hand, through the authentication sagas against a test
 * platform, and reads the outcome from the store. Each test gets a new store in session, and the
 * helpers look it up at the time of the call. Faults queued on the platform before a login stand
 * in for refusals, delays and cut connections.
 */
import { prepareTestPlatform, startTestStore, type TestSession } from '@/modules/middleware/testSession';
import { badge } from '@/platform/badge';
import { AppStorage } from '@/services/AppStorage';
import { KeychainHelper } from '@/services/KeychainHelper';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { goBack, handleLoginState, logInByForm, setCurrentScreen } from '../actions';
import { AuthScreens, FLAGS } from '../constants';
import { isUserAuthenticatedSelector } from '../selectors/session';
import { User } from '../User';
import { authenticationSagas } from '.';

const GRANT = { method: 'POST', path: '/mw/oauth/token' };

const platform = prepareTestPlatform();
let session: TestSession;

const getState = () => session.store.getState();
const flag = (name: string) => getState().flags[name];

/**
 * Gives 'signed in', the error shown in the form, or undefined when there is neither, as after
 * stepping back. The loading flag has to be up right after the dispatch, or the loop would not
 * wait at all.
 */
async function logIn(password = 'learner-1', code?: string) {
  session.store.dispatch(logInByForm('learner', password, code));
  expect(flag(FLAGS.CLASSIC_LOGIN_LOADING)).toBe(true);
  while (flag(FLAGS.CLASSIC_LOGIN_LOADING)) await createTimeout(5);
  return isUserAuthenticatedSelector(getState()) ? 'signed in' : flag(FLAGS.CLASSIC_LOGIN_ERROR);
}

beforeEach(async () => {
  session = await startTestStore(authenticationSagas);
  // The form takes the company from User, which outlives the store. One test moves it to another
  // company, so it is put back here.
  Object.assign(User, { subdomain: 'acme', server: 'aws', front_url: 'http://acme.localhost' });
  jest.spyOn(console, 'log').mockReturnValue();
});
// This also undoes the spies, which is why they are made inside the tests and beforeEach, not once
// at the top.
afterEach(() => jest.restoreAllMocks());

test('the form signs in at the company that was looked up', async () => {
  // The spaces around the password must not keep the user out.
  expect(await logIn(' learner-1 ')).toBe('signed in');
  expect(getState().authentication).toMatchObject({
    subdomain: 'acme',
    server: 'aws',
    frontUrl: 'http://acme.localhost',
  });
});

const refuse = (reason: string, attemptsRemaining?: number) => [
  { ...GRANT, status: 400, body: { error: 'access_denied', reason, attemptsRemaining } },
];
/**
 * The password is right in these cases: the tokens are granted, and only then does the plan turn
 * the user away.
 */
const refuseByPlan = (reason: string) => [
  { method: 'GET', path: '/ip', drop: 'before' as const },
  { method: 'GET', path: '/mw/companyplans/canConnect/', status: 200, body: JSON.stringify(reason) },
];

test.each([
  ['a wrong password', [], 'wrong', /^Login or password is not correct/],
  ['a last attempt', refuse('failed_login_attempt_left', 2), 'wrong', /After 2 more unsuccessful/],
  ['too many attempts', refuse('failed_login_attempt_limit_reached'), 'wrong', /too many unsuccessful/],
  ['an open registration', refuse('user_not_activated'), 'wrong', /registration is not validated/],
  ['an unknown reason', refuse('bad_mood'), 'wrong', /^Something went wrong/],
  ['a blocked address', refuseByPlan('NOT_ALLOWED_IP'), 'learner-1', /current IP address/],
  ['a full company', refuseByPlan('CREDIT_EXCEEDED'), 'learner-1', /maximum number of users/],
  ['an expired plan', refuseByPlan('EXPIRED_SURF_ADMIN'), 'learner-1', /plan has expired/],
  ['a cut connection', [{ ...GRANT, drop: 'before' as const }], 'learner-1', /^Something went wrong/],
])('%s is told in the form', async (_, faults, password, text) => {
  // A wrong password without a fault is refused by the platform itself. The other refusals replace
  // its answer, so that 2 remaining attempts, for example, appear in the text as "After 2 more".
  for (const fault of faults) await platform.addFault(fault);
  expect(await logIn(password)).toMatch(text);
});

test('a code is asked for where the company wants one', async () => {
  Object.assign(User, { subdomain: 'nordic', server: 'ovh' });
  expect(await logIn('learner-1', '000000')).toMatch(/two-factor authentication code/);
  // The error of the first attempt does not stand in the way of a second one in the same store.
  expect(await logIn('learner-1', '123456')).toBe('signed in');
});

test('whoever steps back from the form is not signed in later', async () => {
  session.store.dispatch(setCurrentScreen(AuthScreens.CLASSIC_AUTH_STATE));
  await platform.addFault({ ...GRANT, delay: 50 });
  // Not awaited: logIn runs up to its first pause, so the request is under way when goBack
  // follows.
  const outcome = logIn();
  session.store.dispatch(goBack());
  expect(await outcome).toBeUndefined();
  // Longer than the 50 ms by which the grant is held back, so a late answer would have shown its
  // effect by now.
  await createTimeout(150);
  expect(isUserAuthenticatedSelector(getState())).toBe(false);
});

/**
 * The name is in each field but the method, so a state mixed from two logins would show.
 */
const toLogin = (name: string) => ({
  accessToken: `access of ${name}`,
  refreshToken: `refresh of ${name}`,
  subdomain: name,
  frontUrl: `http://${name}`,
  method: 'SSO',
  server: name,
});

test('of logins that follow each other the last one stays, whole, and the former leave nothing', async () => {
  await AppStorage.storeItem('last_date_requested_biometrics_token', '2024-01-15');
  // Collects each change of the access token, beginning with nobody signed in. A token that was
  // stored even briefly would be in the list.
  const tokens: unknown[] = [null];
  session.store.subscribe(() => {
    const { accessToken } = getState().authentication;
    if (accessToken !== tokens.at(-1)) tokens.push(accessToken);
  });
  const ended = jest.fn();
  const begin = (name: string) => session.store.dispatch(handleLoginState({ ...toLogin(name), qrCallBack: ended }));
  begin('first');
  while (ended.mock.calls.length < 1) await createTimeout(5);
  // The third login begins while the second is still running. The token of the second never
  // reaches the store, yet its callback is called, which makes three.
  begin('second');
  begin('third');
  while (ended.mock.calls.length < 3) await createTimeout(5);

  const { method: _, ...third } = toLogin('third');
  expect(getState().authentication).toMatchObject(third);
  // In between nobody is signed in, so that the screens of the former session go.
  expect(tokens).toEqual([null, 'access of first', null, 'access of third']);
  // The date was stored before the first login and belongs to a former user, so it must not
  // outlast the change.
  expect(await AppStorage.getItem('last_date_requested_biometrics_token')).toBeNull();
});

test('a login that cannot be stored ends at the login page', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  const forget = jest.spyOn(KeychainHelper, 'deleteCurrentCompanyCredentials');
  const setCount = jest.spyOn(badge, 'setCount');
  const ended = jest.fn();
  // The error is thrown out of the very dispatch that stores the login, and so reaches the saga.
  // Unsubscribing first limits it to one failure, so the cleanup that follows can change the store
  // undisturbed.
  const stop = session.store.subscribe(() => {
    if (!isUserAuthenticatedSelector(getState())) return;
    stop();
    throw new Error('A screen has failed');
  });
  session.store.dispatch(handleLoginState({ ...toLogin('first'), qrCallBack: ended }));
  while (ended.mock.calls.length === 0) await createTimeout(5);
  expect(isUserAuthenticatedSelector(getState())).toBe(false);
  expect(showError).toHaveBeenCalledTimes(1);
  expect(forget).toHaveBeenCalledTimes(1);
  // What cleans up after a session goes on for a while, and comes to this last.
  while (setCount.mock.calls.length === 0) await createTimeout(5);
});
