import { CrashReportService } from './crashReports/CrashReportService';
import { NotificationsService } from './NotificationsService';

const showNotification = jest.fn(async () => undefined);
const serviceWorker = { getRegistration: async () => ({ showNotification }) };
const show = NotificationsService.createAndDisplayNotification;

beforeEach(() => {
  showNotification.mockClear();
  Object.assign(navigator, { serviceWorker });
  Object.assign(globalThis, { Notification: { permission: 'granted' } });
});

test('a notification carries texts alone, under an id of its own', async () => {
  await show('Title', 'Body', { userId: null, stepId: 5, list: [1, { isDone: true, none: null }] });
  const data = { userId: 'null', stepId: '5', list: ['1', { isDone: 'true', none: null }] };
  const tag = expect.stringMatching(/^[1-9a-f][0-9a-f]{10}$/);
  expect(showNotification.mock.calls).toEqual([['Title', { body: 'Body', data, tag }]]);

  await show('Title', 'Body', {}, 'a');
  expect(showNotification).toHaveBeenLastCalledWith('Title', { body: 'Body', data: {}, tag: 'a' });
});

test('nobody sees one without having allowed it, and a failure is reported', async () => {
  Object.assign(globalThis, { Notification: { permission: 'default' } });
  await show('Title', 'Body');
  expect(showNotification).not.toHaveBeenCalled();

  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  const report = jest.spyOn(CrashReportService, 'captureException').mockReturnValue();
  Object.assign(globalThis, { Notification: { permission: 'granted' } });
  showNotification.mockRejectedValueOnce(new Error('No worker'));
  await show('Title', 'Body', {}, 'a');
  expect(warn).toHaveBeenCalledWith(expect.stringContaining('creating notification'), expect.anything(), 'No worker');
  expect(report).toHaveBeenCalledWith(new Error('No worker'));
});
