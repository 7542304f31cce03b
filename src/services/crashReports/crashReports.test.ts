import { legacy_createStore as createStore } from '@reduxjs/toolkit';
import { DeveloperConfig } from '@/config/developerConfig';
import { build, version } from '@/config/version.json';
import { launchRecord } from '@/platform/launch';
import { createTimeout } from '@/utils/createTimeout';
import { preparePlatform } from '../../../server/preparePlatform';
import { CrashReportService } from './CrashReportService';
import { reportFailure } from './reportFailure';

interface Received {
  level: string;
  message?: string;
  exception?: { values: { type: string; value: string }[] };
  breadcrumbs: { category: string; message: string; data?: object }[];
}

const page = new EventTarget();
const failInPage = (error: unknown) => page.dispatchEvent(Object.assign(new Event('error'), { error }));
const rejectInPage = (reason: unknown) =>
  page.dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason }));

const { platform, control } = preparePlatform();

async function readReports(isComplete: (reports: Received[]) => boolean): Promise<Received[]> {
  for (;;) {
    const answer = await fetch(`${platform.url}/control/reports`);
    const { crashes }: { crashes: Received[] } = await answer.json();
    if (isComplete(crashes)) return crashes;
    await createTimeout(10);
  }
}

/** All reports, of which there are at least so many. The message sent last tells that no more are on their way. */
async function receive(least: number): Promise<Received[]> {
  await readReports(({ length }) => length >= least);
  CrashReportService.captureMessage('that is all');
  const reports = await readReports((all) => all.some(({ message }) => message === 'that is all'));
  return reports.filter(({ message }) => message !== 'that is all');
}

const textOf = ({ level, message, exception }: Received) => `${level}: ${message ?? exception?.values[0]?.value}`;

beforeAll(() => {
  jest.spyOn(console, 'log').mockReturnValue();
  Object.assign(globalThis, { addEventListener: page.addEventListener.bind(page) });
  launchRecord.build.PLATFORM_URL = platform.url;
});

test('what happens before the start is reported after it, with the data of the release', async () => {
  CrashReportService.captureConnectionBreadcrumb(false);
  CrashReportService.captureException(new TypeError('the restore failed'));
  CrashReportService.setUserContext(7, 'ada', 'acme', 'learner', { plan: 'pro', accessToken: 'a1' });
  CrashReportService.init();
  CrashReportService.init();

  expect(await receive(1)).toEqual([
    expect.objectContaining({
      environment: 'production',
      release: `com.palvex.learning@${version}`,
      dist: String(build),
      extra: { customer: 'learn.palvex.example', internal_version: version },
      breadcrumbs: [expect.objectContaining({ category: 'connection', level: 'info', message: 'User is offline' })],
      exception: { values: [expect.objectContaining({ type: 'TypeError', value: 'the restore failed' })] },
    }),
  ]);

  CrashReportService.captureMessage('later');
  const user = { id: '7', username: 'ada', subdomain: 'acme', role: 'learner', analyticsData: { plan: 'pro' } };
  expect(await receive(3)).toContainEqual(expect.objectContaining({ message: 'later', user }));
});

test('uncaught errors are reported, notices of the browser and ignored errors are not', async () => {
  failInPage(new Error('x'));
  failInPage(undefined);
  rejectInPage(new Error('y'));
  rejectInPage(new Error('Request timed out'));
  CrashReportService.captureException({ code: 5 });
  CrashReportService.captureException('');
  for (const message of ['Upload ABORTED', '', 42]) CrashReportService.captureMessage(message);

  expect((await receive(3)).map(textOf).sort()).toEqual(['error: y', 'error: {"code":5}', 'fatal: x']);
});

test('a report that is refused or cannot be sent causes no other', async () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  await control.addFault({ method: 'POST', path: '/reports/api/1/envelope/', drop: 'before' });
  await control.addFault({ method: 'POST', path: '/reports/api/1/envelope/', status: 500 });
  CrashReportService.captureMessage('cut off');
  CrashReportService.captureMessage('refused');
  while (warn.mock.calls.length < 2) await createTimeout(10);

  expect(await receive(0)).toEqual([]);
});

test('a report outlines the actions and the state of the store, without a word of what they hold', async () => {
  const loop: Record<string, unknown> = { answer: 5 };
  loop.self = loop;
  const state = {
    authentication: { jwtAccessToken: 'secret', id: 7 },
    people: { 'the secret one': 1, 12: { isKnown: true, name: 'secret' } },
    many: Array(1e6).fill('many'),
  };
  const store = createStore(() => state, CrashReportService.createStoreEnhancer());
  store.dispatch({ type: 'CHANGE_PASSWORD', payload: { old: 'secret', form: { pin: 1234 } } });
  store.dispatch({ type: 'SAVE', payload: { texts: ['secret'], form: { PIN_CODE: 1234, name: null }, loop } });
  CrashReportService.captureMessage('z');

  const [report] = await receive(1);
  expect(report?.breadcrumbs.slice(-2)).toEqual([
    expect.objectContaining({ message: 'CHANGE_PASSWORD' }),
    expect.objectContaining({
      message: 'SAVE',
      data: { payload: { texts: [6], form: { name: null }, loop: expect.objectContaining({ answer: 5 }) } },
    }),
  ]);
  expect(report).toMatchObject({
    contexts: {
      state: { state: { value: { authentication: { id: 7 }, people: { 12: { isKnown: true, name: 6 } } } } },
    },
  });
  const text = JSON.stringify(report);
  expect(text).not.toMatch(/secret|1234/);
  expect(text.length).toBeLessThan(10_000);
});

test('the trail tells of failures that were no reports, without the secrets of their addresses', async () => {
  reportFailure('The login has failed:', new Error('(sendWithToken) https://acme.example/users/isTwoAuthValid/483920'));
  CrashReportService.captureMessage('w');

  const [report] = await receive(1);
  const message = 'The login has failed: (sendWithToken) https://acme.example/users/isTwoAuthValid/[removed]';
  expect(report?.breadcrumbs).toContainEqual(expect.objectContaining({ category: 'general', message }));
});

test('a report tells why the tokens were not renewed', async () => {
  const messages = ['Could not refresh token: No biometrics available', 'Refused token: a1b2 and password=c3'];
  for (const message of messages) CrashReportService.captureMessage(message);
  const reports = await receive(2);
  expect(reports.map(({ message }) => message)).toEqual([
    messages[0],
    'Refused token: [removed] and password=[removed]',
  ]);
});

test('the trail names the routes', async () => {
  let name = 'Home';
  let onState = () => {};
  const container = {
    getCurrentRoute: () => ({ name }),
    addListener: (_: 'state', listener: () => void) => {
      onState = listener;
      return () => undefined;
    },
  };
  CrashReportService.navigationIntegration.registerNavigationContainer({ current: container });
  name = 'Profile';
  onState();
  onState();
  CrashReportService.captureMessage('lost');

  const [report] = await receive(1);
  const steps = report?.breadcrumbs.filter(({ category }) => category === 'navigation');
  expect(steps).toEqual([expect.objectContaining({ data: { from: 'Home', to: 'Profile' } })]);
});

test('switched off, nothing is captured and spans still run their work', async () => {
  DeveloperConfig.DISABLE_SERVICE_SENTRY = true;
  CrashReportService.captureMessage('m');
  failInPage(new Error('e'));
  expect(CrashReportService.createStoreEnhancer()).toBeUndefined();
  expect(CrashReportService.startSpan({ name: 'work' }, () => 5)).toBe(5);
  DeveloperConfig.DISABLE_SERVICE_SENTRY = false;

  expect(await receive(0)).toEqual([]);
});
