import { call, cancel, fork, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { storeConnectionState } from '@/modules/connection/actions';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { judge, type Verdict } from '@/modules/outbox/failures';
import { tryCacheModuleSessions } from '@/modules/sessions/actions';
import type { RootState } from '@/store/current';
import { getErrorMessage } from '@/utils/errors';
import { Milliseconds } from '@/utils/TimeHelper';
import { type fetchStep, tryCacheStep } from '../actions';
import { DownloadState, getStepFlag, StepType } from '../constants';
import { getStepKind, isStepWaiting } from '../readers';
import { isStepAccessibleGenerator } from '../selectors/progress';
import { stepContentSelector, stepLastFetchDateSelector, stepSelector } from '../selectors/record';
import { initStepTracking, stopStepTracking } from '../trackingActions';
import type { StepType as Kind, NavElement, StepRecord } from '../types';
import { findVisitStart, isOfVisit } from '../visits';
import { loadStepOnce, loadStepToShow } from './loadStepOnce';

type Opening = ReturnType<typeof fetchStep>['payload'];

interface Opened {
  kind: Kind;
  next?: NavElement | null;
}

/** What says nothing about the step itself. */
const WITHOUT_WORD: Verdict[] = ['busy', 'unanswered'];

const isStepAccessible = isStepAccessibleGenerator();

/** What the device holds of before the learner's last answers is nothing to look at. */
function heldStepSelector(state: RootState, stepId: number): StepRecord | undefined {
  const step = stepSelector(state, stepId);
  return step?.isResultDue ? undefined : step;
}

/** Lasts as long as the learner stays. */
function* awaitClosing(stepId: number) {
  yield* take((action: unknown) => stopStepTracking.match(action) && action.payload.stepId === stepId);
}

/** A step that is on its way already is not asked for twice. */
function* awaitRunningLoad(stepId: number) {
  const loading = getStepFlag(stepId, 'LOADING');
  if ((yield* select(flagSelector, loading)) !== true) return undefined;

  while ((yield* select(flagSelector, loading)) === true) yield* take(loading);
  // Where it did not come, what is held of a tool opens nothing.
  const kind = yield* select(shownKindSelector, stepId, findVisitStart());
  return kind && { kind, next: (yield* select(stepSelector, stepId))?.nav?.next };
}

/** The kind of a step that can be opened without the platform: one that was downloaded, or that waits to be sent. */
function storedKindSelector(state: RootState, stepId: number): Kind | undefined {
  const step = heldStepSelector(state, stepId);
  if (!step?.lastFetchDate) return undefined;
  return step.downloadState === DownloadState.Terminated || isStepWaiting(step) ? getStepKind(step) : undefined;
}

/** What the platform tells of them opens them once, or for a short time. */
const LAUNCHED_ONCE: (Kind | undefined)[] = [StepType.H5p, StepType.LtiProvider, StepType.LtiExternalTool];

/** The kind of a step that can be looked at before the platform answers. */
function shownKindSelector(state: RootState, stepId: number, visitStart: number): Kind | undefined {
  const step = heldStepSelector(state, stepId);
  const kind = getStepKind(step);
  const isOutdated = LAUNCHED_ONCE.includes(kind) && !isOfVisit(Number(step?.lastFetchDate), visitStart);
  return step?.content && !isOutdated ? kind : undefined;
}

/** Raises the loader only when there is nothing to look at. */
function* loadOpenedStep({ trainingId, stepId }: Opening): SagaGenerator<Opened | undefined> {
  const loading = getStepFlag(stepId, 'LOADING');
  // A tool that was fetched in advance may be in use before the answer comes.
  const visitStart = findVisitStart();
  if (!(yield* select(stepContentSelector, stepId))) yield* put(storeFlag(loading, true));
  // A former failure would cover what there is to look at.
  yield* put(storeFlag(getStepFlag(stepId, 'ERROR'), false));
  try {
    const { step, nav } = yield* call(loadStepToShow, trainingId, stepId);
    return { kind: step.stepWidget, next: nav.next };
  } catch (error) {
    // The train may have entered the tunnel with the press, or the platform be under repair. What shows already stays.
    const verdict = judge(error);
    const shownKind = WITHOUT_WORD.includes(verdict) ? yield* select(shownKindSelector, stepId, visitStart) : undefined;
    if (shownKind) return { kind: shownKind };
    yield* put(storeFlag(getStepFlag(stepId, 'UNAVAILABLE'), verdict === 'refused'));
    yield* put(storeFlag(getStepFlag(stepId, 'ERROR'), true));
    if (getErrorMessage(error) === StepType.InvalidStepType) {
      yield* put(storeFlag(getStepFlag(stepId, 'INVALID_TYPE'), true));
    }
    return undefined;
  } finally {
    yield* put(storeFlag(loading, false));
  }
}

function* startTracking({ trainingId, stepId }: Opening, kind: Kind) {
  const isAccessible = yield* select(isStepAccessible, { stepId });
  if (isAccessible) yield* put(initStepTracking(trainingId, stepId, kind));
}

/** What the device holds can be read to its end before the platform answers. */
function* startTrackingHeld(opening: Opening) {
  const kind = yield* select(shownKindSelector, opening.stepId, findVisitStart());
  if (!kind) return false;
  yield* put(storeFlag(getStepFlag(opening.stepId, 'ERROR'), false));
  yield* call(startTracking, opening, kind);
  return true;
}

function* awaitStep(opening: Opening): SagaGenerator<Opened | undefined> {
  const prefetched: Opened | undefined = yield* call(awaitRunningLoad, opening.stepId);
  return prefetched ?? (yield* call(loadOpenedStep, opening));
}

/** What shows by then, and cannot be opened anew without a network, stays. */
function* awaitLossOfNetwork(stepId: number) {
  for (;;) {
    yield* take((action: unknown) => storeConnectionState.match(action) && !action.payload.isConnected);
    const isShown = (yield* select(heldStepSelector, stepId))?.content;
    if (!isShown || (yield* select(storedKindSelector, stepId))) return true;
  }
}

function* openOnline(opening: Opening) {
  const { trainingId, stepId, shouldLoadNextStep, shouldStartTracking } = opening;
  const stay = yield* fork(awaitClosing, stepId);
  try {
    const isTracked = shouldStartTracking && (yield* call(startTrackingHeld, opening));
    const { opened, isLost } = yield* race({
      opened: call(awaitStep, opening),
      isLost: call(awaitLossOfNetwork, stepId),
    });
    if (isLost && stay.isRunning()) yield* call(openOffline, opening);
    if (!opened) return;
    yield* put(storeFlag(getStepFlag(stepId, 'ERROR'), false));
    yield* put(storeFlag(getStepFlag(stepId, 'UNAVAILABLE'), false));
    yield* put(storeFlag(getStepFlag(stepId, 'INVALID_TYPE'), false));

    if (!stay.isRunning()) return;
    if (shouldStartTracking && !isTracked) yield* call(startTracking, opening, opened.kind);
    if (!shouldLoadNextStep || !opened.next) return;
    const { type, elemId } = opened.next;
    yield* put(type === 'step' ? tryCacheStep(elemId, trainingId) : tryCacheModuleSessions(elemId));
  } finally {
    yield* cancel(stay);
  }
}

function* openOffline(opening: Opening) {
  const { stepId } = opening;
  const kind = yield* select(storedKindSelector, stepId);
  yield* put(storeFlag(getStepFlag(stepId, 'ERROR'), kind === undefined));
  if (kind) yield* call(startTracking, opening, kind);
  yield* put(storeFlag(getStepFlag(stepId, 'LOADING'), false));
}

export function* fetchStepSaga({ payload }: ReturnType<typeof fetchStep>) {
  yield* call((yield* select(isConnectedSelector)) ? openOnline : openOffline, payload);
}

/** Milliseconds. A step that was stored later than that is not fetched in advance. */
const FRESH = Milliseconds.day;

export function* tryCacheStepSilentlySaga({ payload: { stepId, trainingId } }: ReturnType<typeof tryCacheStep>) {
  const loading = getStepFlag(stepId, 'LOADING');
  if ((yield* select(flagSelector, loading)) === true) return;

  try {
    const lastFetchDate = yield* select(stepLastFetchDateSelector, stepId);
    const isFresh = lastFetchDate !== null && Date.now() - lastFetchDate < FRESH;
    if (isFresh || !(yield* select(isConnectedSelector))) return;

    yield* put(storeFlag(loading, true));
    yield* call(loadStepOnce, trainingId, stepId);
    yield* put(storeFlag(getStepFlag(stepId, 'ERROR'), false));
    yield* put(storeFlag(getStepFlag(stepId, 'INVALID_TYPE'), false));
  } catch (error) {
    console.warn(`Error fetching step ${stepId}:`, getErrorMessage(error));
  } finally {
    // Whoever opens the step reads it: absent would mean that it is loading.
    yield* put(storeFlag(loading, false));
  }
}
