import { buildValues } from '@/config/buildValues';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { EnvironmentName } from '@/modules/environment/constants';
import { currentEnvSelector } from '@/modules/environment/selectors';
import { getEnvSettings } from '@/modules/environment/settings';
import { fetchWithTimeout } from '@/platform/http';
import { getStore } from '@/store/current';
import { toBase64 } from '@/utils/base64';
import { createTimeout } from '@/utils/createTimeout';
import type { Body } from './types';

interface Target {
  /** Paths are appended to it. */
  address: string;
  /** Authorizes the app itself, where there is no user. */
  credentials: string;
}

interface Request {
  method: string;
  path: string;
  body?: Body;
  /** Of the user. */
  accessToken?: string | null;
  subdomain?: string | null;
  /** Of the body. */
  type?: string;
  headers?: Record<string, string>;
  /** Milliseconds. */
  timeout?: number;
}

export const UNCACHED = { 'Cache-Control': 'no-cache, no-store, must-revalidate', Pragma: 'no-cache', Expires: '0' };

export function getExistingStore() {
  const store = getStore();
  if (!store) throw new Error('The store does not exist yet');
  return store;
}

export const getState = () => getExistingStore().getState();

/** The middleware of a server family. Only production has one for each. */
export function prepareEnvironment(server: string = WhiteLabelConfig.app.server): Target {
  const current = currentEnvSelector(getState());
  const isProduction = current.ENV === EnvironmentName.production;
  const { MW_URL, APP_NAME } = isProduction ? getEnvSettings(current.ENV, server) : current;
  return { address: MW_URL, credentials: `Basic ${toBase64(`${APP_NAME}:${buildValues.appKey}`)}` };
}

const fetchAnswer = (
  { address, credentials }: Target,
  { method, path, body, accessToken, subdomain, type, headers, timeout }: Request,
): Promise<Response> =>
  fetchWithTimeout(address + path, {
    method,
    timeout,
    // An empty text counts as a body, and no engine sends one with a GET.
    body: method === 'GET' ? undefined : body || undefined,
    headers: {
      Accept: 'application/json',
      Authorization: accessToken ? `Bearer ${accessToken}` : credentials,
      'X-Subdomain': subdomain || 'null',
      // A form brings its own, which tells where its parts begin.
      ...(type && !(body instanceof FormData) && { 'Content-Type': type }),
      ...headers,
    },
  });

const underWay = new Set<Promise<Response>>();

export function send(target: Target, request: Request): Promise<Response> {
  const answer = fetchAnswer(target, request);
  const forget = () => void underWay.delete(answer);
  underWay.add(answer);
  answer.then(forget, forget);
  return answer;
}

/** Milliseconds. The answer to one call can lead to the next. */
const PAUSE = 100;

/** Settles once nobody has called for a moment. */
export async function callsHaveEnded(): Promise<void> {
  do {
    await Promise.allSettled(underWay);
    await createTimeout(PAUSE);
  } while (underWay.size > 0);
}
