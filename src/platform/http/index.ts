import { getSetting } from '@/config/buildSettings';
import { device } from '@/platform/device';

export const DEFAULT_TIMEOUT = 30000;

export const ResponseErrorType = { RequestTimedOut: 'Request timed out' };

export interface FetchOptions extends Omit<RequestInit, 'headers'> {
  headers?: Record<string, string>;
  /** Milliseconds until the call fails. Reading the answer's body is not limited. */
  timeout?: number;
}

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

async function send(url: string, { headers, ...options }: FetchOptions): Promise<Response> {
  // `Headers` compares names in any case: a caller's "referer" cannot travel beside ours.
  const merged = new Headers(headers);
  for (const [name, value] of Object.entries(await getMandatoryTarvionHeaders())) merged.set(name, value);
  // As browsers do. Without a type some devices would send a text as a form.
  if (typeof options.body === 'string' && !merged.has('Content-Type')) {
    merged.set('Content-Type', 'text/plain;charset=UTF-8');
  }
  return globalThis.fetch(url, { ...options, headers: merged });
}

/** Every request of the app goes through here. It resolves whatever status the server answers. */
export async function fetchWithTimeout(url: string, { timeout, ...options }: FetchOptions = {}): Promise<Response> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeLimit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(ResponseErrorType.RequestTimedOut)), timeout || DEFAULT_TIMEOUT);
  });
  try {
    return await Promise.race([send(url, options), timeLimit]);
  } finally {
    clearTimeout(timer);
  }
}

export { fetchWithTimeout as fetch };
