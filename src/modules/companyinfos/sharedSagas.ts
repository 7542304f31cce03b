import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import {
  isUserAuthenticatedSelector,
  serverSelector,
  subdomainSelector,
} from '@/modules/authentication/selectors/session';
import { User } from '@/modules/authentication/User';
import { Communicate } from '@/modules/Communicate';
import { callAsUser } from '@/modules/middleware/callAsUser';
import { endWorkflow, withinSession } from '@/modules/middleware/withinSession';
import { noteUnanswered } from '@/platform/http';
import type { FirstState } from '@/store/current';
import { Milliseconds } from '@/utils/durations';
import { storeCompanyInfos } from './actions';
import { lastFetchDateSelector } from './selectors';
import type { CompanyInfos } from './types';

const PATH = '/companies/getCompanyInfos';

/** The server family to ask as long as nobody is signed in. */
export const lookupServerSelector = (state: FirstState): string => User.server || serverSelector(state);

/** Asks about the company that somebody is about to sign in to. If it is another one by then, the workflow ends. */
export function* askCompany<Answer>(path: string): SagaGenerator<Answer> {
  const subdomain = yield* select(subdomainSelector);
  const server = yield* select(lookupServerSelector);
  const answer = yield* withinSession(call(Communicate.sendWithoutToken<Answer>, 'GET', path, null, subdomain, server));
  return subdomain === (yield* select(subdomainSelector)) ? answer : yield* endWorkflow();
}

export function* fetchCompanyInfos() {
  User.is_company_infos_fetching = true;
  try {
    const isSignedIn = yield* select(isUserAuthenticatedSelector);
    const { company, infos, plans, versions, settings, ldaps } = isSignedIn
      ? yield* call(callAsUser<CompanyInfos>, Communicate.sendWithToken, ['GET', PATH])
      : yield* call(askCompany<CompanyInfos>, PATH);
    yield* put(storeCompanyInfos(company, infos, plans, versions, settings, ldaps));
  } catch (cause) {
    // Whatever the reason is: the call that has led here was not made.
    throw noteUnanswered(new Error('Could not get company infos', { cause }));
  } finally {
    User.is_company_infos_fetching = false;
  }
}

/** Once a day. Whoever comes while the information is fetched goes on with what is there. */
export function* refreshCompanyInfos() {
  const lastFetch = yield* select(lastFetchDateSelector);
  const isFresh = lastFetch && Date.now() - lastFetch <= Milliseconds.day;
  if (!isFresh && !User.is_company_infos_fetching) yield* call(fetchCompanyInfos);
}
