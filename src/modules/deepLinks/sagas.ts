/*
 * Leads a deep link from the action to its page, or to the error page with a text for the refusal.
 * The key in the payload picks an entry of the table, which supplies the access rule, the reading
 * of the address and the waiting time. The connection is checked first, then access, then the
 * address, and a page opens only when none of them refuses.
 */
import { call, delay, select } from 'typed-redux-saga';
import type { TranslationKey } from '@/i18n/i18n';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { withLoading } from '@/modules/workflows/loading';
import { watchLatest } from '@/modules/workflows/watchers';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { parseLink } from '@/services/linking/parseLink';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getErrorMessage } from '@/utils/errors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { deeplinkOnAccess } from './actions';
import { FLAGS } from './constants';
import { DEEP_LINKS } from './table';
import type { Refusal } from './types';

type Request = ReturnType<typeof deeplinkOnAccess>;

function refuse(refusal: Refusal, deepLinkUrl: string): void {
  const title: TranslationKey = `error_page.${refusal}.title`;
  const subtitle: TranslationKey = `error_page.${refusal}.description`;
  NavigationService.navigate('Error', { title, subtitle, deepLinkUrl });
}

function* followLink({ url, deepLinkKey }: Request['payload']) {
  const { access, prepare, loadingTime } = DEEP_LINKS[deepLinkKey];
  if (!(yield* select(isConnectedSelector))) return refuse('no_connection', url);
  if (!(yield* select(access.isGranted))) return refuse(access.refusal, url);

  // A link that cannot be parsed and one that lacks its ids end alike: `openPage` is then falsy,
  // and nothing has been opened yet.
  const link = parseLink(url);
  const openPage = link && prepare(link);
  if (!openPage) return refuse('unknown_identifier', url);

  yield* call(openPage);
  // Keeps the saga running for the entry's time, 1000 ms unless the table gives another.
  yield* delay(loadingTime);
}

const deeplinkOnAccessSaga = withLoading({ loading: FLAGS.DEEP_LINK_LOADING }, function* ({ payload }: Request) {
  try {
    yield* call(followLink, payload);
  } catch (error) {
    reportFailure('Error in deeplinkOnAccessSaga:', error);
    yield* call(ToastsService.showError, getErrorMessage(error));
  }
});

// Of links that follow each other quickly the last one counts.
export const deepLinkSagas = [watchLatest(deeplinkOnAccess, deeplinkOnAccessSaga)];
