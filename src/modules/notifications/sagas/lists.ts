import { all, put, select } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { updateDateOfLastSeenScreen } from '@/modules/profile/actions';
import { showFailure } from '@/modules/workflows/failures';
import { loadPage } from '@/modules/workflows/loadPage';
import { offlineSagaGenerator } from '@/modules/workflows/offline';
import { watchEvery } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import {
  fetchNotifications,
  fetchNotificationsByEntity,
  loadMoreNotifications,
  refreshNotifications,
  storeMoreNotifications,
  storeNotifications,
} from '../actions';
import { FLAGS, getNotificationsFlagKey, type ListFlag } from '../constants';
import { mayAnswerRequestsSelector, nextPageSelector } from '../selectors';
import type { NotificationTab } from '../types';
import { fetchPage } from './pages';

const setFlag = (key: ListFlag, tab: NotificationTab, value: boolean) =>
  put(storeFlag(getNotificationsFlagKey(key, tab), value));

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
      return yield* fetchPage(tab, isFirst ? undefined : yield* select(nextPageSelector, tab));
    },
    *store({ list, items, currentPage, nbPage }) {
      const store = isFirst ? storeNotifications : storeMoreNotifications;
      yield* put(store(tab, list, items, currentPage, nbPage));
      yield* setFlag('HAS_LOADED_ALL', tab, currentPage >= nbPage);
      if (!isFirst) return;
      yield* setFlag('ERROR', tab, false);
      yield* setFlag('LOADING_MORE_ERROR', tab, false);
    },
  });

function* loadTabs() {
  const tabs: NotificationTab[] = (yield* select(mayAnswerRequestsSelector)) ? ['action', 'info'] : ['info'];
  const outcomes = yield* all(tabs.map((tab) => loadNotifications({ tab, isFirst: true })));
  // Somebody has asked anew, or has left.
  if (outcomes.includes('dropped')) return;

  const hasFailed = outcomes.includes('failed');
  yield* put(storeFlag(FLAGS.NOTIFICATIONS_ERROR, hasFailed));
  if (!hasFailed) yield* put(updateDateOfLastSeenScreen());
}

function* fetchNotificationsSaga() {
  if (yield* select(isConnectedSelector)) {
    yield* whileLoading(FLAGS.NOTIFICATIONS_LOADING, loadTabs);
    return;
  }
  // What is held will do.
  yield* put(storeFlag(FLAGS.NOTIFICATIONS_LOADING, false));
  yield* put(storeFlag(FLAGS.NOTIFICATIONS_ERROR, false));
}

function* fetchNotificationsByEntitySaga({ meta }: ReturnType<typeof fetchNotificationsByEntity>) {
  yield* loadNotifications({ tab: meta.entity, isFirst: true, loading: 'LOADING', error: 'ERROR' });
}

function* refreshNotificationsSaga({ meta }: ReturnType<typeof refreshNotifications>) {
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
