import { type TranslationKey, t } from '@/i18n/i18n';
import { isGrant } from '@/modules/middleware/answers';
import type { GrantAnswer } from '@/modules/middleware/types';

/** Why the server gives no tokens: the error or the reason that it names, or a text of the company's plan. */
const REFUSALS: [string, TranslationKey][] = [
  ['invalid_grant', 'login_errors.wrong_credentials'],
  ['failed_login_attempt_left', 'login_errors.login_attempts'],
  ['failed_login_attempt_limit_reached', 'login_errors.login_attempts_reached'],
  ['user_not_activated', 'login_errors.user_not_activated'],
  ['user_suspended', 'login_errors.user_suspended'],
  ['NOT_ALLOWED_IP', 'login_errors.blocked_ip'],
  ['ACTIVE_EXCEEDED', 'login_errors.max_users_limit_reached'],
  ['CREDIT_EXCEEDED', 'login_errors.max_users_limit_reached'],
  ['invalid_code', 'login_errors.invalid_code'],
  ['EXPIRED_SURF_NON_ADMIN', 'login_errors.expired_plan'],
  ['EXPIRED_SURF_ADMIN', 'login_errors.expired_plan'],
];

/** Those of a wrong password. All others come after the right one. */
const WRONG_PASSWORD = ['invalid_grant', 'failed_login_attempt_left', 'failed_login_attempt_limit_reached'];

interface Refusal {
  names: (string | undefined)[];
  attemptsRemaining?: number;
}

function readRefusal(answer: GrantAnswer): Refusal {
  if (typeof answer === 'string') return { names: [answer] };
  if (!answer || 'access_token' in answer) return { names: [] };
  return { names: [answer.error, answer.reason], attemptsRemaining: answer.attemptsRemaining };
}

/** Whether the password of a login was the right one, be its owner let in or not. Nothing where the answer does not tell. */
export function judgePassword(answer: GrantAnswer): boolean | undefined {
  if (isGrant(answer)) return true;
  const { names } = readRefusal(answer);
  const [known] = REFUSALS.find(([name]) => names.includes(name)) ?? [];
  return known === undefined ? undefined : !WRONG_PASSWORD.includes(known);
}

/** For whoever has tried to sign in. The first line of the table counts. */
export function getRefusalText(answer: GrantAnswer): string {
  const { names, attemptsRemaining } = readRefusal(answer);
  const [, key = 'something_went_wrong'] = REFUSALS.find(([name]) => names.includes(name)) ?? [];
  return t(key, { number: attemptsRemaining });
}
