import type { StoreEnhancer } from '@reduxjs/toolkit';
import { getSetting } from '@/config/buildSettings';
import { buildValues } from '@/config/buildValues';
import { DeveloperConfig } from '@/config/developerConfig';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { crashReports } from '@/platform/crashReports';
import { IDLE_SPAN } from '@/platform/crashReports/idleSpan';
import type { Breadcrumb, Report, Span, SpanOptions } from '@/platform/crashReports/types';
import { getErrorMessage } from '@/utils/errors';
import { IGNORED_ERRORS, isIgnored } from './ignoredErrors';
import { removeSecrets } from './secrets';
import { addRecords, createRecorder } from './storeRecorder';

let hasStarted = false;
/** The client knows nothing before its start, and the restore of the saved state is over by then. */
let waiting: (() => void)[] = [];

function onceStarted(task: () => void): void {
  if (hasStarted) task();
  else waiting.push(task);
}

const isSwitchedOff = () => DeveloperConfig.DISABLE_SERVICE_SENTRY;

const textsOf = ({ message, exception }: Report): string[] => [
  message ?? '',
  ...(exception?.values ?? []).map(({ type, value }) => `${type}: ${value}`),
];

/** Every report passes here, those of errors that nobody caught as well. */
function prepare<Leaving extends Report>(report: Leaving): Leaving | null {
  if (isSwitchedOff() || textsOf(report).some(isIgnored)) return null;
  return addRecords(removeSecrets(report));
}

function isWorthReporting(text: string): boolean {
  if (!text) console.log('[crash reports] Nothing to report: there is no text');
  else if (isIgnored(text)) console.log('[crash reports] Ignored:', text);
  else return true;
  return false;
}

function init(): void {
  if (hasStarted) return;
  hasStarted = true;

  const environment = getSetting('environment') === 'store' ? 'production' : getSetting('environment');
  const isProduction = environment === 'production';
  crashReports.start({
    url: buildValues.crashReportsUrl,
    environment,
    release: `${getSetting('bundle')}@${getSetting('displayVersion')}`,
    dist: String(getSetting('dist')),
    tracesSampleRate: isProduction ? 0.01 : 0.5,
    profilesSampleRate: isProduction ? 0.1 : 1,
    ignoredErrors: IGNORED_ERRORS,
    unrecordedAddresses: [buildValues.publicAddressUrl, buildValues.productEventsUrl, buildValues.guidanceEventsUrl],
    prepare,
    removeSecrets,
  });
  const { whiteLabel, subdomain } = WhiteLabelConfig.app;
  crashReports.setExtra('customer', whiteLabel ? subdomain : 'tarvion');
  crashReports.setExtra('internal_version', getSetting('intervalVersion'));

  for (const task of waiting) task();
  waiting = [];
}

function addBreadcrumb(breadcrumb: Breadcrumb): void {
  const timestamp = Date.now() / 1000;
  onceStarted(() => crashReports.addBreadcrumb({ level: 'info', timestamp, ...breadcrumb }));
}

/** The one way to the crash-report service. Apart from `testScriptException` nothing here throws. */
export const CrashReportService = {
  init,
  hasStarted: (): boolean => hasStarted,
  wrap: crashReports.wrap,
  navigationIntegration: crashReports.navigationIntegration,

  captureConnectionBreadcrumb: (isOnline: boolean): void =>
    addBreadcrumb({ category: 'connection', message: isOnline ? 'User is online' : 'User is offline' }),
  captureAuthenticationBreadcrumb: (message: string): void => addBreadcrumb({ category: 'authentication', message }),
  captureGeneralBreadcrumb: (message: string): void => addBreadcrumb({ category: 'general', message }),
  captureActionBreadcrumb: (message: string, data: Record<string, unknown>): void =>
    addBreadcrumb({ category: 'action', message, data }),

  setUserContext(id: number | string, username: string, subdomain: string, role: string, analyticsData: unknown): void {
    // Devices hand the user to the system's side, whose own reports pass no filter of ours.
    const user = removeSecrets({ id: String(id), username, subdomain, role, analyticsData });
    onceStarted(() => crashReports.setUser(user));
  },
  resetUserContext: (): void => onceStarted(() => crashReports.setUser(null)),

  captureMessage(message: unknown): void {
    const text = typeof message === 'string' ? message : '';
    if (isSwitchedOff() || !isWorthReporting(text)) return;
    console.log('[crash reports] Message:', text);
    onceStarted(() => crashReports.captureMessage(text, 'warning'));
  },
  captureException(error: unknown): void {
    if (isSwitchedOff() || !isWorthReporting(getErrorMessage(error))) return;
    onceStarted(() => crashReports.captureException(error));
  },

  hasCrashedLastTime: crashReports.hasCrashedLastTime,

  testNativeException: crashReports.crashNatively,
  testScriptException(): never {
    throw new Error('Test of the crash reports: a script error');
  },

  createStoreEnhancer: (): StoreEnhancer | undefined =>
    isSwitchedOff() ? undefined : createRecorder((breadcrumb) => hasStarted && crashReports.addBreadcrumb(breadcrumb)),
  startInactiveSpan: (options: SpanOptions): Span =>
    isSwitchedOff() ? IDLE_SPAN : crashReports.startInactiveSpan(options),
  startSpan: <Result>(options: SpanOptions, callback: (span?: Span) => Result): Result =>
    isSwitchedOff() ? callback() : crashReports.startSpan(options, callback),
};
