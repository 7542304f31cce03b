import { call, type SagaGenerator, select } from 'typed-redux-saga';
import { jwtTokenSelector } from '@/modules/authentication/selectors/session';
import { getErrorMessage } from '@/utils/errors';
import { forSession } from './middleware/session';
import { withinSession } from './middleware/withinSession';
import { executeRequest, getNewToken, type Login, logIn } from './mobileApi/request';
import type { ApiCallOptions } from './mobileApi/types';

export { Endpoints } from './mobileApi/constants';
export type { ApiCallOptions } from './mobileApi/types';
export { executeRequest };

/** The workflows' road to the mobile API: `yield* call(apiCall<Recipient[]>, { endpoint: '/users/recipients' })`. */
export function* apiCall<Answer = unknown>(options: ApiCallOptions): SagaGenerator<Answer> {
  try {
    return yield* withinSession(call(executeRequest<Answer>, options));
  } catch (error) {
    console.log(`[api-mobile][error][${options.endpoint}] ${getErrorMessage(error)}`);
    throw error;
  }
}

/** Logs in to the mobile API anew. Gives the new tokens or an error, and never fails. */
export function* authenticate(): SagaGenerator<Login> {
  return yield* withinSession(call(forSession<Login>, logIn));
}

/** The mobile API's access token, for addresses that carry it. */
export function* getAuthorizationToken(): SagaGenerator<string | null> {
  const token = yield* select(jwtTokenSelector);
  return token ?? (yield* withinSession(call(forSession<string | null>, getNewToken)));
}
