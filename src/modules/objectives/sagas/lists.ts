import { call, put, select, take } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { deliverAll } from '@/modules/outbox/sharedSagas';
import { showFailure } from '@/modules/workflows/failures';
import { watchEvery } from '@/modules/workflows/watchers';
import { LIST_ACTIONS, storeSelectedObjectiveId } from '../actions';
import { getObjectivesFlagKey, getScreenType } from '../constants';
import { screenSelector } from '../listSelectors';
import type { ObjectivesKind } from '../types';
import { renewDetails } from './details';
import { loadObjectives, loadUntilFound } from './pages';

type Request = ReturnType<(typeof LIST_ACTIONS)[ObjectivesKind]['fetch']>;

function* fetchSaga(kind: ObjectivesKind, { selectedObjectiveId }: Request['payload']) {
  if (selectedObjectiveId === null || Number(selectedObjectiveId) >= 0) {
    yield* put(storeSelectedObjectiveId(selectedObjectiveId ?? null));
  }
  const { list, lastFetchDate } = yield* select(screenSelector, kind);
  const isHeld = lastFetchDate !== null;
  if (!(yield* select(isConnectedSelector))) {
    yield* put(storeFlag(getObjectivesFlagKey('ERROR', kind), !isHeld));
    return;
  }
  const outcome = yield* loadObjectives({
    kind,
    isFirst: true,
    // The goal that somebody came for may stand there.
    keepsLaterPages: list.includes(selectedObjectiveId ?? 0),
    loading: list.length === 0 ? 'LOADING' : undefined,
    error: isHeld ? undefined : 'ERROR',
  });
  if (outcome === 'failed' && isHeld) showFailure();
  if (outcome === 'stored' && selectedObjectiveId) yield* loadUntilFound(kind, selectedObjectiveId);
}

function* loadMoreSaga(kind: ObjectivesKind) {
  yield* loadObjectives({
    kind,
    isFirst: false,
    isInUse: true,
    loading: 'IS_LOADING_MORE',
    error: 'LOADING_MORE_ERROR',
  });
}

function* refreshSaga(kind: ObjectivesKind) {
  const outcome = yield* loadObjectives({ kind, isFirst: true, loading: 'REFRESHING' });
  if (outcome === 'failed') showFailure();
}

function* renewSaga(kind: ObjectivesKind) {
  if (!(yield* select(isConnectedSelector))) return;
  // The platform cannot count steps whose reports are still on their way.
  yield* deliverAll(({ content }) => 'trainingId' in content);
  // Otherwise a page that the learner waits for would have to give way.
  const loadingMore = getObjectivesFlagKey('IS_LOADING_MORE', kind);
  while (yield* select(flagSelector, loadingMore)) yield* take(loadingMore);
  const { lastFetchDate } = yield* select(screenSelector, kind);
  if (lastFetchDate !== null) yield* loadObjectives({ kind, isFirst: true, isInUse: true });
  yield* renewDetails(kind);
}

/** The same workflow for each list. */
const watchLists = (
  name: keyof (typeof LIST_ACTIONS)[ObjectivesKind],
  workflow: (kind: ObjectivesKind, payload: Request['payload']) => unknown,
) =>
  watchEvery(
    Object.values(LIST_ACTIONS).map((actions) => actions[name]().type),
    function* ofList({ type, payload }: Request) {
      yield* call(workflow, getScreenType(type), payload);
    },
  );

// `loadPage` sees to it that of each list the latest first page counts.
export const listSagas = [
  watchLists('fetch', fetchSaga),
  watchLists('loadMore', loadMoreSaga),
  watchLists('refresh', refreshSaga),
  watchLists('renew', renewSaga),
];
