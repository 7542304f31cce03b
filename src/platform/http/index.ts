import { getSetting } from '@/config/buildSettings';
import { device } from '@/platform/device';
import { isObject } from '@/utils/records';

export const DEFAULT_TIMEOUT = 30000;

export const ResponseErrorType = { RequestTimedOut: 'Request timed out' };

export interface FetchOptions extends Omit<RequestInit, 'headers' | 'signal'> {
  headers?: Record<string, string>;
  /** Milliseconds until the call fails. Reading the answer's body is not limited. */
  timeout?: number;
  /** For other sites, which would refuse a browser that sends them. */
  withoutOwnHeaders?: boolean;
}

const unanswered = new WeakSet<object>();

/** Remembers that a failure says nothing about the call: nobody knows what the platform makes of it. */
export function noteUnanswered<Failure>(failure: Failure): Failure {
  if (isObject(failure)) unanswered.add(failure);
  return failure;
}

/** Whether a call has failed for want of an answer. After a renewal of the tokens the reason lies in the cause. */
export const isUnanswered = (failure: unknown): boolean =>
  isObject(failure) && (unanswered.has(failure) || ('cause' in failure && isUnanswered(failure.cause)));

const GATEWAY_TIMEOUT = 504;

/** Whether somebody has only given up waiting for the answer: the platform may still be at the call, and do it later. */
export const isGivenUp = (failure: unknown): boolean =>
  isObject(failure) &&
  (('message' in failure && failure.message === ResponseErrorType.RequestTimedOut) ||
    ('status' in failure && failure.status === GATEWAY_TIMEOUT) ||
    ('cause' in failure && isGivenUp(failure.cause)));

/** The content of an answer. One that breaks off, or holds something else, comes from a line or page in between. */
export const readAnswer = <Content>(reading: Promise<Content>): Promise<Content> =>
  reading.catch((failure) => {
    throw noteUnanswered(failure);
  });

export async function getMandatoryTarvionHeaders(): Promise<Record<string, string>> {
  const kind = device.isTablet() ? 'tablet' : 'mobile';
  return {
    'User-Agent': await device.getUserAgent(),
    Referer: 'mobile',
    Device: kind,
    'client-platform-version': device.getSystemVersion(),
    'client-app-version': getSetting('displayVersion'),
    'client-app-id': getSetting('bundle'),
    'client-device-platform': 'android',
    'client-device': kind,
    'client-referer': 'mobile',
    'X-Client-Referer': 'mobile',
    'X-Client-Device': kind,
  };
}

async function send(
  url: string,
  { headers, withoutOwnHeaders = false, ...options }: FetchOptions & Pick<RequestInit, 'signal'>,
): Promise<Response> {
  // `Headers` compares names in any case: a caller's "referer" cannot travel beside ours.
  const merged = new Headers(headers);
  const own = withoutOwnHeaders ? {} : await getMandatoryTarvionHeaders();
  for (const [name, value] of Object.entries(own)) merged.set(name, value);
  // Browsers send theirs by themselves. Some would first ask the platform whether the app may.
  if (merged.get('User-Agent') === globalThis.navigator?.userAgent) merged.delete('User-Agent');
  // As browsers do. Without a type some devices would send a text as a form.
  if (typeof options.body === 'string' && !merged.has('Content-Type')) {
    merged.set('Content-Type', 'text/plain;charset=UTF-8');
  }
  return globalThis.fetch(url, { ...options, headers: merged });
}

/** Every request of the app goes through here. It resolves whatever status the server answers. */
export async function fetchWithTimeout(url: string, { timeout, ...options }: FetchOptions = {}): Promise<Response> {
  const limit = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeLimit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new Error(ResponseErrorType.RequestTimedOut));
      // The call must not arrive after somebody has looked whether it has.
      limit.abort();
    }, timeout || DEFAULT_TIMEOUT);
  });
  try {
    return await Promise.race([send(url, { ...options, signal: limit.signal }), timeLimit]);
  } catch (failure) {
    throw noteUnanswered(failure);
  } finally {
    clearTimeout(timer);
  }
}

export { fetchWithTimeout as fetch };
