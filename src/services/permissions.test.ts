import { Alert } from 'react-native';
import { device } from '@/platform/device';
import { permissions } from '@/platform/permissions';
import type { Permission, PermissionStatus } from '@/platform/permissions/types';
import { AnalyticsService } from './AnalyticsService';
import { CrashReportService } from './crashReports/CrashReportService';
import {
  checkNotificationsIsAllowed,
  displayPermissionDenied,
  requestBiometricsPermission,
  requestCalendarPermission,
  requestCameraPermission,
  requestImageLibraryPermission,
  requestRecordVideoPermission,
} from './permissions';
import { ToastsService } from './toasts/ToastsService';

type States = Partial<Record<Permission, PermissionStatus>>;

const check = jest.spyOn(permissions, 'check');
const request = jest.spyOn(permissions, 'request');
const logEvent = jest.spyOn(AnalyticsService, 'logEvent').mockReturnValue();
const alert = jest.spyOn(Alert, 'alert').mockReturnValue();

const set = (states: States, answers: States = {}) => {
  check.mockImplementation(async (permission) => states[permission] ?? 'unavailable');
  request.mockImplementation(async (permission) => answers[permission] ?? 'unavailable');
};
const asked = () => request.mock.calls.flat();

afterEach(() => jest.clearAllMocks());

test.each<[string, () => Promise<boolean>, States, States, Permission[], boolean]>([
  ['a granted one', requestCameraPermission, { camera: 'granted' }, {}, [], true],
  ['one that is missing', requestCameraPermission, {}, {}, [], true],
  ['the first blocked', requestRecordVideoPermission, { camera: 'blocked', microphone: 'denied' }, {}, [], false],
  [
    'the second blocked',
    requestRecordVideoPermission,
    { camera: 'denied', microphone: 'blocked' },
    { camera: 'granted' },
    ['camera'],
    false,
  ],
  [
    'the first refused, the second allowed',
    requestRecordVideoPermission,
    { camera: 'denied', microphone: 'denied' },
    { camera: 'denied', microphone: 'granted' },
    ['camera', 'microphone'],
    false,
  ],
  [
    'only writing not yet asked',
    requestCalendarPermission,
    { readCalendar: 'granted', writeCalendar: 'denied' },
    { writeCalendar: 'granted' },
    ['writeCalendar'],
    true,
  ],
  [
    'a part granted, where all is needed',
    requestCameraPermission,
    { camera: 'denied' },
    { camera: 'limited' },
    ['camera'],
    false,
  ],
  ['none', requestBiometricsPermission, {}, {}, [], true],
])('%s', async (_, ask, states, answers, questions, isAllowed) => {
  set(states, answers);
  expect(await ask()).toBe(isAllowed);
  expect(asked()).toEqual(questions);
  expect(logEvent.mock.calls).toEqual(
    questions.map((permission) => ['PermissionRequested', { permission, status: answers[permission] }]),
  );
});

test('an event tells where the question came up', async () => {
  set({ camera: 'denied' }, { camera: 'granted' });
  await requestCameraPermission({ location: 'login_qrcode_button' });
  expect(logEvent).toHaveBeenCalledWith('PermissionRequested', {
    permission: 'camera',
    status: 'granted',
    location: 'login_qrcode_button',
  });
});

test.each([
  ['13', 0],
  ['12.1', 1],
  ['13.0.1', 1],
  ['', 1],
])('release "%s" of the system is asked %i times about pictures', async (release, times) => {
  jest.spyOn(device, 'getRelease').mockReturnValue(release);
  set({ readStorage: 'denied' }, { readStorage: 'limited' });
  expect(await requestImageLibraryPermission()).toBe(true);
  expect(check).toHaveBeenCalledTimes(times);
});

test('a failure of the system is a no, and the user hears of it', async () => {
  const report = jest.spyOn(CrashReportService, 'captureMessage').mockReturnValue();
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  check.mockRejectedValue(new Error('gone'));
  expect(await requestCalendarPermission()).toBe(false);
  expect(report).toHaveBeenCalledWith('Error requesting permission readCalendar,writeCalendar: gone)');
  expect(showError).toHaveBeenCalledWith('Something went wrong, please try again later');
});

test('a refusal is explained, and leads to the settings where there are some', async () => {
  jest.spyOn(permissions, 'checkNotifications').mockResolvedValue('blocked');
  expect(await checkNotificationsIsAllowed(true)).toBe(false);
  expect(alert).not.toHaveBeenCalled();
  expect(await checkNotificationsIsAllowed()).toBe(false);
  permissions.openSettings = async () => undefined;
  displayPermissionDenied('Not allowed');

  const shown = alert.mock.calls.map(([title, text, buttons]) => [title, text, buttons?.map((button) => button.text)]);
  expect(shown).toEqual([
    ['Oops', 'App notifications has been denied. You can allow it on your app settings.', ['Ok']],
    ['Oops', 'Not allowed', ['Ok', 'Open settings']],
  ]);
});
