import { call, type SagaGenerator } from 'typed-redux-saga';
import { Communicate } from '@/modules/Communicate';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { getState } from '@/modules/middleware/request';
import type { GrantAnswer } from '@/modules/middleware/types';
import { attempt } from '@/modules/workflows/attempt';
import { noteUnanswered } from '@/platform/http';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { judgePassword } from './refusals';
import { serverSelector, subdomainSelector } from './selectors/session';

/** Exchanges the token that the device guards for new ones. Nothing when that is not possible now. */
export async function validateBiometricsTokenSaga(token: string): Promise<GrantAnswer> {
  const state = getState();
  if (!isConnectedSelector(state)) return undefined;
  const path = `/mobiles/getQrCodeUserInfos/${encodeURIComponent(token)}?type=biometrics`;
  try {
    return await Communicate.sendWithoutToken<GrantAnswer>(
      'GET',
      path,
      null,
      subdomainSelector(state),
      serverSelector(state),
    );
  } catch (error) {
    reportFailure('The biometric token could not be exchanged:', error);
    return undefined;
  }
}

/**
 * Whether this is the password of an account by now: a login tells, whose session nobody uses. A wrong one counts there as a
 * failed login, of which an account has only a few. So this asks for what may be right, and once.
 */
export function* isPasswordOf(
  username: string,
  password: string | undefined,
  subdomain: string | null,
  server?: string,
): SagaGenerator<boolean> {
  const login = yield* attempt(call(Communicate.getAuthenticationToken, username, password, subdomain, server));
  const isRight = login && judgePassword(login.answer);
  if (isRight === undefined) throw noteUnanswered(new Error('The platform does not tell whose password this is'));
  return isRight;
}
