import { call, delay, put, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import type { FlagName } from '@/modules/flags/types';
import { showFailure, withFailureToast } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { loadPage } from '@/modules/workflows/loadPage';
import { openLater } from '@/modules/workflows/openLater';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { ToastsService } from '@/services/toasts/ToastsService';
import {
  downloadLegalDocument,
  fetchLegalDocuments,
  fetchLegalDocumentsWithFilters,
  loadMoreLegalDocuments,
  refreshLegalDocuments,
  storeLegalDocuments,
  storeLegalDocumentsSelectedFilters,
} from './actions';
import type { LegalDocumentsAnswer } from './answers';
import { FLAGS, NB_LEGAL_DOCUMENTS_PER_FETCH } from './constants';
import { buildFiltersQueryParams, getDefaultFiltersValue } from './filters';
import { formatLegalDocuments } from './formatters';
import { lastFetchDateSelector, nextCursorSelector, selectedFiltersValueSelector } from './selectors';
import type { LegalDocumentsFiltersValue } from './types';

/** Milliseconds, so that whoever scrolls on and on does not ask for every page at once. */
const PAUSE_BEFORE_NEXT_PAGE = 400;

const LIST = 'legalDocuments';

function* requestPage(filters: LegalDocumentsFiltersValue, cursor = '') {
  // The platform writes the cursor as it stands in an address.
  const after = cursor && `&after=${cursor}`;
  const query = `size=${NB_LEGAL_DOCUMENTS_PER_FETCH}${buildFiltersQueryParams(filters)}${after}`;
  const answer = yield* getFromMiddleware<LegalDocumentsAnswer | null>(`/documents/mobile/getAllMyDocuments?${query}`);
  return formatLegalDocuments(answer);
}

/** Whatever the list was filtered by before: the filters count from the moment in which their documents are there. */
const loadFirstPage = (filters: LegalDocumentsFiltersValue, flags: { loading: FlagName; error?: FlagName }) =>
  loadPage({
    list: LIST,
    isFirst: true,
    flags,
    filterSelector: () => undefined,
    request: () => requestPage(filters),
    *store(page) {
      yield* put(storeLegalDocuments({ ...page, isInitialFetch: true }));
      yield* put(storeLegalDocumentsSelectedFilters(filters));
      yield* put(storeFlag(FLAGS.LEGAL_DOCUMENTS_HAS_LOADED_ALL, false));
      yield* put(storeFlag(FLAGS.LEGAL_DOCUMENTS_LOADING_MORE_ERROR, false));
    },
  });

const WHOLE_LIST = { loading: FLAGS.LEGAL_DOCUMENTS_LOADING, error: FLAGS.LEGAL_DOCUMENTS_ERROR };

function* fetchLegalDocumentsSaga() {
  if (yield* select(isConnectedSelector)) {
    yield* loadFirstPage(getDefaultFiltersValue(), WHOLE_LIST);
    return;
  }
  yield* put(storeFlag(FLAGS.LEGAL_DOCUMENTS_ERROR, (yield* select(lastFetchDateSelector)) === null));
  yield* put(storeFlag(FLAGS.LEGAL_DOCUMENTS_LOADING, false));
}

function* fetchLegalDocumentsWithFiltersSaga({ payload }: ReturnType<typeof fetchLegalDocumentsWithFilters>) {
  yield* loadFirstPage(payload.filters ?? getDefaultFiltersValue(), WHOLE_LIST);
}

function* refreshLegalDocumentsSaga() {
  const filters = yield* select(selectedFiltersValueSelector);
  const outcome = yield* loadFirstPage(filters, { loading: FLAGS.LEGAL_DOCUMENTS_REFRESHING });
  if (outcome === 'failed') showFailure();
}

function* loadMoreLegalDocumentsSaga() {
  yield* loadPage({
    list: LIST,
    isFirst: false,
    flags: { loading: FLAGS.LEGAL_DOCUMENTS_IS_LOADING_MORE, error: FLAGS.LEGAL_DOCUMENTS_LOADING_MORE_ERROR },
    filterSelector: selectedFiltersValueSelector,
    *request(filters) {
      yield* delay(PAUSE_BEFORE_NEXT_PAGE);
      const cursor = yield* select(nextCursorSelector);
      return cursor ? yield* requestPage(filters, cursor) : undefined;
    },
    *store(page) {
      if (page) yield* put(storeLegalDocuments({ ...page, isInitialFetch: false }));
      yield* put(storeFlag(FLAGS.LEGAL_DOCUMENTS_HAS_LOADED_ALL, !page?.nextCursor));
    },
  });
}

function* fetchDocumentAddress(id: number) {
  const file = yield* getFromMiddleware<{ url?: string | null } | null>(`/documents/downloadDocument/${id}`);
  if (!file?.url) throw new Error('The document has no address');
  return file.url;
}

const openDocument = withFailureToast('Error in downloadLegalDocumentSaga', (id: number) =>
  openLater(() => fetchDocumentAddress(id)),
);

const downloadLegalDocumentSaga = withLoading(
  { loading: FLAGS.LEGAL_DOCUMENTS_DOWNLOADING },
  function* download({ payload: { id } }: ReturnType<typeof downloadLegalDocument>) {
    if (yield* select(isConnectedSelector)) yield* call(openDocument, id);
    else yield* call(ToastsService.showError, t('no_connection'));
  },
);

// `loadPage` sees to it that the latest first page counts, and that each later one comes once.
export const legalDocumentsSagas = [
  watchEvery(fetchLegalDocuments, fetchLegalDocumentsSaga),
  watchEvery(fetchLegalDocumentsWithFilters, fetchLegalDocumentsWithFiltersSaga),
  watchEvery(refreshLegalDocuments, refreshLegalDocumentsSaga),
  watchLatest(downloadLegalDocument, downloadLegalDocumentSaga),
  watchEvery(loadMoreLegalDocuments, loadMoreLegalDocumentsSaga),
];
