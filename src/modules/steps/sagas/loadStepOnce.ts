import type { Task } from 'redux-saga';
import type { SagaReturnType } from 'redux-saga/effects';
import { call, join, type SagaGenerator, select, spawn } from 'typed-redux-saga';
import { findOut } from '@/modules/workflows/lostAnswers';
import type { RootState } from '@/store/current';
import { findRun } from '../run';
import { hasWaitingAnswersSelector, isResultDueSelector, stepContentSelector } from '../selectors/record';
import { loadStep } from './load';

type Loaded = SagaReturnType<typeof loadStep>;

/** A load that is under way. Its failure is for those who wait: perhaps nobody does. */
interface Load {
  task?: Task<{ loaded: Loaded } | { failure: unknown }>;
}

/** The one of each step that counts. */
const loads = new Map<number, Load>();

/** What is on its way is out of date: whoever asks from now on asks anew. */
export const forgetLoads = (stepId: number): void => void loads.delete(stepId);

/**
 * Whether the device knows more than the platform: the learner is answering the questions, which stay as they are and in
 * their order, or has answered them, and the platform has yet to hear of it.
 */
export const isAhead = (state: RootState, stepId: number): boolean =>
  stepContentSelector(state, stepId) !== undefined &&
  (findRun(stepId) !== undefined || hasWaitingAnswersSelector(state, stepId));

function* startLoad(trainingId: number, stepId: number) {
  const own: Load = {};
  const isCurrent = () => loads.get(stepId) === own;
  const isOutdated = (state: RootState) => !isCurrent() || isAhead(state, stepId);
  loads.set(stepId, own);
  const task = yield* spawn(function* loadAlone() {
    try {
      return { loaded: yield* call(loadStep, trainingId, stepId, isOutdated) };
    } catch (failure) {
      return { failure };
    } finally {
      if (isCurrent()) loads.delete(stepId);
    }
  });
  own.task = task;
  return task;
}

/** Loads a step, with one load for all who ask meanwhile. */
export function* loadStepOnce(trainingId: number, stepId: number): SagaGenerator<Loaded> {
  const task = loads.get(stepId)?.task ?? (yield* startLoad(trainingId, stepId));
  const ending = yield* join(task);
  if ('failure' in ending) throw ending.failure;
  return ending.loaded;
}

/** The same for whoever looks at the step. A result that is due is asked for until the platform tells. */
export function* loadStepToShow(trainingId: number, stepId: number): SagaGenerator<Loaded> {
  const load = () => loadStepOnce(trainingId, stepId);
  try {
    return yield* load();
  } catch (failure) {
    if (!(yield* select(isResultDueSelector, stepId))) throw failure;
    return yield* findOut(load, failure);
  }
}
