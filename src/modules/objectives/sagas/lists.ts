import { call, put, select } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { deliverAll } from '@/modules/outbox/sharedSagas';
import { showFailure } from '@/modules/workflows/failures';
import { watchEvery } from '@/modules/workflows/watchers';
import { LIST_ACTIONS, storeSelectedObjectiveId } from '../actions';
import { getObjectivesFlagKey, getScreenType, NB_ITEMS_PER_FETCH } from '../constants';
import { screenSelector } from '../listSelectors';
import type { ObjectivesKind } from '../types';
import { renewDetails } from './details';
import { loadObjectives } from './pages';

type Request = ReturnType<(typeof LIST_ACTIONS)[ObjectivesKind]['fetch']>;

function* fetchSaga(kind: ObjectivesKind, { selectedObjectiveId }: Request['payload']) {
  if (selectedObjectiveId === null || Number(selectedObjectiveId) >= 0) {
    yield* put(storeSelectedObjectiveId(selectedObjectiveId ?? null));
  }
  const { list, lastFetchDate } = yield* select(screenSelector, kind);
  if (yield* select(isConnectedSelector)) {
    yield* loadObjectives({ kind, isFirst: true, loading: list.length === 0 ? 'LOADING' : undefined, error: 'ERROR' });
  } else {
    yield* put(storeFlag(getObjectivesFlagKey('ERROR', kind), lastFetchDate === null));
  }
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

/** Later pages stay, or the learner would lose the place in them. */
function* renewSaga(kind: ObjectivesKind) {
  if (!(yield* select(isConnectedSelector))) return;
  // The platform cannot count steps whose reports are still on their way.
  yield* deliverAll(({ content }) => 'trainingId' in content);
  const { list, lastFetchDate } = yield* select(screenSelector, kind);
  if (lastFetchDate !== null && list.length <= NB_ITEMS_PER_FETCH) {
    yield* loadObjectives({ kind, isFirst: true, isInUse: true });
  }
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
