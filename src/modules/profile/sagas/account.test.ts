/*
 * Plays account actions through the profile sagas against a test platform that answers requests
 * and can be told to fail or to lose its answers. Toasts, events and analytics calls are replaced
 * by notes in one shared list, so a test checks both what was told and in which order. The
 * session, the password rules and a former profile are set up before each test. Then run
 * dispatches an action and waits for the sagas to finish, after which the store, the notes and the
 * platform are compared with what was expected.
 */
import { logOut, storeFrontUrl } from '@/modules/authentication/actions';
import { Communicate } from '@/modules/Communicate';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { isGrant } from '@/modules/middleware/answers';
import { LOSSES, loseAnswer } from '@/modules/middleware/loseAnswer';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until, untilQuiet } from '@/modules/middleware/until';
import { PAUSES } from '@/modules/workflows/pauses';
import { watchEvery } from '@/modules/workflows/watchers';
import { addPickedFile } from '@/platform/files/pickedFiles';
import { tabs } from '@/platform/tabs';
import { AnalyticsService } from '@/services/AnalyticsService';
import { EventBus } from '@/services/EventBus';
import { ToastsService } from '@/services/toasts/ToastsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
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

// Short pauses between repeated requests keep the tests fast. The length of this list also sets
// how many faults a later test adds.
jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 100, 100] }));

const WENT_WRONG = ['error', 'Something went wrong, please try again later'];

const platform = prepareTestPlatform();
let store: TestSession['store'];
/** What the user was told, and what others heard, in its order. */
let seen: unknown[];
let logOuts: unknown[];

/**
 * Reads seen when the spy is called, so the note lands in the list of the current test.
 */
const note =
  (name: string) =>
  (...args: unknown[]) =>
    void seen.push([name, ...args]);

const profile = () => store.getState().profile;
/**
 * Without the wait, checks would run while requests are still under way.
 */
async function run(action: Parameters<typeof store.dispatch>[0]) {
  store.dispatch(action);
  await untilQuiet(store);
}

/**
 * Keeps only the paths of users and uploads, so that a check for no requests is not upset by
 * others of the session.
 */
const asked = async () =>
  (await platform.requests()).filter(({ path }) => /\/users\/|filepond/.test(path)).map(({ path }) => path);

beforeEach(async () => {
  // The watcher uses logOuts only once a sign-out comes, so the list may be set after the session
  // has started.
  const noteLogOut = watchEvery(logOut, ({ payload }) => void logOuts.push(payload));
  ({ store } = await startTestSession([noteLogOut, ...profileSagas]));
  logOuts = [];
  // The 3 refuses the last three passwords and appears in the message; a number above 0 turns on
  // the check against banned ones.
  const rules = { passwordreuselimit: 3, passwordbannedlist: 1 };
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { authenticationregistration: rules }, {}));
  store.dispatch(storeFrontUrl(platform.url));
  // The username is needed to try a login after a password change without an answer, and the
  // former email shows whether a refused form left the profile alone.
  store.dispatch(storeProfile({ id: 7, username: 'learner', email: 'former@post.example' }));
  seen = [];
  jest.spyOn(ToastsService, 'showSuccess').mockImplementation(note('success'));
  jest.spyOn(ToastsService, 'showError').mockImplementation(note('error'));
  jest.spyOn(EventBus, 'emit').mockImplementation(note('event'));
  jest.spyOn(AnalyticsService, 'logEvent').mockImplementation(note('log'));
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

/**
 * The signs &, =, % and + in the description would split or change the value if the body were not
 * encoded.
 */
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
  // Field 1 was not in the form and keeps its value, 2 turns the option id '21' into its label,
  // and 3 keeps the local time. In UTC the hour would shift in most time zones, and in those west
  // of Greenwich the day as well.
  const shown = { 1: 'A-1042', 2: 'Lyon', 3: '2024-01-15 23:30:00' };
  const values = () =>
    Object.entries(profile().customfields ?? {}).map(([id, { valueSelected }]) => [id, valueSelected]);
  expect(Object.fromEntries(values())).toMatchObject(shown);

  // Fetched afresh, the values must equal those that the store worked out by itself after saving.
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

test('a refused form changes nothing, and the platform says why', async () => {
  await run(fetchCustomUserInfo());
  // Emptying this field brings a refusal with a reason, which is shown as it is. The 500 after it
  // carries only a code, so the general message appears.
  await run(updateUser({ ...FORM, 1: '' }));
  await platform.addFault({ method: 'PUT', path: '/mw/users/current', status: 500, body: { error: 'ERR_DB' } });
  await run(updateUser(FORM));
  expect(seen).toEqual([['error', '"Employee number" is missing'], WENT_WRONG]);
  // The store changes only once the platform has accepted the form, so the email is still the
  // former one.
  expect(profile().email).toBe('former@post.example');
});

const CHANGE = '/mw/users/modifyPassword';
/**
 * The event comes before the toast, since changePassword emits it before it hands the fault back
 * to be shown.
 */
const INCORRECT = [
  ['event', 'incorrect-password'],
  ['error', 'Incorrect password'],
];
const MAY_HAVE_WORKED = ['error', 'No answer came. It may have gone through: please check before you try again.'];
const change = (password: string, existingpassword = 'learner-1') =>
  run(updatePassword({ password, confirmpassword: password, existingpassword }));

// The outcome takes the rest of a row, so a row can expect several notes, as the wrong
// confirmation does. An undefined third entry lets change fall back on 'learner-1', the current
// password.
test.each([
  ['used before', 'learner-1', undefined, ['error', 'The last 3 passwords created by the user can’t be reused']],
  ['on the list of banned ones', 'Welcome-1', undefined, ['error', expect.stringContaining('known to be insecure')]],
  ['confirmed by a wrong one', 'a+b&c=d%1', 'wrong', ...INCORRECT],
  ['all right', 'a+b&c=d%1', undefined, ['event', 'hide-change-password-dialog']],
])('a new password that is %s', async (_, password, existing, ...outcome) => {
  await change(password, existing);
  expect(seen).toEqual(outcome);
});

test('whoever does not wait for a new password reads on another page that it is there', async () => {
  // Stands for a user who has left the page: only then does a toast follow the event that hides
  // the dialog.
  jest.spyOn(NavigationService, 'rememberPlace').mockReturnValue(() => false);
  await change('a+b&c=d%1');
  expect(seen.at(-1)).toEqual(['success', 'Your password has been changed']);
});

const pick = (fileName: string, content = 'a') => {
  const uri = addPickedFile(new File([content], fileName));
  return updateProfileImage({ uri, fileName, type: 'image' });
};

test('of two pictures picked in a row the second one counts, and its flag stays up until it is there', async () => {
  const flags: unknown[] = [];
  // Only changes are noted, and only while the profile has no picture. The first upload raises the
  // flag, its cancellation lowers it and the second upload raises it again. The last lowering
  // comes after the picture is stored and is not noted.
  store.subscribe(() => {
    const flag = store.getState().flags.PROFILE_IMAGE_LOADING;
    if (!profile().img && flag !== flags.at(-1)) flags.push(flag);
  });
  store.dispatch(pick('first.png'));
  // The first upload must have reached the platform, so that the second one cancels it midway and
  // not before it began.
  await until(async () => (await asked()).includes('/api-mobile/files/filepond'));
  await run(pick('second.png'));
  expect(flags).toEqual([true, false, true]);
  expect(profile().img).toMatch(/second\.png$/);
  // The cancelled upload leaves neither a toast nor an analytics entry.
  expect(seen).toEqual([['log', 'UploadProfilePicture']]);
});

const LOGIN = { method: 'POST', path: '/mw/oauth/token' };
const PASSWORD = 'a+b&c=d%1';

/**
 * Asks the platform itself whether it takes the password, which the notes alone cannot prove.
 */
const logIn = async (password: string) =>
  isGrant(await Communicate.getAuthenticationToken('learner', password, 'acme', 'aws'));

const limitReuse = (passwordreuselimit: number) =>
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { authenticationregistration: { passwordreuselimit } }, {}));

describe.each(LOSSES)('what is done is told as done, though the answer is lost %s:', (loss) => {
  test('a form', async () => {
    loseAnswer(platform, loss, { method: 'PUT', path: '/mw/users/current' });
    await run(updateUser(FORM));
    expect([seen, profile().description]).toEqual([[['log', 'UpdateProfile']], FORM.description]);
  });

  test('a picture', async () => {
    loseAnswer(platform, loss, { method: 'POST', path: '/mw/mobiles/updateUserProfileImage' });
    await run(pick('first.png'));
    expect([seen, profile().img]).toEqual([[['log', 'UploadProfilePicture']], expect.stringMatching(/first\.png$/)]);
  });

  test.each([0, 3])('a password, where the last %p ones are refused', async (limit) => {
    limitReuse(limit);
    // The login that finds out whether the password has arrived loses its answer too. A repeated
    // change can be refused because the old password is no longer valid, and that must not be told
    // as a mistake of the user.
    loseAnswer(platform, loss, { method: 'PUT', path: CHANGE }, LOGIN);
    await change(PASSWORD);
    expect([seen, await logIn(PASSWORD)]).toEqual([[['event', 'hide-change-password-dialog']], true]);
  });
});

// After the lost change the platform already has the new password. Sending the same one again with
// the old 'learner-1' is refused, yet a login proves that it is in place, so it counts as done. A
// different one with 'learner-1' is a real mistake, while with the new password as the current one
// it goes through.
test.each([
  ['the same one is found', 0, PASSWORD, 'learner-1', [['event', 'hide-change-password-dialog']]],
  [
    'the same one is found where former ones are refused',
    3,
    PASSWORD,
    'learner-1',
    [['event', 'hide-change-password-dialog']],
  ],
  ['another one is none that was sent', 0, 'e+f&g=h%1', 'learner-1', INCORRECT],
  ['another one takes its place', 0, 'e+f&g=h%1', PASSWORD, [['event', 'hide-change-password-dialog']]],
])('after a password that may have arrived %s', async (_, limit, password, existing, outcome) => {
  limitReuse(limit);
  await platform.addFault({ method: 'PUT', path: CHANGE, drop: 'after' });
  // After the one change that arrives without an answer, enough others never arrive for the
  // repeats to fail and the outcome to stay open.
  await platform.addFault({ method: 'PUT', path: CHANGE, drop: 'before', times: PAUSES.length });
  await change(PASSWORD);
  // splice empties the list as it reads it, so the next check sees the second attempt alone.
  expect(seen.splice(0)).toEqual([MAY_HAVE_WORKED]);
  await change(password, existing);
  expect(seen).toEqual(outcome);
});

test('a picture that the platform does not take leaves the former one', async () => {
  await run(pick('note.txt'));
  // The profile had no picture before, so it must still have none, and the single note shows that
  // the failure is told once.
  expect([seen, profile().img]).toEqual([[WENT_WRONG], undefined]);
});

test('whoever asks for the deletion of the account is signed out, and the company hears of it', async () => {
  await platform.addFault({ method: 'POST', path: '/mw/users/privacy_policy/request-data-deletion', status: 500 });
  await run(requestAccountDeletion());
  expect(seen).toEqual([WENT_WRONG]);

  await run(requestAccountDeletion());
  expect(seen.slice(1)).toEqual([['success', 'Your account deletion request has been sent']]);
  expect(await platform.mails()).toMatchObject([{ to: 'privacy@acme.example', company: 'acme' }]);
  // The single entry belongs to the second request; the one that failed with 500 must not sign the
  // user out.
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
  // The flags are undefined and not false, because the check for a connection comes before they
  // would first be raised.
  const names = [FLAGS.UPDATE_USER_LOADING, FLAGS.UPDATE_PASSWORD_LOADING, getFlag('LOADING_REQUEST_ACCOUNT_DELETION')];
  expect(names.map((name) => flags[name])).toEqual([undefined, undefined, undefined]);
});
