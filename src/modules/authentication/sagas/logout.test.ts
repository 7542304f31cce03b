import type { UnknownAction } from '@reduxjs/toolkit';
import { setRTL } from '@/i18n/direction';
import { storeLocale } from '@/modules/locale/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { watchEvery } from '@/modules/workflows/watchers';
import { badge } from '@/platform/badge';
import { biometrics } from '@/platform/biometrics';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { startMemoryFiles } from '@/platform/files/memoryFiles';
import { createTimeout } from '@/utils/createTimeout';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { handleLoginState, logOut } from '../actions';
import { dropWaitingLink, keepLink, takeWaitingLink } from '../launchLink';
import { isUserAuthenticatedSelector } from '../selectors/session';
import { authenticationSagas } from '.';

jest.mock('@/i18n/direction', () => ({ setRTL: jest.fn() }));

jest.mock('@/platform/files/fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost/_device/' }));

jest.mock('@/platform/biometrics', () => ({ biometrics: { guarded: { remove: jest.fn() } } }));

const removeToken = jest.mocked(biometrics.guarded.remove);

prepareTestPlatform();
let session: TestSession;
let listFiles: ReturnType<typeof startMemoryFiles>;
const heard = jest.fn();
const setCount = jest.spyOn(badge, 'setCount');

const isSignedIn = () => isUserAuthenticatedSelector(session.store.getState());

const listen = watchEvery(['push/disabled-push-token', 'CLOSE_SOCKET_IO'], ({ type }: UnknownAction) =>
  heard(type, isSignedIn()),
);

beforeEach(async () => {
  listFiles = startMemoryFiles();
  session = await startTestSession([...authenticationSagas, listen]);
  NavigationService.setCurrentScreen('Settings');
  jest.clearAllMocks();
});
afterEach(async () => {
  // What cleans up after a session goes on for a while.
  while (!isSignedIn() && setCount.mock.calls.length === 0) await createTimeout(5);
});

test('a session leaves nothing, even when a step of the clean-up fails', async () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  removeToken.mockRejectedValueOnce(new Error('The device is locked'));
  for (const folder of ['images', 'videos', 'documents', 'subtitles', 'scorm']) {
    await files.makeFolder(`${FILE_SYSTEM_PATH}${folder}/step`);
    await files.writeText(`${FILE_SYSTEM_PATH}${folder}/step/1`, folder);
  }
  session.store.dispatch(storeLocale('ar-SA'));
  session.store.dispatch(logOut('settings', 'user logout'));
  expect(isSignedIn()).toBe(false);

  while (setCount.mock.calls.length === 0) await createTimeout(5);
  expect(heard.mock.calls).toEqual([
    ['push/disabled-push-token', true],
    ['CLOSE_SOCKET_IO', false],
  ]);
  expect(listFiles()).toEqual([]);
  expect(removeToken).toHaveBeenCalledWith('acme');
  expect(warn).toHaveBeenCalledTimes(1);
  // The next start is laid out for the device's language, and speaks English.
  expect(jest.mocked(setRTL).mock.calls).toEqual([[false, 'en-US']]);
  expect(setCount).toHaveBeenCalledWith(0);
});

test('a clean-up that takes long leaves the next session alone', async () => {
  removeToken.mockReturnValueOnce(createTimeout(150));
  session.store.dispatch(logOut('settings', 'user logout'));
  while (removeToken.mock.calls.length === 0) await createTimeout(5);
  const login = { accessToken: 'a', refreshToken: 'r', subdomain: 'acme', frontUrl: null, method: 'SSO' };
  session.store.dispatch(handleLoginState(login));
  await createTimeout(200);
  expect(isSignedIn()).toBe(true);
  expect(setRTL).not.toHaveBeenCalled();
  expect(setCount).not.toHaveBeenCalled();
});

test.each([
  ['settings', undefined],
  // Whoever was signed out by the platform signs in again.
  ['AuthenticatedCallLegacy', 'https://acme.example/catalog'],
])('a logout by "%s" leaves the next session the link %p', async (referrer, link) => {
  dropWaitingLink();
  keepLink('https://acme.example/catalog');
  session.store.dispatch(logOut(referrer, 'logout'));
  expect((await takeWaitingLink())?.href).toBe(link);
});

test.each([
  ['settings', true],
  ['login', false],
])('at the login page, the referrer "%s" leaves the store as it is: %p', (referrer, isKept) => {
  NavigationService.setCurrentScreen('Login');
  session.store.dispatch(logOut(referrer, 'late'));
  expect(isSignedIn()).toBe(isKept);
});
