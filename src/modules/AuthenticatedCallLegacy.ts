import { call, type SagaGenerator } from 'typed-redux-saga';
import { Communicate } from './Communicate';
import { refreshCompanyInfos } from './companyinfos/sharedSagas';
import { type CallArguments, callAsUser, type Operation } from './middleware/callAsUser';
import type { Body } from './middleware/types';

export { apiAttempt } from './middleware/callAsUser';

/**
 * The one road to the middleware for the signed-in user; the short forms below lead to it.
 * Tokens, company and their renewal are taken care of. Gives what was answered, null for nothing.
 */
export function* AuthenticatedCallLegacy<Answer = unknown>(
  operation: Operation,
  args: CallArguments,
): SagaGenerator<Answer> {
  yield* call(refreshCompanyInfos);
  return yield* call(callAsUser<Answer>, operation, args);
}

/** `yield* getFromMiddleware<Bookmark[]>('/bookmarks')` */
export const getFromMiddleware = <Answer = unknown>(path: string) =>
  call(AuthenticatedCallLegacy<Answer>, Communicate.sendWithToken, ['GET', path]);

/** `yield* sendToMiddleware('POST', '/bookmarks', toFormData({ title }))` */
export const sendToMiddleware = <Answer = unknown>(method: 'POST' | 'PUT' | 'DELETE', path: string, body?: Body) =>
  call(AuthenticatedCallLegacy<Answer>, Communicate.sendWithToken, [method, path, body]);
