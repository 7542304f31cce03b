/*
 * Follows the biometric token from the offer to the kept credentials and their removal, with an
 * object in memory as the device and a test platform that answers the requests.
 * `activateBiometrics` only sets the work going: it dispatches an action, and the sagas fetch and
 * keep the token. The tests therefore wait for a flag, a request count or a short pause before
 * they compare storage marks, toasts and kept credentials.
 */
import { Alert } from 'react-native';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import type { Biometrics, BiometryType, Credentials } from '@/platform/biometrics/types';
import { AppStorage } from '@/services/AppStorage';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { clearStore, logOut, storeFrontUrl } from './actions';
import { activateBiometrics, verifyPermissionsForFaceIdWasRequested } from './biometrics';
import { authenticationSagas } from './sagas';

/** A device that recognises its owner. */
const mockDevice = {
  type: 'Fingerprint' as BiometryType | null,
  kept: new Map<string, Credentials>(),
  /** How often it had to ask. */
  prompts: 0,
  // Runs within `write` before anything is kept, so a test can let the device refuse by rejecting,
  // or keep it waiting.
  answer: async () => {},
};

// Jest moves this call above the imports, and lets the factory use outside variables only if their
// names start with "mock". `mockDevice` is read inside the methods, not while the factory runs, so
// it has its value by then and changes made by a test take effect.
jest.mock('@/platform/biometrics', () => {
  const biometrics: Biometrics = {
    getType: async () => mockDevice.type,
    openSettings: async () => true,
    guarded: {
      write: async (name, credentials, isOwnerAsked) => {
        if (isOwnerAsked) mockDevice.prompts += 1;
        await mockDevice.answer();
        mockDevice.kept.set(name, credentials);
      },
      read: async (name) => mockDevice.kept.get(name) ?? null,
      remove: async (name) => void mockDevice.kept.delete(name),
    },
  };
  return { biometrics };
});

const GENERATE = '/api-mobile/generate-token-access-biometrics';
const MARKS = ['biometrics_credentials', 'user_has_answered_biometrics', 'last_date_requested_biometrics_token'];

const platform = prepareTestPlatform();
let session: TestSession;
const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
const showSuccess = jest.spyOn(ToastsService, 'showSuccess').mockReturnValue();
const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();

const press = (label: string) =>
  alert.mock.calls
    .at(-1)?.[2]
    ?.find(({ text }) => text === label)
    ?.onPress?.();
const marks = () => Promise.all(MARKS.map((mark) => AppStorage.getItem(mark)));
const requests = async () => (await platform.requests()).filter(({ path }) => path === GENERATE).length;

/** Until the request for a token has ended. */
async function settle(): Promise<void> {
  // A flag that is not set yet counts as running, so this may be called before the saga has begun.
  // After a first round the flag stays false and a second call could return too early, which is
  // why the renewal test waits for its request first.
  const isRunning = () => session.store.getState().flags.BIOMETRICS_TOKEN_DOWNLOADING !== false;
  while (isRunning()) await createTimeout(5);
}

beforeEach(async () => {
  Object.assign(mockDevice, { type: 'Fingerprint', kept: new Map(), prompts: 0, answer: async () => {} });
  session = await startTestSession(authenticationSagas);
  session.store.dispatch(storeFrontUrl(platform.url));
  // Forgets the calls but keeps the replaced behaviour of the spies above, which are set up only
  // once for all tests.
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockReturnValue();
});

test('the offer is made until it is answered; who accepts it keeps a token, which is renewed in silence once a day', async () => {
  await activateBiometrics();
  expect(alert.mock.calls[0]?.[0]).toBe('Do you want to activate fingerprint recognition?');
  press('Activate');
  await settle();
  const today = expect.stringMatching(/^\d{4}-\d\d-\d\d$/);
  expect(await marks()).toEqual(['true', 'true', today]);
  expect(mockDevice.kept.get('acme')).toEqual({ username: 'token_biometrics', password: expect.any(String) });
  expect(showSuccess.mock.calls).toEqual([['Fingerprint recognition is activated']]);

  await activateBiometrics();
  await createTimeout(50);
  expect(await requests()).toBe(1);

  // A date other than today's makes the renewal due; the call before it, on the day of the first
  // token, asked for nothing.
  await AppStorage.storeItem('last_date_requested_biometrics_token', '2024-01-15');
  await activateBiometrics();
  while ((await requests()) < 2) await createTimeout(5);
  await settle();
  expect([alert, showSuccess].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  expect(mockDevice.prompts).toBe(1);
});

test('who declines is asked again only on purpose', async () => {
  await activateBiometrics();
  press('Cancel');
  await createTimeout(20);
  await activateBiometrics();
  expect(alert).toHaveBeenCalledTimes(1);

  // `force` passes over the stored answer and `direct` leaves out the alert, so the count stays at
  // one although a token is fetched.
  await activateBiometrics(true, true);
  await settle();
  expect(alert).toHaveBeenCalledTimes(1);
  expect(mockDevice.kept.size).toBe(1);
});

test('without the leave of the owner nothing is fetched, and the way back from the settings is told', async () => {
  mockDevice.type = 'FaceID';
  await activateBiometrics();
  // Changed between the offer and the press: the device is asked again on "Activate", and without
  // a type the way to the settings is noted instead of a token being requested.
  mockDevice.type = null;
  press('Activate');
  await createTimeout(50);
  expect(await requests()).toBe(0);

  mockDevice.type = 'FaceID';
  await verifyPermissionsForFaceIdWasRequested();
  // The first call has removed the note, so the second one finds nothing to tell and the message
  // appears once.
  await verifyPermissionsForFaceIdWasRequested();
  expect(showSuccess.mock.calls).toEqual([['Facial recognition is activated']]);
});

test('a device without biometry offers nothing', async () => {
  mockDevice.type = null;
  await activateBiometrics(true);
  expect(alert).not.toHaveBeenCalled();
});

// One failure comes before there is a token, the other while it is being kept. Neither leaves a
// mark, not even that the user has answered.
test.each([
  ['the platform gives none', () => platform.addFault({ method: 'GET', path: GENERATE, status: 500 })],
  ['the device refuses it', () => Object.assign(mockDevice, { answer: () => Promise.reject(new Error('Not today')) })],
])('when %s, the user hears that there is no token', async (_, fail) => {
  await fail();
  await activateBiometrics(true, true);
  await settle();
  expect(showError.mock.calls).toEqual([['Fingerprint recognition could not get through']]);
  expect(await marks()).toEqual([null, null, null]);
});

test('a logout removes the token, and the next login renews it', async () => {
  await activateBiometrics(true, true);
  await settle();
  expect(mockDevice.kept.size).toBe(1);
  session.store.dispatch(logOut('settings', 'user logout'));
  await createTimeout(50);
  expect(mockDevice.kept.size).toBe(0);
  // Only the date is gone. As the first mark still says that biometrics are on, the next
  // activation takes the path of the silent renewal, and without a date it is due.
  expect(await marks()).toEqual(['true', 'true', null]);
});

test('a token that is kept only after the end of its session does not stay', async () => {
  // The device waits for its owner.
  mockDevice.answer = () => createTimeout(50);
  const keep = jest.spyOn(mockDevice.kept, 'set');
  await activateBiometrics(true, true);
  while (mockDevice.prompts === 0) await createTimeout(5);
  session.store.dispatch(clearStore());
  // The late write has to happen first; before it the map is empty anyway, and the check below
  // would prove nothing.
  while (keep.mock.calls.length === 0) await createTimeout(5);
  await createTimeout(50);
  expect(mockDevice.kept.size).toBe(0);
});
