/*
 * Loads the lists of notifications: both at once, one alone, anew, or one page further. The sagas
 * go through `loadNotifications`, which hands `loadPage` the request and the storing of a page and
 * passes on its outcome. Loading both tabs has flags of its own, whereas the other loads use flags
 * kept per tab.
 */
import { all, call, put, race, select, take } from 'typed-redux-saga';
import { storeConnectionState } from '@/modules/connection/actions';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { updateDateOfLastSeenScreen } from '@/modules/profile/actions';
import { showFailure } from '@/modules/workflows/failures';
import { loadPage } from '@/modules/workflows/loadPage';
import { offlineSagaGenerator } from '@/modules/workflows/offline';
import { watchEvery } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import type { RootState } from '@/store/current';
import {
  fetchNotifications,
  fetchNotificationsByEntity,
  loadMoreNotifications,
  refreshNotifications,
  storeMoreNotifications,
  storeNotifications,
} from '../actions';
import { FLAGS, getNotificationsFlagKey, type ListFlag } from '../constants';
import { isFetchedSelector, mayAnswerRequestsSelector, nextPageSelector } from '../selectors';
import type { NotificationTab } from '../types';
import { fetchPage } from './pages';

const setFlag = (key: ListFlag, tab: NotificationTab, value: boolean) =>
  put(storeFlag(getNotificationsFlagKey(key, tab), value));

/**
 * `loading` and `error` name flags of the tab. A caller that leaves one out has to show that state
 * by other means.
 */
interface Page {
  tab: NotificationTab;
  isFirst: boolean;
  loading?: ListFlag;
  error?: ListFlag;
}

const loadNotifications = ({ tab, isFirst, loading, error }: Page) =>
  loadPage({
    list: `notifications/${tab}`,
    isFirst,
    flags: {
      loading: loading && getNotificationsFlagKey(loading, tab),
      error: error && getNotificationsFlagKey(error, tab),
    },
    filterSelector: () => undefined,
    *request() {
      // The page after the last one stored: with `currentPage` 2 it asks for 3. A `currentPage` of
      // 0 counts as 1, which gives 2.
      return yield* fetchPage(tab, isFirst ? undefined : yield* select(nextPageSelector, tab));
    },
    *store({ list, items, currentPage, nbPage }) {
      const store = isFirst ? storeNotifications : storeMoreNotifications;
      yield* put(store(tab, list, items, currentPage, nbPage));
      // Page 3 of 3 sets the flag, page 2 of 3 clears it. An empty list with `nbPage` 0 counts as
      // loaded too.
      yield* setFlag('HAS_LOADED_ALL', tab, currentPage >= nbPage);
      if (!isFirst) return;
      // A refresh passes no error flag to `loadPage`, so an error of an earlier load would
      // otherwise stand beside the new page. The same goes for a failed further page, which
      // belonged to the former list.
      yield* setFlag('ERROR', tab, false);
      yield* setFlag('LOADING_MORE_ERROR', tab, false);
    },
  });

function* loadTabs() {
  // Users who cannot answer requests have no tab for them, so that list is neither fetched nor
  // counted as missing below.
  const tabs: NotificationTab[] = (yield* select(mayAnswerRequestsSelector)) ? ['action', 'info'] : ['info'];
  const outcomes = yield* all(tabs.map((tab) => loadNotifications({ tab, isFirst: true })));
  // Somebody has asked anew, or has left.
  if (outcomes.includes('dropped')) return;

  const hasFailed = outcomes.includes('failed');
  // Read after the loads, so that a page stored just now counts. If `info` arrives but `action`
  // fails and was never fetched, the error flag is set. If both have pages from before, the flag
  // stays false and the failure is merely shown.
  const isHeld = yield* select((state: RootState) => tabs.every((tab) => isFetchedSelector(state, tab)));
  yield* put(storeFlag(FLAGS.NOTIFICATIONS_ERROR, hasFailed && !isHeld));
  if (!hasFailed) yield* put(updateDateOfLastSeenScreen());
  // What is held stays in view.
  else if (isHeld) showFailure();
}

/** A request hangs long after it is known that nothing arrives. */
function* loadWhileConnected() {
  // When the connection goes, the second effect wins and the race cancels `loadTabs`, which then
  // writes no error flag.
  yield* race([
    call(loadTabs),
    take((action: unknown) => storeConnectionState.match(action) && !action.payload.isConnected),
  ]);
}

function* fetchNotificationsSaga() {
  // The connection is looked at twice, since it can go while the tabs load. Offline from the start
  // and offline halfway both end at the two lines that clear the flags.
  if (yield* select(isConnectedSelector)) yield* whileLoading(FLAGS.NOTIFICATIONS_LOADING, loadWhileConnected);
  if (yield* select(isConnectedSelector)) return;
  // What is held will do.
  yield* put(storeFlag(FLAGS.NOTIFICATIONS_LOADING, false));
  yield* put(storeFlag(FLAGS.NOTIFICATIONS_ERROR, false));
}

function* fetchNotificationsByEntitySaga({ meta }: ReturnType<typeof fetchNotificationsByEntity>) {
  yield* loadNotifications({ tab: meta.entity, isFirst: true, loading: 'LOADING', error: 'ERROR' });
}

function* refreshNotificationsSaga({ meta }: ReturnType<typeof refreshNotifications>) {
  // No error flag here: the list stays in view and the failure is shown over it.
  const outcome = yield* loadNotifications({ tab: meta.entity, isFirst: true, loading: 'REFRESHING' });
  if (outcome === 'failed') showFailure();
}

function* loadMoreNotificationsSaga({ meta }: ReturnType<typeof loadMoreNotifications>) {
  yield* loadNotifications({
    tab: meta.entity,
    isFirst: false,
    loading: 'IS_LOADING_MORE',
    error: 'LOADING_MORE_ERROR',
  });
}

// `loadPage` sees to it that of each list the latest first page counts.
export const listSagas = [
  watchEvery(fetchNotifications, fetchNotificationsSaga),
  watchEvery(fetchNotificationsByEntity, offlineSagaGenerator(fetchNotificationsByEntitySaga)),
  watchEvery(refreshNotifications, offlineSagaGenerator(refreshNotificationsSaga)),
  watchEvery(loadMoreNotifications, offlineSagaGenerator(loadMoreNotificationsSaga)),
];
