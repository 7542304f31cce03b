import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { dropDraft } from '@/modules/drafts/actions';
import { storeFlag } from '@/modules/flags/actions';
import type { FlagName } from '@/modules/flags/types';
import { loadPage } from '@/modules/workflows/loadPage';
import { sendOnce } from '@/modules/workflows/lostAnswers';
import { onlineOrTell } from '@/modules/workflows/offline';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { Metrics } from '@/theme/Metrics';
import { filterEmptyValues } from '@/utils/records';
import {
  fetchBoardsToShare,
  loadMoreBoardsToShare,
  searchBoardsToShare,
  shareTrainingOnCommunity,
  storeTrainingBoards,
} from './actions';
import type { TrainingBoardsAnswer } from './answers';
import { FLAGS, getTrainingBoardFlagKey } from './constants';
import { trainingBoardsNextPageSelector, trainingBoardsSearchTermSelector } from './selectors';

interface Page {
  trainingId: number;
  search?: string;
  /** Nothing for the first one. */
  page?: number;
  flags: { loading?: FlagName; error: FlagName };
}

const loadBoards = ({ trainingId, search = '', page, flags }: Page) =>
  loadPage({
    // One for all courses, as are the flags: whoever opens the list of another one waits for no former page.
    list: 'trainingBoards',
    isFirst: !page,
    flags,
    filterSelector: () => undefined,
    request: () =>
      call(apiCall<TrainingBoardsAnswer>, {
        endpoint: `/community/boards-for-training-share/${trainingId}`,
        params: filterEmptyValues({ search, page }),
      }),
    *store(answer) {
      yield* put(storeTrainingBoards(answer, trainingId, search));
      yield* put(storeFlag(FLAGS.ERROR, false));
      yield* put(storeFlag(FLAGS.HAS_LOADED_ALL, answer.page === answer.nbPages));
      yield* put(storeFlag(FLAGS.LOADING_MORE_ERROR, false));
    },
  });

/** Raises the flag of the error when there is no network. */
function* canAsk(error: FlagName): SagaGenerator<boolean> {
  const isConnected = yield* select(isConnectedSelector);
  if (!isConnected) yield* put(storeFlag(error, true));
  return isConnected;
}

function* fetchBoardsToShareSaga({ payload }: ReturnType<typeof fetchBoardsToShare>) {
  const { trainingId, searchTerm: search } = payload;
  if (!(yield* canAsk(FLAGS.ERROR))) return;
  yield* loadBoards({ trainingId, search, flags: { loading: FLAGS.LOADING, error: FLAGS.ERROR } });
}

function* searchBoardsToShareSaga({ payload }: ReturnType<typeof searchBoardsToShare>) {
  const { trainingId, searchTerm: search } = payload;
  if (!(yield* canAsk(FLAGS.ERROR))) return;
  yield* whileLoading(FLAGS.REFRESHING, function* find() {
    yield* loadBoards({ trainingId, search, flags: { error: FLAGS.ERROR } });
    yield* delay(Metrics.SEARCH_DEBOUNCE_DURATION);
  });
}

function* loadMoreBoardsToShareSaga({ payload: { trainingId } }: ReturnType<typeof loadMoreBoardsToShare>) {
  if (!(yield* canAsk(FLAGS.LOADING_MORE_ERROR))) return;
  yield* loadBoards({
    trainingId,
    search: yield* select(trainingBoardsSearchTermSelector, trainingId),
    page: yield* select(trainingBoardsNextPageSelector, trainingId),
    flags: { loading: FLAGS.IS_LOADING_MORE, error: FLAGS.LOADING_MORE_ERROR },
  });
}

function* shareTrainingOnCommunitySaga({ payload }: ReturnType<typeof shareTrainingOnCommunity>) {
  const { trainingId, boardType, id, message } = payload;
  yield* whileLoading(getTrainingBoardFlagKey('TRAINING_SHARING', boardType, trainingId, id), function* share() {
    const body = { content: message, talkId: id, trainingId };
    const endpoint = '/community/share_training';
    // A success has no body.
    const isShared = yield* sendOnce(call(apiCall, { method: 'POST', endpoint, body, shouldParseJson: false }));
    if (!isShared) return;
    yield* put(storeFlag(getTrainingBoardFlagKey('TRAINING_SHARED', boardType, trainingId, id), true));
    yield* put(dropDraft(`message ${trainingId}`, message));
  });
}

export const trainingBoardsSagas = [
  watchLatest(fetchBoardsToShare, fetchBoardsToShareSaga),
  watchLatest(searchBoardsToShare, searchBoardsToShareSaga),
  watchLatest(loadMoreBoardsToShare, loadMoreBoardsToShareSaga),
  watchEvery(shareTrainingOnCommunity, onlineOrTell(shareTrainingOnCommunitySaga)),
];
