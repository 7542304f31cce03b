import { call, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { clearStore, clearStoreAll } from '@/modules/authentication/actions';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import type { FlagName } from '@/modules/flags/types';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import type { RootState } from '@/store/current';
import { getErrorMessage } from '@/utils/errors';
import { shallowEqual } from '@/utils/shallowEqual';

interface Page<Filter, Answer> {
  /** Names the list among all of the app: "catalog/trainings", "resources/12". */
  list: string;
  /** The first page replaces what the list holds, and takes the place of any page that is on its way. */
  isFirst: boolean;
  flags: {
    /** True while this page is on its way, unless the caller tells that itself. */
    loading?: FlagName;
    /**
     * Whether the last page has failed. Nobody clears it before the next one is stored, unless the caller does. Without
     * this flag only the outcome tells.
     */
    error?: FlagName;
  };
  /** What the list is filtered by. An answer to another filter is of no use. */
  filterSelector: (state: RootState) => Filter;
  request: (filter: Filter) => SagaGenerator<Answer>;
  store: (answer: Answer) => SagaGenerator<unknown>;
}

/** "dropped" when nobody waits for the page any more, "refused" when another one is on its way. */
export type PageOutcome = 'stored' | 'failed' | 'dropped' | 'refused';

function* fetchPage<Filter, Answer>({ list, flags, filterSelector, request, store }: Page<Filter, Answer>) {
  if (flags.loading) yield* put(storeFlag(flags.loading, true));
  const filter = yield* select(filterSelector);
  try {
    const answer = yield* request(filter);
    if (!shallowEqual(yield* select(filterSelector), filter)) return 'dropped';
    yield* store(answer);
    if (flags.error) yield* put(storeFlag(flags.error, false));
    return 'stored';
  } catch (error) {
    CrashReportService.captureGeneralBreadcrumb(`${flags.error ?? list}: ${getErrorMessage(error)}`);
    if (flags.error) yield* put(storeFlag(flags.error, true));
    return 'failed';
  }
}

/** Held by the store itself, as everything that outlives a run. */
const toTurn = (list: string): FlagName => `PAGE_LOADING ${list}`;

/** Lasts as long as a page of the list is on its way. */
export function* awaitPage(list: string) {
  while (yield* select(flagSelector, toTurn(list))) yield* take(toTurn(list));
}

function* loadInTurn<Filter, Answer>(page: Page<Filter, Answer>): SagaGenerator<PageOutcome> {
  const turn = toTurn(page.list);
  if (!page.isFirst && (yield* select(flagSelector, turn))) return 'refused';

  let isTakenOver = false;
  try {
    // Whoever had the turn hears of it and ends.
    yield* put(storeFlag(turn, true));
    const { outcome, successor } = yield* race({
      successor: take(turn),
      end: take([clearStore, clearStoreAll]),
      outcome: call(fetchPage<Filter, Answer>, page),
    });
    isTakenOver = Boolean(successor);
    return outcome ?? 'dropped';
  } finally {
    if (!isTakenOver) yield* put(storeFlag(turn, false));
    if (page.flags.loading) yield* put(storeFlag(page.flags.loading, false));
  }
}

/**
 * Loads one page of a list, whatever way the platform counts them:
 *
 *     yield* loadPage({
 *       list: 'reviews/12',
 *       isFirst,
 *       flags: { loading: FLAGS.REVIEWS_LOADING, error: FLAGS.REVIEWS_ERROR },
 *       filterSelector: reviewFilterSelector,
 *       request: (filter) => call(apiCall<ReviewsAnswer>, { endpoint: '/reviews/12', params: { ...filter, page } }),
 *       store: (answer) => put(storeReviews(formatReviews(answer))),
 *     });
 */
export const loadPage = <Filter, Answer>(page: Page<Filter, Answer>): SagaGenerator<PageOutcome> =>
  call(loadInTurn<Filter, Answer>, page);
