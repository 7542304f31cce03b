import { isAnyOf } from '@reduxjs/toolkit';
import { call, put, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeActionHistory } from '@/modules/actionHistory/actions';
import { formatActionsHistory } from '@/modules/actionHistory/formatters';
import { heardCountersSelector, newCountersSelector } from '@/modules/actionHistory/selectors';
import { storeFrontUrl, storeServer, storeSubdomain } from '@/modules/authentication/actions';
import { getFrontUrl } from '@/modules/authentication/selectors/addresses';
import { authenticationSelector } from '@/modules/authentication/selectors/session';
import { currentEnvSelector } from '@/modules/environment/selectors';
import { withinSession } from '@/modules/middleware/withinSession';
import {
  clearNotificationCounter,
  clearNotificationInformationCounter,
  storeUnreadNotificationCount,
} from '@/modules/notifications/actions';
import { notificationCountSelector, notificationInformationCountSelector } from '@/modules/notifications/selectors';
import { RULES_QUERY_PARAMS } from '@/modules/objectives/constants';
import { withLoading } from '@/modules/workflows/loading';
import { noteMeanwhile } from '@/modules/workflows/noteMeanwhile';
import { badge } from '@/platform/badge';
import { Helpers } from '@/utils/Helpers';
import { storeProfile } from './actions';
import { FLAGS } from './constants';
import { formatProfile, type ProfileAnswer } from './formatters';

const PATH = `/mobiles/getUserProfile${Helpers.objectToQueryParams({ objectiveTypes: RULES_QUERY_PARAMS })}`;

/** A session can begin without knowing all of its company, as after a login by a link. */
function* completeSession(appType?: string | null, company?: string | null) {
  const { subdomain, server, frontUrl } = yield* select(authenticationSelector);
  if (!server && appType) yield* put(storeServer(appType));
  if (!company) return;
  if (!subdomain) yield* put(storeSubdomain(company));
  if (!frontUrl) yield* put(storeFrontUrl(getFrontUrl(yield* select(currentEnvSelector), company)));
}

/** Those that the learner has looked at while the answer was on its way still count in it. */
function* askForProfile() {
  const { answer, news } = yield* noteMeanwhile(
    getFromMiddleware<ProfileAnswer>(PATH),
    isAnyOf(clearNotificationCounter, clearNotificationInformationCounter),
  );
  const profile = formatProfile(answer);
  return {
    ...profile,
    notificationsCount: news.some(clearNotificationCounter.match)
      ? yield* select(notificationCountSelector)
      : profile.notificationsCount,
    notificationsInfoCount: news.some(clearNotificationInformationCounter.match)
      ? yield* select(notificationInformationCountSelector)
      : profile.notificationsInfoCount,
  };
}

/** Fetches the profile, and gives other features what the same answer has for them. */
export function* loadProfile() {
  const heard = yield* select(heardCountersSelector);
  const { notificationsCount, notificationsInfoCount, actionshistory, appType, ...profile } =
    yield* call(askForProfile);

  yield* put(storeUnreadNotificationCount(notificationsCount, notificationsInfoCount));
  yield* withinSession(call(badge.setCount, notificationsCount));
  if (actionshistory) {
    // What was seen while the answer was on its way would open again.
    const news = yield* select(newCountersSelector, heard);
    yield* put(storeActionHistory(formatActionsHistory({ ...actionshistory, ...news })));
  }
  yield* completeSession(appType, profile.analytics?.account?.subdomain);
  yield* put(storeProfile(profile));
}

/** The same, while the profile's screen shows its loader. Fails when there is no profile to be had. */
export const fetchProfile = withLoading({ loading: FLAGS.FETCH_PROFILE_LOADING }, loadProfile);
