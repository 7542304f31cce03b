import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeModules } from '@/modules/courseModules/actions';
import type { ModuleRecord } from '@/modules/courseModules/types';
import { storeFlag } from '@/modules/flags/actions';
import { storeRanking } from '@/modules/rankings/actions';
import { formatRanking } from '@/modules/rankings/formatters';
import { storeSteps } from '@/modules/steps/actions';
import { findOut } from '@/modules/workflows/lostAnswers';
import { getErrorMessage } from '@/utils/errors';
import { noteStanding, storeNbSkills, storeResults, storeTraining } from './actions';
import type { TrainingDetailAnswer, TrainingResultsAnswer } from './answers';
import { FLAGS } from './flags';
import { type FormattedTraining, formatResults, formatTraining } from './formatters/detail';
import { isNewStandingSelector } from './listSelectors';
import { trainingSelector } from './selectors';
import { findList } from './standing';
import type { TrainingRecord } from './types';

export interface TrainingViewDetails extends FormattedTraining {
  training: FormattedTraining['training'] & TrainingRecord;
  /** Among all calls for courses. */
  turn: number;
}

let turns = 0;

/** The turn of what is stored of each course. */
const storedTurns = new Map<number, number>();

/**
 * Asks for a course with all its parts. What only lists and other pages know of it stays, and so does its boost where nobody
 * asks for that. Throws when it fails.
 */
function* loadDetails(trainingId: number, checkAvailabilityToBoost?: boolean): SagaGenerator<TrainingViewDetails> {
  const query = checkAvailabilityToBoost ? '?checkAvailabilityToBoost=true' : '';
  const path = `/trainings/Training/getTrainingViewDetails/${trainingId}${query}`;
  turns += 1;
  const turn = turns;
  const answer = yield* getFromMiddleware<TrainingDetailAnswer>(path);
  const details = formatTraining(answer);
  const stored = yield* select(trainingSelector, trainingId);
  const { trainingBoostInfo = null } = (checkAvailabilityToBoost === undefined ? stored : details.training) ?? {};
  const training = { ...stored, ...details.training, trainingBoostInfo, id: trainingId, isCached: true };
  return { ...details, training, turn };
}

/** The same with a loader in place of results, which read the course too. */
export function* getTrainingViewDetails(...course: Parameters<typeof loadDetails>): SagaGenerator<TrainingViewDetails> {
  yield* put(storeFlag(FLAGS.TRAINING_REQUEST_LOADING, true));
  try {
    return yield* loadDetails(...course);
  } finally {
    yield* put(storeFlag(FLAGS.TRAINING_REQUEST_LOADING, false));
  }
}

/**
 * The course comes last: whoever reads it finds its parts. One that nobody has known before is no news, unless the learner
 * has done something in it.
 */
export function* storeTrainingViewDetails({ training, modules, steps, turn }: TrainingViewDetails, hasLearnt = false) {
  const { id: trainingId, progress, score = null, trainingBoostInfo } = training;
  const known = yield* select(trainingSelector, trainingId);
  if (turn < (storedTurns.get(trainingId) ?? 0)) {
    // An answer that was late does not know what the learner has done since, but it may be the one that knows of a boost.
    if (known) yield* put(storeTraining(trainingId, { ...known, trainingBoostInfo }));
    return;
  }
  storedTurns.set(trainingId, turn);
  const standing = { trainingId, list: findList(progress, steps), progress, score };
  const isNews = (known || hasLearnt) && (yield* select(isNewStandingSelector, standing));
  yield* put(storeSteps(steps));
  yield* put(storeModules(modules));
  yield* put(storeTraining(trainingId, training));
  if (isNews) yield* put(noteStanding(standing));
}

/** Takes over what another tab knows of a course. */
export function* adoptTraining(training: TrainingRecord | undefined, modules: Record<number, ModuleRecord>) {
  // Some lists know a course without its modules.
  if (training && !(yield* select(trainingSelector, training.id))?.modules) {
    yield* put(storeTraining(training.id, training));
  }
  yield* put(storeModules(modules));
}

/** Brings a course up to date after the learner has done something. Never throws. */
export function* updateTrainingViewDetails(
  trainingId: number,
  checkAvailabilityToBoost?: boolean,
  load: typeof getTrainingViewDetails = getTrainingViewDetails,
) {
  try {
    const details = yield* call(load, trainingId, checkAvailabilityToBoost);
    yield* storeTrainingViewDetails(details, true);
  } catch (error) {
    console.warn('Error in updateTrainingViewDetails', getErrorMessage(error));
  }
}

/** Courses that are loaded as soon as this turn is over. */
const awaited = new Set<number>();

/** The newest call for each course that goes on until it is answered. */
const patientCalls = new Map<number, symbol>();

/** What was locked until then opens with it, so a platform that is busy is asked again. Results stay in view meanwhile. */
function* loadPatiently(trainingId: number): SagaGenerator<TrainingViewDetails> {
  const own = Symbol();
  patientCalls.set(trainingId, own);
  try {
    return yield* call(getTrainingViewDetails, trainingId);
  } catch (failure) {
    return yield* findOut(function* ask() {
      if (patientCalls.get(trainingId) !== own) throw new Error('A later call asks for the course');
      return yield* loadDetails(trainingId);
    }, failure);
  }
}

/** The same with one call for all who ask for it in one turn. */
export function* updateTrainingOnce(trainingId: number) {
  if (awaited.has(trainingId)) return;
  awaited.add(trainingId);
  yield* delay(0);
  awaited.delete(trainingId);
  yield* call(updateTrainingViewDetails, trainingId, undefined, loadPatiently);
}

/** The learner's results in a course, and those of the groups. Throws when it fails. */
export function* fetchResults(trainingId: number) {
  const path = `/trainings/mobile/getTrainingSubscriptionResults/${trainingId}`;
  const answer = yield* getFromMiddleware<TrainingResultsAnswer>(path);
  yield* put(storeResults(trainingId, formatResults(answer.results ?? {})));
  yield* put(storeRanking(trainingId, formatRanking(answer.ranking)));
  yield* put(storeNbSkills(trainingId, answer.nbSkills ?? 0));
}
