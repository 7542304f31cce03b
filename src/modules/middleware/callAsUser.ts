import { call, delay, put, race, type SagaGenerator, select } from 'typed-redux-saga';
import { logOut } from '@/modules/authentication/actions';
import { accessTokenSelector, subdomainSelector, tokensSelector } from '@/modules/authentication/selectors/session';
import { User } from '@/modules/authentication/User';
import type { Communicate } from '@/modules/Communicate';
import { followCall } from '@/modules/connection/doubtNetwork';
import { noteUnanswered } from '@/platform/http';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { getErrorMessage } from '@/utils/errors';
import { isObject } from '@/utils/records';
import { errorOf } from './answers';
import { refreshIsOver, refreshTokens } from './refreshTokens';
import type { Body, LegacyResponse } from './types';
import { endWorkflow, withinSession } from './withinSession';

export type Operation = typeof Communicate.sendWithToken;

/** Method, path and body. A list, since that is what `call` takes brackets for. */
export type CallArguments = Body[];

type Tokens = ReturnType<typeof tokensSelector>;

const REFUSALS: unknown[] = [401, 403];

const LONGEST_STEP = 3000;
const STEPS = 3;

/** Up to the reason, which stands behind the address. */
const QUERY = /\?.*(?= \| )|\?.*$/s;

const statusOf = (error: unknown): unknown => (isObject(error) && 'status' in error ? error.status : undefined);

function* waitForRefresh() {
  for (let step = 0; step < STEPS && User.is_token_refreshing; step++) {
    yield* race([call(refreshIsOver), delay(LONGEST_STEP)]);
  }
}

const holdsFile = (body: Body): boolean =>
  body instanceof FormData && [...body.values()].some((value) => typeof value !== 'string');

const send = <Answer>(operation: Operation, args: CallArguments, tokens: Tokens, subdomain: string | null) => {
  const [method, path, body] = args;
  const attempt = () =>
    followCall(operation<Answer>(String(method), String(path), body, tokens, subdomain), holdsFile(body));
  return withinSession(call(attempt));
};

function readResponse<Answer>({ response, code }: LegacyResponse<Answer>): Answer {
  if (code !== 200) throw new Error(`Server returned ${code} error`);
  return response;
}

/** One call with the tokens that are there now. */
export function* apiAttempt<Answer = unknown>(
  operation: Operation,
  args: CallArguments,
  subdomain: string | null,
  logsOut = true,
): SagaGenerator<Answer> {
  const tokens = yield* select(tokensSelector);
  let answer: LegacyResponse<Answer>;
  try {
    answer = yield* send<Answer>(operation, args, tokens, subdomain);
  } catch (error) {
    if (statusOf(error) !== 401) throw new Error('Server returned error', { cause: error });
    // Another call can have brought newer tokens meanwhile.
    if (logsOut && tokens.accessToken === (yield* select(accessTokenSelector))) {
      const text = `${getErrorMessage(error).replace(QUERY, '')}, status 401`;
      yield* put(logOut('AuthenticatedCallLegacy', `ApiAttempt returned 401 with error: ${text}`));
    }
    CrashReportService.captureMessage('Could not use refresh token');
    throw noteUnanswered(new Error('Could not use refresh token'));
  }
  const error = errorOf(answer.response);
  if (error) throw new Error('Server returned error', { cause: error });
  return readResponse(answer);
}

/** Returns once there are other tokens than the refused one. Tells whether it was this call that renewed them. */
function* replaceTokens(refusedToken: string, refusal: unknown) {
  const isStored = refusedToken === (yield* select(accessTokenSelector));
  if (isStored && !User.is_token_refreshing) {
    const renewer = yield* call(refreshTokens);
    if (renewer === 'nobody') yield* endWorkflow();
    return renewer === 'this';
  }
  yield* withinSession(waitForRefresh());
  // With tokens that have run out nobody was refused.
  if (User.is_token_refreshing) throw noteUnanswered(refusal);
  return false;
}

/** Calls the middleware as the signed-in user. Where the tokens are refused, it calls once more with new ones. */
export function* callAsUser<Answer = unknown>(operation: Operation, args: CallArguments): SagaGenerator<Answer> {
  yield* withinSession(waitForRefresh());
  const tokens = yield* select(tokensSelector);
  const subdomain = yield* select(subdomainSelector);
  let refusal: unknown;
  try {
    const answer = yield* send<Answer>(operation, args, tokens, subdomain);
    const error = errorOf(answer.response);
    if (!error) return readResponse(answer);
    refusal = new Error(getErrorMessage(error));
  } catch (error) {
    if (!REFUSALS.includes(statusOf(error))) throw error;
    refusal = error;
  }
  if (!tokens.accessToken) throw refusal;

  const isRenewer = yield* replaceTokens(tokens.accessToken, refusal);
  return yield* apiAttempt<Answer>(operation, args, subdomain, isRenewer);
}
