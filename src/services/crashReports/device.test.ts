/*
 * Hands sample data to the beforeBreadcrumb hook that CrashReportService gives to the client at
 * init, and compares what is left of it.
 */
import type { ReactNativeOptions } from '@sentry/react-native';
import { CrashReportService } from './CrashReportService';

const mockInit = jest.fn((_: ReactNativeOptions) => undefined);
jest.mock('@sentry/react-native', () => ({
  // mockInit is read only when init is called: jest lifts this mock above the constant, which has
  // no value yet while the imports run.
  init: (options: ReactNativeOptions) => mockInit(options),
  reactNavigationIntegration: () => ({}),
  reactNativeTracingIntegration: () => ({}),
  setExtra: () => undefined,
}));
jest.mock('@/platform/crashReports', () => jest.requireActual('@/platform/crashReports/index.ts'));

test.each([
  [{ logger: 'console', arguments: ['Not shown:', { body: 'Come at nine' }] }, { logger: 'console' }],
  [
    { url: 'https://acme.example/files/k3y/film.mp4', status_code: 404 },
    { url: '[removed].mp4', status: 404 },
  ],
])('what devices add to the trail by themselves: %j', (data, told) => {
  CrashReportService.init();
  const [options] = mockInit.mock.lastCall ?? [];
  expect(options?.beforeBreadcrumb?.({ data })?.data).toEqual(told);
});
