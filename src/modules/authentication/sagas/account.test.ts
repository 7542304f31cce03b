import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { LOSSES, loseAnswer } from '@/modules/middleware/loseAnswer';
import { prepareTestPlatform, startTestStore, type TestSession } from '@/modules/middleware/testSession';
import { storeCustomFieldsAuth } from '@/modules/settings/actions';
import { PAUSES } from '@/modules/workflows/pauses';
import { AnalyticsService } from '@/services/AnalyticsService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { registerUser, resetPassword } from '../actions';
import { AuthScreens, FLAGS } from '../constants';
import type { SignUpForm } from '../types';
import { User } from '../User';
import { authenticationSagas } from '.';

jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 100, 100] }));

const FAILED = 'Something went wrong, please try again later';
const UNIQUE = { method: 'GET', path: '/mw/users/isUniqueUser' };
const CREATE = { method: 'POST', path: '/mw/users' };

const FORM = {
  email: 'ada+1@post.example',
  password: 'N3w&pass+1',
  confirmpassword: 'N3w&pass+1',
  firstname: 'Ada',
  lastname: 'Byron',
  language: '1',
  4: 'Sales',
};

const platform = prepareTestPlatform();
let session: TestSession;
const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
const showSuccess = jest.spyOn(ToastsService, 'showSuccess').mockReturnValue();
const goBack = jest.spyOn(NavigationService, 'goBack').mockReturnValue();
const logEvent = jest.spyOn(AnalyticsService, 'logEvent');

const flag = (name: string) => session.store.getState().flags[name];
const errors = () => showError.mock.calls.flat();

async function signUp(form: SignUpForm = FORM, companyId: number | null = 42): Promise<void> {
  session.store.dispatch(storeCompanyInfos({}, { companyId }, {}, {}, {}, {}));
  session.store.dispatch(registerUser(form));
  while (flag(FLAGS.REGISTER_USER_LOADING)) await createTimeout(5);
}

beforeEach(async () => {
  session = await startTestStore(authenticationSagas);
  Object.assign(User, { subdomain: 'acme', server: 'aws', partnerId: 7 });
  jest.clearAllMocks();
});

test('a new account waits for its confirmation', async () => {
  const team = { type: 'text_dropdown', label: 'Team', options: {}, isRequired: false };
  session.store.dispatch(storeCustomFieldsAuth({ 4: team }));
  await signUp();

  expect(errors()).toEqual([]);
  expect(goBack).toHaveBeenCalled();
  expect(session.store.getState().authentication.currentScreen).toBe(AuthScreens.CONFIRM_EMAIL_STATE);
  expect(await platform.mails()).toMatchObject([{ to: 'ada+1@post.example', subject: 'Activate your account' }]);
  const { email, firstname, lastname } = FORM;
  expect((await platform.requests()).at(-1)?.body).toMatchObject({
    email,
    username: email,
    firstname,
    lastname,
    idcompany: '42',
    idcompanytmp: '42',
    idlanguage: '1',
    idpartner: '7',
    'customfield-4-text_dropdown': 'Sales',
  });
});

test('a sign-up that ends late leaves the login page as it is', async () => {
  jest.spyOn(NavigationService, 'rememberPlace').mockReturnValueOnce(() => false);
  const { currentScreen } = session.store.getState().authentication;
  await signUp({ ...FORM, email: 'leo@post.example' });
  expect([errors(), goBack.mock.calls]).toEqual([[], []]);
  expect(session.store.getState().authentication.currentScreen).toBe(currentScreen);
});

test.each(LOSSES)('a sign-up whose answer is lost %s has worked', async (loss) => {
  loseAnswer(platform, loss, CREATE, UNIQUE);
  await signUp();
  expect([errors(), (await platform.mails()).length]).toEqual([[], 1]);
});

const TAKEN = 'There is already an account with this username.';

test.each([
  ['the same one has worked', {}, []],
  ['another password is none that was sent', { password: 'An0ther&pass' }, [TAKEN]],
  ['another name is none that was sent', { firstname: 'Eva' }, [TAKEN]],
])('after a sign-up that may have arrived %s', async (_, changes, outcome) => {
  loseAnswer(platform, 'by a busy gateway', CREATE, UNIQUE);
  await platform.addFault({ ...UNIQUE, delay: 1 });
  await platform.addFault({ ...UNIQUE, status: 503, times: PAUSES.length });
  await signUp();
  expect(errors()).toEqual(['No answer came. It may have gone through: please check before you try again.']);
  showError.mockClear();
  await signUp({ ...FORM, ...changes });
  expect([errors(), (await platform.mails()).length]).toEqual([outcome, 1]);
  await signUp();
  expect(errors()).toEqual([...outcome, TAKEN]);
});

test.each([
  ['a taken name', { ...FORM, email: 'learner' }, 42, [], TAKEN],
  ['no company', FORM, null, [], FAILED],
  ['a check without an answer', FORM, 42, [{ ...UNIQUE, drop: 'before' as const }], FAILED],
  ['a server in trouble', FORM, 42, [{ ...UNIQUE, status: 500, body: { error: 'x' } }], FAILED],
  ['a refused account', FORM, 42, [{ ...CREATE, status: 400, body: { error: 'x' } }], FAILED],
])('%s makes no account', async (_, form, companyId, faults, text) => {
  for (const fault of faults) await platform.addFault(fault);
  await signUp(form, companyId);
  expect(errors()).toEqual([text]);
  expect(goBack).not.toHaveBeenCalled();
  expect(logEvent).toHaveBeenCalledWith('SignUp', expect.objectContaining({ status: 'error', subdomain: 'acme' }));
  expect(await platform.mails()).toEqual([]);
});

test('a forgotten password is asked for at the server family of the company', async () => {
  jest.spyOn(console, 'log').mockReturnValue();
  Object.assign(User, { subdomain: 'nordic', server: 'ovh' });
  const request = async () => {
    session.store.dispatch(resetPassword('learner'));
    while (flag(FLAGS.RESET_PASSWORD_LOADING)) await createTimeout(5);
    return flag(FLAGS.RESET_PASSWORD_ERROR);
  };
  await platform.addFault({ method: 'POST', path: '/mw-ovh/users/ResetPassword/postUsername', status: 500 });
  expect(await request()).toBe(true);
  expect(errors()).toEqual([FAILED]);
  expect(await request()).toBe(false);
  expect(showSuccess).toHaveBeenCalledWith('A link to reset password has been sent to your email address.');
  expect(await platform.mails()).toHaveLength(1);

  session.store.dispatch(storeConnectionState(false));
  await request();
  expect(errors()).toEqual([FAILED, 'No internet connection']);
});
