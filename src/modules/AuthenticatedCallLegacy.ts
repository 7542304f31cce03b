import { call, type SagaGenerator } from 'typed-redux-saga';
import { refreshCompanyInfos } from './companyinfos/sharedSagas';
import { type CallArguments, callAsUser, type Operation } from './middleware/callAsUser';

export { apiAttempt } from './middleware/callAsUser';

/**
 * The one road to the middleware for the signed-in user:
 * `yield* call(AuthenticatedCallLegacy<Bookmark[]>, Communicate.sendWithToken, ['GET', '/bookmarks'])`.
 * Tokens, company and their renewal are taken care of. Gives what was answered, null for nothing.
 */
export function* AuthenticatedCallLegacy<Answer = unknown>(
  operation: Operation,
  args: CallArguments,
): SagaGenerator<Answer> {
  yield* call(refreshCompanyInfos);
  return yield* call(callAsUser<Answer>, operation, args);
}
