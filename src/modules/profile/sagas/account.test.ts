import { logOut, storeFrontUrl } from '@/modules/authentication/actions';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until, untilQuiet } from '@/modules/middleware/until';
import { watchEvery } from '@/modules/workflows/watchers';
import { addPickedFile } from '@/platform/files/pickedFiles';
import { tabs } from '@/platform/tabs';
import { AnalyticsService } from '@/services/AnalyticsService';
import { EventBus } from '@/services/EventBus';
import { ToastsService } from '@/services/toasts/ToastsService';
import {
  fetchCustomUserInfo,
  requestAccountDeletion,
  storeProfile,
  storeUpdatedUser,
  updatePassword,
  updateProfileImage,
  updateUser,
} from '../actions';
import { FLAGS, getFlag } from '../constants';
import { profileSagas } from '.';

const WENT_WRONG = ['error', 'Something went wrong, please try again later'];

const platform = prepareTestPlatform();
let store: TestSession['store'];
/** What the user was told, and what others heard, in its order. */
let seen: unknown[];
let logOuts: unknown[];

const note =
  (name: string) =>
  (...args: unknown[]) =>
    void seen.push([name, ...args]);

const profile = () => store.getState().profile;
async function run(action: Parameters<typeof store.dispatch>[0]) {
  store.dispatch(action);
  await untilQuiet(store);
}

const asked = async () =>
  (await platform.requests()).filter(({ path }) => /\/users\/|filepond/.test(path)).map(({ path }) => path);

beforeEach(async () => {
  const noteLogOut = watchEvery(logOut, ({ payload }) => void logOuts.push(payload));
  ({ store } = await startTestSession([noteLogOut, ...profileSagas]));
  logOuts = [];
  const rules = { passwordreuselimit: 3, passwordbannedlist: 1 };
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { authenticationregistration: rules }, {}));
  store.dispatch(storeFrontUrl(platform.url));
  store.dispatch(storeProfile({ id: 7, email: 'former@post.example' }));
  seen = [];
  jest.spyOn(ToastsService, 'showSuccess').mockImplementation(note('success'));
  jest.spyOn(ToastsService, 'showError').mockImplementation(note('error'));
  jest.spyOn(EventBus, 'emit').mockImplementation(note('event'));
  jest.spyOn(AnalyticsService, 'logEvent').mockImplementation(note('log'));
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

const FORM = {
  email: 'lea@post.example',
  firstname: 'Lea',
  lastname: 'Moreau',
  timezone: 'Europe/Paris',
  description: 'R&D = 50% + more',
};

test('what a user writes arrives as it is, and stays beside what was not touched', async () => {
  await run(fetchCustomUserInfo());
  // Just before midnight by the clocks of this device.
  await run(updateUser({ ...FORM, 2: '21', 3: new Date(2024, 0, 15, 23, 30) }));
  expect(seen).toEqual([['log', 'UpdateProfile']]);
  expect(profile()).toMatchObject({ ...FORM, phonenumber: '', displayName: 'Lea Moreau' });
  const shown = { 1: 'A-1042', 2: 'Lyon', 3: '2024-01-15 23:30:00' };
  const values = () =>
    Object.entries(profile().customfields ?? {}).map(([id, { valueSelected }]) => [id, valueSelected]);
  expect(Object.fromEntries(values())).toMatchObject(shown);

  await run(fetchCustomUserInfo());
  expect(Object.fromEntries(values())).toMatchObject(shown);
});

test('another tab hears of the change, which its own form would undo', async () => {
  const tell = jest.spyOn(tabs, 'tell');
  await run(updateUser(FORM));
  expect(tell).toHaveBeenCalledWith(
    'profile',
    storeUpdatedUser(expect.objectContaining({ description: FORM.description })),
  );
});

test('a form whose answer is lost is sent once more', async () => {
  await platform.addFault({ method: 'PUT', path: '/mw/users/current', drop: 'after' });
  await run(updateUser(FORM));
  expect([seen, profile().description]).toEqual([[['log', 'UpdateProfile']], FORM.description]);
});

test('a refused form changes nothing, and the platform says why', async () => {
  await run(fetchCustomUserInfo());
  await run(updateUser({ ...FORM, 1: '' }));
  await platform.addFault({ method: 'PUT', path: '/mw/users/current', status: 500, body: { error: 'ERR_DB' } });
  await run(updateUser(FORM));
  expect(seen).toEqual([['error', '"Employee number" is missing'], WENT_WRONG]);
  expect(profile().email).toBe('former@post.example');
});

const CHANGE = '/mw/users/modifyPassword';
const change = (password: string, existingpassword = 'learner-1') =>
  run(updatePassword({ password, confirmpassword: password, existingpassword }));

test.each([
  ['used before', 'learner-1', undefined, ['error', 'The last 3 passwords created by the user can’t be reused']],
  ['on the list of banned ones', 'Welcome-1', undefined, ['error', expect.stringContaining('known to be insecure')]],
  ['confirmed by a wrong one', 'a+b&c=d%1', 'wrong', ['event', 'incorrect-password'], ['error', 'Incorrect password']],
  ['all right', 'a+b&c=d%1', undefined, ['event', 'hide-change-password-dialog']],
])('a new password that is %s', async (_, password, existing, ...outcome) => {
  await change(password, existing);
  expect(seen).toEqual(outcome);
});

const USED = '/mw/users/isPasswordAlreadyUsedByUser';
const MAY_HAVE_WORKED = ['error', 'No answer came. It may have gone through: please check before you try again.'];

test.each([
  ['has arrived', 'after', 3, false, ['event', 'hide-change-password-dialog']],
  ['has not arrived', 'before', 3, false, WENT_WRONG],
  ['cannot be asked for on a cut line', 'after', 3, true, MAY_HAVE_WORKED],
  ['cannot be asked for in its company', 'after', 0, false, MAY_HAVE_WORKED],
] as const)('a change without an answer that %s', async (_, drop, passwordreuselimit, isCut, outcome) => {
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { authenticationregistration: { passwordreuselimit } }, {}));
  if (isCut) {
    // The first question is whether the password may be taken.
    await platform.addFault({ method: 'POST', path: USED, delay: 1 });
    await platform.addFault({ method: 'POST', path: USED, drop: 'before' });
  }
  await platform.addFault({ method: 'PUT', path: CHANGE, drop });
  await change('a+b&c=d%1');
  expect(seen).toEqual([outcome]);
});

const pick = (fileName: string, content = 'a') => {
  const uri = addPickedFile(new File([content], fileName));
  return updateProfileImage({ uri, fileName, type: 'image' });
};

test('of two pictures picked in a row the second one counts, and its flag stays up until it is there', async () => {
  const flags: unknown[] = [];
  store.subscribe(() => {
    const flag = store.getState().flags.PROFILE_IMAGE_LOADING;
    if (!profile().img && flag !== flags.at(-1)) flags.push(flag);
  });
  store.dispatch(pick('first.png'));
  await until(async () => (await asked()).includes('/api-mobile/files/filepond'));
  await run(pick('second.png'));
  expect(flags).toEqual([true, false, true]);
  expect(profile().img).toMatch(/second\.png$/);
  expect(seen).toEqual([['log', 'UploadProfilePicture']]);
});

test('a picture whose answer is lost is there all the same', async () => {
  await platform.addFault({ method: 'POST', path: '/mw/mobiles/updateUserProfileImage', drop: 'after' });
  await run(pick('first.png'));
  expect(profile().img).toMatch(/first\.png$/);
});

test('a picture that the platform does not take leaves the former one', async () => {
  await run(pick('note.txt'));
  expect([seen, profile().img]).toEqual([[WENT_WRONG], undefined]);
});

test('whoever asks for the deletion of the account is signed out, and the company hears of it', async () => {
  await platform.addFault({ method: 'POST', path: '/mw/users/privacy_policy/request-data-deletion', status: 500 });
  await run(requestAccountDeletion());
  expect(seen).toEqual([WENT_WRONG]);

  await run(requestAccountDeletion());
  expect(seen.slice(1)).toEqual([['success', 'Your account deletion request has been sent']]);
  expect(await platform.mails()).toMatchObject([{ to: 'privacy@acme.example', company: 'acme' }]);
  expect(logOuts).toEqual([{ referrer: 'Profile', reason: 'User requested account deletion' }]);
});

test('offline nothing is asked, and the user reads why', async () => {
  store.dispatch(storeConnectionState(false));
  store.dispatch(updateUser(FORM));
  store.dispatch(requestAccountDeletion());
  await change('a+b&c=d%1');
  const { flags } = store.getState();
  const OFFLINE = ['error', 'No internet connection'];
  expect([seen, await asked()]).toEqual([[OFFLINE, OFFLINE, OFFLINE], []]);
  const names = [FLAGS.UPDATE_USER_LOADING, FLAGS.UPDATE_PASSWORD_LOADING, getFlag('LOADING_REQUEST_ACCOUNT_DELETION')];
  expect(names.map((name) => flags[name])).toEqual([undefined, undefined, undefined]);
});
