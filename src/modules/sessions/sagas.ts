import { call, put, race, type SagaGenerator, select, spawn, take } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { resetModulesOffline } from '@/modules/courseModules/actions';
import {
  lastSessionsFetchDateSelector,
  moduleDownloadStateSelector,
  moduleSelector,
} from '@/modules/courseModules/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { withinSession } from '@/modules/middleware/withinSession';
import { judge } from '@/modules/outbox/failures';
import { tryCacheStep } from '@/modules/steps/actions';
import { DownloadState } from '@/modules/steps/constants';
import { refreshTraining } from '@/modules/trainings/actions';
import { trainingCachedSelector } from '@/modules/trainings/selectors';
import { updateTrainingOnce } from '@/modules/trainings/sharedSagas';
import { showFailure, withFailureToast } from '@/modules/workflows/failures';
import { askIfLost } from '@/modules/workflows/lostAnswers';
import { watchEvery } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { reportFailure } from '@/services/crashReports/reportFailure';
import type { RootState } from '@/store/current';
import { Milliseconds } from '@/utils/TimeHelper';
import * as actions from './actions';
import { getModuleFlag, getSessionFlag } from './constants';
import { tabSagas } from './otherTabs';
import { explainMissing } from './pages';
import { sessionEventGenerator, sessionsSelector } from './selectors';
import { addToCalendar, downloadSessions, fetchSessions, type LoadedSessions } from './sharedSagas';
import { signatureSagas } from './signatures/sagas';
import { checkPendingSignature } from './signatures/sharedSagas';
import { fetchStoreUpcomingSessions, upcomingSessionsSagas } from './upcoming/sagas';
import { upcomingSessionByPropsSelector } from './upcoming/selectors';

// Opening a module.

type Opening = ReturnType<typeof actions.fetchSessions>['payload'];

const isLoadingSelector = (state: RootState, moduleId: number): boolean =>
  flagSelector(state, getModuleFlag(moduleId, 'LOADING')) === true;

function heldSessionsSelector(state: RootState, moduleId: number): LoadedSessions | undefined {
  const { sessions, nav } = moduleSelector(state, moduleId) ?? {};
  return sessions && nav && { list: sessions.list, items: sessionsSelector(state).items, nav };
}

/** Sessions that are on their way already are not asked for twice. */
function* awaitRunningLoad(moduleId: number): SagaGenerator<LoadedSessions | undefined> {
  if (!(yield* select(isLoadingSelector, moduleId))) return undefined;
  while (yield* select(isLoadingSelector, moduleId)) yield* take(getModuleFlag(moduleId, 'LOADING'));
  const hasFailed = yield* select(flagSelector, getModuleFlag(moduleId, 'ERROR'));
  return hasFailed ? undefined : yield* select(heldSessionsSelector, moduleId);
}

function* prefetchNext(moduleId: number, { next }: LoadedSessions['nav']) {
  const { trainingId } = (yield* select(moduleSelector, moduleId)) ?? {};
  if (next?.type === 'sessions') yield* put(actions.tryCacheModuleSessions(next.elemId));
  else if (next && trainingId !== undefined) yield* put(tryCacheStep(next.elemId, trainingId));
  if (trainingId === undefined || (yield* select(trainingCachedSelector, trainingId))) return;
  // Whoever has followed a link holds nothing of the course, which tells whether it ends here.
  yield* spawn(withinSession, updateTrainingOnce(trainingId));
}

const isKeptSelector = (state: RootState, moduleId: number): boolean =>
  lastSessionsFetchDateSelector(state, moduleId) !== null &&
  moduleDownloadStateSelector(state, moduleId) === DownloadState.Terminated;

/** Without an answer only what was downloaded can be opened. */
function* showKept({ moduleId, navigationParams }: Opening) {
  const isKept = yield* select(isKeptSelector, moduleId);
  yield* put(storeFlag(getModuleFlag(moduleId, 'ERROR'), !isKept));
  if (!isKept) explainMissing(navigationParams, 'no_session_module');
}

function* openOnline(opening: Opening, prefetched?: LoadedSessions) {
  const { moduleId, navigationParams, shouldLoadNextStep } = opening;
  try {
    const { list, items, nav } = prefetched ?? (yield* call(fetchSessions, moduleId));
    yield* call(checkPendingSignature, list, items, navigationParams);
    yield* put(storeFlag(getModuleFlag(moduleId, 'ERROR'), false));
    if (shouldLoadNextStep) yield* call(prefetchNext, moduleId, nav);
  } catch (error) {
    reportFailure(`Error fetching sessions from moduleId ${moduleId}:`, error);
    yield* call(showKept, opening);
  }
}

/** What was fetched before stays in view while it is fetched anew. */
function* fetchSessionsSaga({ payload }: ReturnType<typeof actions.fetchSessions>) {
  const { moduleId } = payload;
  const loading = getModuleFlag(moduleId, 'LOADING');
  const prefetched = yield* call(awaitRunningLoad, moduleId);
  if (!(yield* select(isConnectedSelector))) {
    yield* call(showKept, payload);
    return yield* put(storeFlag(loading, false));
  }

  if ((yield* select(lastSessionsFetchDateSelector, moduleId)) === null)
    return yield* whileLoading(loading, () => call(openOnline, payload));
  yield* put(storeFlag(getModuleFlag(moduleId, 'ERROR'), false));
  yield* put(storeFlag(loading, false));
  return yield* call(openOnline, payload, prefetched);
}

function* refreshSessionsSaga({ payload }: ReturnType<typeof actions.refreshSessions>) {
  const { moduleId, navigationParams } = payload;
  yield* whileLoading(getModuleFlag(moduleId, 'REFRESHING'), function* refresh() {
    try {
      const { list, items } = yield* call(fetchSessions, moduleId);
      yield* put(storeFlag(getModuleFlag(moduleId, 'ERROR'), false));
      yield* call(checkPendingSignature, list, items, navigationParams);
    } catch (error) {
      reportFailure(`Module ${moduleId} could not be refreshed:`, error);
      showFailure();
    }
  });
}

// Made ready before somebody asks.

function* tryCacheSessionSilentlySaga({ payload: { moduleId } }: ReturnType<typeof actions.tryCacheModuleSessions>) {
  if (!moduleId || (yield* select(isLoadingSelector, moduleId))) return;
  const loading = getModuleFlag(moduleId, 'LOADING');
  const lastFetchDate = yield* select(lastSessionsFetchDateSelector, moduleId);
  const isFresh = Date.now() - (lastFetchDate ?? 0) < Milliseconds.day;
  const isPossible = yield* select(isConnectedSelector);
  // Absent would mean that they are loading.
  if (lastFetchDate !== null || !isPossible) yield* put(storeFlag(loading, false));
  if (isFresh || !isPossible) return;

  const load = function* load() {
    try {
      yield* call(fetchSessions, moduleId);
      yield* put(storeFlag(getModuleFlag(moduleId, 'ERROR'), false));
    } catch (error) {
      reportFailure(`Error fetching sessions silently from moduleId ${moduleId}:`, error);
      if (lastFetchDate === null) yield* put(storeFlag(getModuleFlag(moduleId, 'ERROR'), true));
    }
  };
  // Whoever opens the module meanwhile waits for nothing that is held.
  yield* lastFetchDate === null ? whileLoading(loading, load) : load();
}

// Registration.

/** Makes sure that the learner has a place in the session, or none. Fails where the platform tells otherwise, or nothing. */
function* ask(
  request: 'Register' | 'Unregister',
  sessionId: number | string,
  hasPlace: () => SagaGenerator<boolean>,
): SagaGenerator<void> {
  const look = function* look(failure: unknown) {
    if ((yield* hasPlace()) !== (request === 'Register')) throw failure;
  };
  try {
    yield* askIfLost(function* send() {
      yield* getFromMiddleware(`/trainings/Training/trainingSession${request}/${sessionId}`);
    }, look);
  } catch (failure) {
    if (judge(failure) !== 'refused') throw failure;
    // It may be done since an earlier press, and others can have been quicker.
    yield* look(failure);
  }
}

/** What was accepted counts, whatever becomes of this. */
function* reload(moduleId: number) {
  try {
    yield* call(fetchSessions, moduleId);
    yield* put(storeFlag(getModuleFlag(moduleId, 'ERROR'), false));
  } catch (error) {
    reportFailure(`Module ${moduleId} could not be loaded anew:`, error);
  }
}

function* hasPlaceInModule(moduleId: number, sessionId: number | string): SagaGenerator<boolean> {
  const { items } = yield* call(fetchSessions, moduleId);
  return Boolean(items[sessionId]?.sessionRegistered);
}

function* subscribeSessionSaga({ payload }: ReturnType<typeof actions.subscribeSession>) {
  const { sessionId, moduleId, trainingId } = payload;
  // Whoever presses twice wants it once.
  if (yield* select(isLoadingSelector, moduleId)) return;
  yield* whileLoading(
    getModuleFlag(moduleId, 'LOADING'),
    withFailureToast(`No place in session ${sessionId}:`, function* subscribe() {
      yield* ask('Register', sessionId, () => hasPlaceInModule(moduleId, sessionId));
      yield* put(actions.storeSubscribeSession(sessionId));
      yield* call(reload, moduleId);
      yield* put(refreshTraining(trainingId));
    }),
  );
}

/** For whoever knows no module: all that is booked stands in one list. */
function* isUpcoming(sessionId: number | string): SagaGenerator<boolean> {
  yield* call(fetchStoreUpcomingSessions);
  return Boolean(yield* select(upcomingSessionByPropsSelector, { sessionId }));
}

type Withdrawal = ReturnType<typeof actions.unsubscribeSession>['payload'];

const withdraw = withFailureToast(
  'A place in a session could not be given back:',
  function* withdraw({ sessionId, moduleId, trainingId }: Withdrawal) {
    yield* ask('Unregister', sessionId, () =>
      moduleId ? hasPlaceInModule(moduleId, sessionId) : isUpcoming(sessionId),
    );
    yield* put(actions.storeUnsubscribeSession(sessionId));
    if (moduleId) yield* call(reload, moduleId);
    if (trainingId) yield* put(refreshTraining(trainingId));
  },
);

function* unsubscribeSessionSaga({ payload }: ReturnType<typeof actions.unsubscribeSession>) {
  const { sessionId, moduleId } = payload;
  const leaving = getSessionFlag(sessionId, 'UNSUBSCRIBE_LOADING');
  if (yield* select(flagSelector, leaving)) return;
  const work = () => call(withdraw, payload);
  yield* whileLoading(leaving, () => (moduleId ? whileLoading(getModuleFlag(moduleId, 'LOADING'), work) : work()));
}

// What the device does with them.

/** Whoever presses twice wants it once, and whoever removes all downloads ends those that are under way. */
function* downloadSessionsSaga({ payload: { moduleId } }: ReturnType<typeof actions.downloadSessions>) {
  if ((yield* select(moduleDownloadStateSelector, moduleId)) === DownloadState.InProgress) return;
  yield* withinSession(race([call(downloadSessions, moduleId), take(resetModulesOffline)]));
}

const eventSelector = sessionEventGenerator();

function* addSessionToCalendarSaga({ payload }: ReturnType<typeof actions.addSessionToCalendar>) {
  yield* call(addToCalendar, yield* select(eventSelector, payload));
}

export const sessionsSagas = [
  watchEvery(actions.fetchSessions, fetchSessionsSaga),
  watchEvery(actions.refreshSessions, refreshSessionsSaga),
  watchEvery(actions.subscribeSession, subscribeSessionSaga),
  watchEvery(actions.unsubscribeSession, unsubscribeSessionSaga),
  watchEvery(actions.downloadSessions, downloadSessionsSaga),
  watchEvery(actions.addSessionToCalendar, addSessionToCalendarSaga),
  watchEvery(actions.tryCacheModuleSessions, tryCacheSessionSilentlySaga),
  ...signatureSagas,
  ...upcomingSessionsSagas,
  ...tabSagas,
];
