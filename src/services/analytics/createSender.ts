import { fetchWithTimeout } from '@/platform/http';
import { visibility } from '@/platform/visibility';
import { type Limits, withoutSecrets } from '@/services/crashReports/secrets';
import { getErrorMessage } from '@/utils/errors';
import type { EventOptions, EventProperties } from './types';

/** In milliseconds. The answer's limit is the lower one: a service that never answers has one call at a time. */
const LONGEST_WAIT = 10_000;
const LONGEST_ANSWER = 8000;

/** While nothing can be sent, the oldest go first. */
const MOST_WAITING = 500;
/** So much a browser goes on sending for a page that is gone. */
const MOST_BYTES_AFTER_PAGE = 60_000;

const LIMITS: Limits = { depth: 5, entries: 50, values: 200, length: 500 };

interface Sender {
  /** Whose events the following ones are. */
  setUser(user: object | undefined): void;
  log(name: string, properties?: EventProperties, options?: EventOptions): void;
  /** Sends at once what waits. */
  send(): Promise<void>;
  /** Forgets what waits. */
  drop(): void;
}

async function post(url: string, body: string): Promise<void> {
  const keepalive = body.length <= MOST_BYTES_AFTER_PAGE;
  const { status } = await fetchWithTimeout(url, { method: 'POST', body, keepalive, timeout: LONGEST_ANSWER });
  if (status >= 400) console.warn('Events were refused:', status);
}

/** Collects what happens, and posts it in batches. */
export function createSender(readTarget: () => { url: string; key: string }): Sender {
  let waiting: unknown[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let user: object | undefined;

  async function send(): Promise<void> {
    clearTimeout(timer);
    timer = undefined;
    const list = waiting;
    const records = list.splice(0);
    if (records.length === 0) return;

    const { url, key } = readTarget();
    try {
      await post(url, JSON.stringify({ key, records }));
    } catch (error) {
      console.warn('Events could not be sent:', getErrorMessage(error));
      // They go with the next ones, unless all were dropped meanwhile: then nobody sends this list.
      list.unshift(...records);
    }
  }

  // The system may end the app before the time is up.
  visibility.onHidden(() => void send());

  return {
    setUser: (next) => {
      user = next;
    },
    log: (name, properties, { isAnonymous = false } = {}) => {
      const time = new Date().toISOString();
      waiting.push(withoutSecrets({ name, properties, user: isAnonymous ? undefined : user, time }, LIMITS));
      waiting.splice(0, waiting.length - MOST_WAITING);
      timer ??= setTimeout(send, LONGEST_WAIT);
    },
    send,
    drop: () => {
      waiting = [];
    },
  };
}
