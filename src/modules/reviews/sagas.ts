import { delay, put, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { showFailure } from '@/modules/workflows/failures';
import { loadPage } from '@/modules/workflows/loadPage';
import { watchEvery } from '@/modules/workflows/watchers';
import { Helpers } from '@/utils/Helpers';
import { fetchReviews, fetchTabReviews, loadMoreReviews, refreshReviews, storeReviews } from './actions';
import type { ReviewsAnswer } from './answers';
import { getReviewsFlagKey, NB_REVIEWS_PER_FETCH, ORDER_DESC } from './constants';
import { formatReviews } from './formatters';
import { nextCursorSelector, trainingLastFetchDateSelector } from './selectors';

type ReviewsFlag = Parameters<typeof getReviewsFlagKey>[0];

/** Milliseconds, so that whoever scrolls on and on does not ask for every page at once. */
const PAUSE_BEFORE_NEXT_PAGE = 400;

const toParams = (cursor: string | null) =>
  Helpers.objectToQueryString({ size: NB_REVIEWS_PER_FETCH, order: ORDER_DESC, after: cursor });

const setFlag = (name: ReviewsFlag, trainingId: number, value: boolean) =>
  put(storeFlag(getReviewsFlagKey(name, trainingId), value));

interface Page {
  trainingId: number;
  isFirst: boolean;
  loading: ReviewsFlag;
  error?: ReviewsFlag;
}

/** The tab and the whole page have one list in common: what was asked for last is what it holds. */
const loadReviews = ({ trainingId, isFirst, loading, error }: Page) =>
  loadPage({
    list: `reviews/${trainingId}`,
    isFirst,
    flags: {
      loading: getReviewsFlagKey(loading, trainingId),
      error: error && getReviewsFlagKey(error, trainingId),
    },
    filterSelector: () => undefined,
    *request() {
      if (!isFirst) yield* delay(PAUSE_BEFORE_NEXT_PAGE);
      const cursor = isFirst ? null : yield* select(nextCursorSelector, trainingId);
      const path = `/reviews/mobile/getReviewsByTraining/${trainingId}?${toParams(cursor)}`;
      const answer = yield* getFromMiddleware<ReviewsAnswer | null>(path);
      if (!answer && cursor) throw new Error('The next page of reviews is missing');
      return { ...formatReviews(answer), isInitialFetch: !cursor };
    },
    *store(page) {
      yield* put(storeReviews({ trainingId, ...page }));
      const hasMore = yield* select(nextCursorSelector, trainingId);
      // After a first page the list finds its end by itself.
      yield* setFlag('REVIEWS_HAS_LOADED_ALL', trainingId, !isFirst && !hasMore);
      if (isFirst) yield* setFlag('REVIEWS_LOADING_MORE_ERROR', trainingId, false);
    },
  });

/** Offline the stored reviews will do. */
function* loadFirstReviews(page: Omit<Page, 'isFirst'> & { error: ReviewsFlag }) {
  const { trainingId, error } = page;
  if (yield* select(isConnectedSelector)) yield* loadReviews({ ...page, isFirst: true });
  else yield* setFlag(error, trainingId, (yield* select(trainingLastFetchDateSelector, trainingId)) === null);
}

function* fetchReviewsSaga({ payload: { trainingId } }: ReturnType<typeof fetchReviews>) {
  yield* loadFirstReviews({ trainingId, loading: 'REVIEWS_LOADING', error: 'REVIEWS_ERROR' });
}

function* fetchTabReviewsSaga({ payload: { trainingId } }: ReturnType<typeof fetchTabReviews>) {
  yield* loadFirstReviews({ trainingId, loading: 'REVIEWS_TAB_LOADING', error: 'REVIEWS_TAB_ERROR' });
}

function* loadMoreReviewsSaga({ payload: { trainingId } }: ReturnType<typeof loadMoreReviews>) {
  yield* loadReviews({
    trainingId,
    isFirst: false,
    loading: 'REVIEWS_IS_LOADING_MORE',
    error: 'REVIEWS_LOADING_MORE_ERROR',
  });
}

function* refreshReviewsSaga({ payload: { trainingId } }: ReturnType<typeof refreshReviews>) {
  const outcome = yield* loadReviews({ trainingId, isFirst: true, loading: 'REVIEWS_REFRESHING' });
  if (outcome === 'failed') showFailure();
}

// `loadPage` sees to it that of each course the latest first page counts.
export const reviewsSagas = [
  watchEvery(fetchReviews, fetchReviewsSaga),
  watchEvery(fetchTabReviews, fetchTabReviewsSaga),
  watchEvery(loadMoreReviews, loadMoreReviewsSaga),
  watchEvery(refreshReviews, refreshReviewsSaga),
];
