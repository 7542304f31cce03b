import { t } from '@/i18n/i18n';
import { storeJwtTokens } from '@/modules/authentication/actions';
import {
  baseUrlSelector,
  bearerAuthenticationTokenHeaderSelector,
  companyValueSelector,
  serverCookiesSelector,
} from '@/modules/authentication/selectors/addresses';
import { accessTokenSelector, jwtTokenSelector } from '@/modules/authentication/selectors/session';
import type { JwtTokens } from '@/modules/authentication/types';
import { followCall } from '@/modules/connection/doubtNetwork';
import { noteGivenUp } from '@/modules/middleware/answers';
import { refreshTokens } from '@/modules/middleware/refreshTokens';
import { getExistingStore, getState } from '@/modules/middleware/request';
import { forSession, type Session } from '@/modules/middleware/session';
import { type FetchOptions, fetchWithTimeout, readAnswer } from '@/platform/http';
import { ToastsService } from '@/services/toasts/ToastsService';
import { prepareUrl } from '@/utils/addresses';
import { createTimeout } from '@/utils/createTimeout';
import type { ApiCallOptions, RequestOptions } from './types';

const INVALID_CREDENTIALS = 'Invalid credentials';

/** Milliseconds between a new login and the repetition of the refused call. */
const SETTLING_TIME = 10;

export type Login = { data: JwtTokens; status: 200 } | { error: string; status: number };

function failWhenOver(session: Session): void {
  if (session.isOver()) throw new Error(INVALID_CREDENTIALS);
}

/** Nothing is sent for a session that is over, and nothing arrives that it has asked for. */
async function exchange(session: Session, url: string, options: FetchOptions) {
  failWhenOver(session);
  // Otherwise devices put the cookies that they have stored in the place of ours.
  const response = await fetchWithTimeout(url, { ...options, credentials: 'omit' });
  const text = await readAnswer(response.text());
  failWhenOver(session);
  return { status: response.status, isSuccess: response.ok, text };
}

function askForTokens(session: Session) {
  const state = getState();
  return exchange(session, `${baseUrlSelector(state)}/login`, {
    method: 'POST',
    headers: {
      Accept: 'application/json',
      Authorization: bearerAuthenticationTokenHeaderSelector(state),
      Cookie: serverCookiesSelector(state),
      // No script in a browser can send a cookie of its own.
      'X-Subdomain': companyValueSelector(state),
    },
  });
}

/** Where the middleware's token has run out, it is renewed first. */
async function askWithValidToken(session: Session) {
  const presented = accessTokenSelector(getState());
  const answer = await askForTokens(session);
  if (answer.status !== 401) return answer;
  if (presented === accessTokenSelector(getState())) await refreshTokens();
  return askForTokens(session);
}

/** What a successful answer says. Anything else is a page in its place, as portals of trains and hotels send it. */
async function parse(text: string, isJson = true) {
  if (isJson) return JSON.parse(text);
  if (text.trimStart().startsWith('<')) throw new Error('A page has answered');
  return text;
}

/** Tells whether the platform has refused the call, or a gateway in front of it has given up. */
async function toHttpError({ status, text }: { status: number; text: string }): Promise<Error> {
  const isJson = await parse(text).then(
    () => true,
    () => false,
  );
  return noteGivenUp(Object.assign(new Error(text), { status, isJson }), status, isJson);
}

async function fetchTokens(session: Session): Promise<Login> {
  const { status, text } = await askWithValidToken(session);
  if (status !== 200) return { error: INVALID_CREDENTIALS, status };
  const data: JwtTokens = await readAnswer(parse(text));
  getExistingStore().dispatch(storeJwtTokens(data));
  return { data, status };
}

/** Fetches tokens of the mobile API for the signed-in user. It never fails, it tells. */
export async function logIn(session: Session): Promise<Login> {
  try {
    return await fetchTokens(session);
  } catch (error) {
    return { error: error instanceof Error ? error.message : 'Unknown error', status: 500 };
  }
}

export async function getNewToken(session: Session): Promise<string | null> {
  const login = await fetchTokens(session);
  if ('error' in login) throw new Error(login.error);
  return login.data.accessToken;
}

function send(
  session: Session,
  { endpoint, method, timeout, params, headers, routeParameters, ...content }: ApiCallOptions,
) {
  const state = getState();
  return exchange(session, prepareUrl(baseUrlSelector(state), endpoint, params, routeParameters), {
    method,
    timeout,
    body: content.shouldParseBody === false ? content.body : JSON.stringify(content.body ?? undefined),
    headers: {
      Accept: 'application/json',
      Authorization: `Bearer ${jwtTokenSelector(state)}`,
      Cookie: `${serverCookiesSelector(state)} `,
      'X-Subdomain': companyValueSelector(state),
      ...headers,
    },
  });
}

/** One request to the mobile API. Where its token is refused, it logs in again and repeats the request once. */
async function request<Answer>(session: Session, options: ApiCallOptions): Promise<Answer> {
  if (!jwtTokenSelector(getState())) await getNewToken(session);

  const { status, isSuccess, text } = await send(session, options);
  if (status === 401) {
    await getNewToken(session);
    if (!options.isRetry) {
      await createTimeout(SETTLING_TIME);
      return request(session, { ...options, isRetry: true });
    }
  }
  if (!isSuccess) throw await toHttpError({ status, text });
  return readAnswer(parse(text, options.shouldParseJson));
}

/** For code outside the workflows. Nobody is told that something went wrong for a user who has left. */
export const executeRequest = <Answer = unknown>({ showToast, ...options }: RequestOptions): Promise<Answer> =>
  forSession(async (session) => {
    try {
      // The part of a file is sent as it is.
      const isUpload = options.shouldParseBody === false;
      return await followCall(request<Answer>(session, options), isUpload);
    } catch (error) {
      if (showToast && !session.isOver()) ToastsService.showError(t('something_went_wrong'));
      throw error;
    }
  });
