import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeModules } from '@/modules/courseModules/actions';
import type { ModuleRecord } from '@/modules/courseModules/types';
import { storeFlag } from '@/modules/flags/actions';
import { storeRanking } from '@/modules/rankings/actions';
import { formatRanking } from '@/modules/rankings/formatters';
import { storeSteps } from '@/modules/steps/actions';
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
}

/** Asks for a course with all its parts. What only lists and other pages know of it stays. Throws when it fails. */
export function* getTrainingViewDetails(
  trainingId: number,
  checkAvailabilityToBoost = false,
): SagaGenerator<TrainingViewDetails> {
  const query = checkAvailabilityToBoost ? '?checkAvailabilityToBoost=true' : '';
  const path = `/trainings/Training/getTrainingViewDetails/${trainingId}${query}`;
  yield* put(storeFlag(FLAGS.TRAINING_REQUEST_LOADING, true));
  try {
    const answer = yield* getFromMiddleware<TrainingDetailAnswer>(path);
    const details = formatTraining(answer);
    const stored = yield* select(trainingSelector, trainingId);
    return { ...details, training: { ...stored, ...details.training, id: trainingId, isCached: true } };
  } finally {
    yield* put(storeFlag(FLAGS.TRAINING_REQUEST_LOADING, false));
  }
}

/**
 * The course comes last: whoever reads it finds its parts. One that nobody has known before is no news, unless the learner
 * has done something in it.
 */
export function* storeTrainingViewDetails({ training, modules, steps }: TrainingViewDetails, hasLearnt = false) {
  const { id: trainingId, progress, score = null } = training;
  const standing = { trainingId, list: findList(progress, steps), progress, score };
  const isKnown = Boolean(yield* select(trainingSelector, trainingId));
  const isNews = (isKnown || hasLearnt) && (yield* select(isNewStandingSelector, standing));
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
export function* updateTrainingViewDetails(trainingId: number, checkAvailabilityToBoost = false) {
  try {
    const details = yield* call(getTrainingViewDetails, trainingId, checkAvailabilityToBoost);
    yield* storeTrainingViewDetails(details, true);
  } catch (error) {
    console.warn('Error in updateTrainingViewDetails', getErrorMessage(error));
  }
}

/** Courses that are loaded as soon as this turn is over. */
const awaited = new Set<number>();

/** The same with one call for all who ask for it in one turn. */
export function* updateTrainingOnce(trainingId: number) {
  if (awaited.has(trainingId)) return;
  awaited.add(trainingId);
  yield* delay(0);
  awaited.delete(trainingId);
  yield* call(updateTrainingViewDetails, trainingId);
}

/** The learner's results in a course, and those of the groups. Throws when it fails. */
export function* fetchResults(trainingId: number) {
  const path = `/trainings/mobile/getTrainingSubscriptionResults/${trainingId}`;
  const answer = yield* getFromMiddleware<TrainingResultsAnswer>(path);
  yield* put(storeResults(trainingId, formatResults(answer.results ?? {})));
  yield* put(storeRanking(trainingId, formatRanking(answer.ranking)));
  yield* put(storeNbSkills(trainingId, answer.nbSkills ?? 0));
}
