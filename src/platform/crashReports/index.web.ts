import { fetchWithTimeout } from '@/platform/http';
import { onUncaughtError } from '@/platform/uncaughtErrors';
import { getErrorMessage } from '@/utils/errors';
import { generateGlobalId } from '@/utils/identifiers';
import { IDLE_SPAN } from './idleSpan';
import { toStackFrames } from './stackFrames';
import type { Breadcrumb, CrashReports, Level, NavigationContainer, ReportUser, StartOptions } from './types';

const MOST_BREADCRUMBS = 100;
/** So much, of all requests together, a browser goes on sending for a page that is gone. */
const MOST_BYTES_AFTER_PAGE = 60_000;

let options: StartOptions | undefined;
let user: ReportUser | undefined;
let container: NavigationContainer | null = null;
let lastException = '';
let bytesOnTheirWay = 0;
const extra: Record<string, unknown> = {};
const breadcrumbs: Breadcrumb[] = [];

const now = () => Date.now() / 1000;

/** "https://key@host/path/7" takes reports at "https://host/path/api/7/envelope/". */
function toEndpoint(projectAddress: string): string {
  const { protocol, host, pathname, username } = new URL(projectAddress);
  const [, path, project] = /^(.*)\/(.+)$/.exec(pathname) ?? [];
  return `${protocol}//${host}${path}/api/${project}/envelope/?sentry_version=7&sentry_key=${username}`;
}

interface Exception {
  type: string;
  value: string;
  stacktrace: { frames: ReturnType<typeof toStackFrames> };
}

function toException(error: unknown): Exception {
  const { name, stack } = error instanceof Error ? error : new Error();
  return { type: name, value: getErrorMessage(error), stacktrace: { frames: toStackFrames(String(stack)) } };
}

async function post(body: Uint8Array<ArrayBuffer>, projectAddress: string): Promise<void> {
  bytesOnTheirWay += body.length;
  try {
    const keepalive = bytesOnTheirWay <= MOST_BYTES_AFTER_PAGE;
    const { status } = await fetchWithTimeout(toEndpoint(projectAddress), { method: 'POST', body, keepalive });
    if (status >= 400) console.warn('The crash report was refused:', status);
  } finally {
    bytesOnTheirWay -= body.length;
  }
}

interface Content {
  level: Level;
  message?: string;
  exception?: { values: (Exception & { mechanism: object })[] };
}

async function send(content: Content): Promise<void> {
  if (!options) return;
  const { url, environment, release, dist, prepare } = options;
  try {
    const report = prepare({
      event_id: generateGlobalId(),
      timestamp: now(),
      platform: 'javascript',
      environment,
      release,
      dist,
      user,
      extra,
      breadcrumbs,
      contexts: {},
      request: { url: globalThis.location?.href, headers: { 'User-Agent': navigator.userAgent } },
      ...content,
    });
    if (!report) return;
    const envelope = [{ event_id: report.event_id }, { type: 'event' }, report];
    await post(new TextEncoder().encode(envelope.map((line) => JSON.stringify(line)).join('\n')), url);
  } catch (error) {
    // An error that left this function would be reported in turn.
    console.warn('The crash report was not sent:', getErrorMessage(error));
  }
}

function sendException(error: unknown, level: Level, handled: boolean): void {
  const exception = toException(error);
  // A timer that fails at every turn, and an error that was both caught and thrown on, make one report.
  const fingerprint = JSON.stringify(exception);
  if (fingerprint === lastException) return;
  lastException = fingerprint;
  send({ level, exception: { values: [{ ...exception, mechanism: { type: 'generic', handled } }] } });
}

function addBreadcrumb(breadcrumb: Breadcrumb): void {
  breadcrumbs.push({ timestamp: now(), level: 'info', ...breadcrumb });
  if (breadcrumbs.length > MOST_BREADCRUMBS) breadcrumbs.shift();
}

function recordPress({ target }: Event): void {
  const pressed = target instanceof Element ? target.closest('[data-testid]') : null;
  if (!pressed) return;
  const name = pressed.getAttribute('data-testid');
  addBreadcrumb({ category: 'touch', type: 'user', message: `Touch event within element: ${name}` });
}

export const crashReports: CrashReports = {
  start: (startOptions) => {
    options = startOptions;
    onUncaughtError((error, isFatal) => sendException(error, isFatal ? 'fatal' : 'error', false));
  },
  wrap: (root) => {
    globalThis.document?.addEventListener('click', recordPress, true);
    return root;
  },
  navigationIntegration: {
    registerNavigationContainer: ({ current }) => {
      if (!current || current === container) return;
      container = current;
      let from = current.getCurrentRoute()?.name;
      current.addListener('state', () => {
        const to = current.getCurrentRoute()?.name;
        if (to !== from) addBreadcrumb({ category: 'navigation', type: 'navigation', data: { from, to } });
        from = to;
      });
    },
  },
  addBreadcrumb,
  setUser: (current) => {
    user = current ?? undefined;
  },
  setExtra: (name, value) => {
    extra[name] = value;
  },
  captureMessage: (message, level) => void send({ message, level }),
  captureException: (error) => sendException(error, 'error', true),
  hasCrashedLastTime: async () => false,
  crashNatively: () => console.warn('A browser has no native crash'),
  startInactiveSpan: () => IDLE_SPAN,
  startSpan: (_, callback) => callback(),
};
