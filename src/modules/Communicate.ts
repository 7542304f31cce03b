import { serverSelector } from '@/modules/authentication/selectors/session';
import type { LegacyTokens } from '@/modules/authentication/types';
import { readAnswer } from '@/platform/http';
import { toFormData } from '@/utils/formData';
import { errorOf, failOnTrouble, isGrant, readHttpError } from './middleware/answers';
import { canConnect, canConnectWithTokens } from './middleware/planCheck';
import { getState, prepareEnvironment, send, UNCACHED } from './middleware/request';
import type { Body, Grant, GrantAnswer, LegacyResponse } from './middleware/types';

/** For what the app asks before there is a user. Fails with the error that the answer names. */
async function sendWithoutToken<Answer = unknown>(
  method: string,
  path: string,
  body?: Body,
  subdomain?: string | null,
  server?: string,
): Promise<Answer> {
  const request = { method, path, body, subdomain, type: 'multipart/form-data', headers: UNCACHED };
  const response = await send(prepareEnvironment(server), request);
  const answer: Answer = await readAnswer(response.json());
  const error = errorOf(answer);
  if (response.status !== 200 || error) throw error;
  return answer;
}

/** Workflows go through `AuthenticatedCallLegacy`, which knows the tokens and renews them. */
async function sendWithToken<Answer = unknown>(
  method: string,
  path: string,
  body: Body,
  { accessToken }: Pick<LegacyTokens, 'accessToken'>,
  subdomain?: string | null,
  server = serverSelector(getState()),
): Promise<LegacyResponse<Answer>> {
  const target = prepareEnvironment(server);
  const type = method === 'PUT' ? 'application/x-www-form-urlencoded' : undefined;
  const response = await send(target, { method, path, body, accessToken, subdomain, type, headers: UNCACHED });

  const message = response.headers.get('api-message');
  if (message) console.log('Response from api-message', message);
  if (response.status !== 200) throw await readHttpError('sendWithToken', response, target.address + path);

  const answer = await readAnswer(response.text().then((text) => (text ? JSON.parse(text) : null)));
  return { response: answer, code: response.status };
}

const requestGrant = (fields: object, subdomain?: string | null, server?: string): Promise<Response> =>
  send(prepareEnvironment(server), { method: 'POST', path: '/oauth/token', body: toFormData(fields), subdomain });

/** Fails when the server gave no answer. `keep` gets the new tokens before the plan is checked: the old ones are spent. */
async function refreshToken(
  token: string | null,
  subdomain?: string | null,
  keep?: (grant: Grant) => void,
): Promise<GrantAnswer> {
  const server = serverSelector(getState());
  const response = await requestGrant({ grant_type: 'refresh_token', refresh_token: token }, subdomain, server);
  failOnTrouble('refreshToken', response);
  const answer: GrantAnswer = await readAnswer(response.json());
  if (!isGrant(answer)) return answer;
  keep?.(answer);
  return canConnect(answer, server, subdomain);
}

async function getAuthenticationToken(
  username?: string | null,
  password?: string | null,
  subdomain?: string | null,
  server?: string,
): Promise<GrantAnswer> {
  const fields = { grant_type: 'password', username: username?.trim() ?? '', password: password?.trim() ?? '' };
  const answer: GrantAnswer = await (await requestGrant(fields, subdomain, server)).json();
  return isGrant(answer) ? canConnect(answer, server, subdomain) : answer;
}

async function getTwoAuthToken(
  username: string,
  password: string,
  code: string,
  subdomain?: string | null,
  server?: string,
): Promise<GrantAnswer> {
  const response = await requestGrant({ grant_type: 'password', username, password }, subdomain, server);
  const answer: GrantAnswer = await response.json();
  if (!isGrant(answer)) return answer;

  const path = `/users/isTwoAuthValid/${encodeURIComponent(code)}`;
  const check = await sendWithToken('GET', path, null, { accessToken: answer.access_token }, subdomain, server);
  return check.response === 'ok' ? canConnect(answer, server, subdomain) : 'invalid_code';
}

/** The client of the middleware. Its functions are handed around by themselves: none may use `this`. */
export const Communicate = {
  sendWithoutToken,
  sendWithToken,
  refreshToken,
  getAuthenticationToken,
  getTwoAuthToken,
  canConnect,
  canConnectWithTokens,
  prepareEnvironment,
};
