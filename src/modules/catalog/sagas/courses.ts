import { call, put, select, take } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { withinSession } from '@/modules/middleware/withinSession';
import type { InterestedCourse } from '@/modules/trainings/answers';
import { attempt } from '@/modules/workflows/attempt';
import { watchLatestOfEach } from '@/modules/workflows/watchLatestOfEach';
import {
  fetchInterestedCourses,
  fetchRecommendedCourse,
  storeCatalogCustomTrainingsSection,
  storeCatalogTrainingsMigratedVersion,
  storeInterestedCourses,
  storeRecommendCourses,
  storeTraining,
} from '../actions';
import type { RecommendationAnswer } from '../answers';
import { MAX_RECOMMENDATIONS } from '../constants';
import { catalogTrainingHeadingSelector, isAiCourseRecommendationsActivatedSelector } from '../selectors';

type Request = typeof fetchRecommendedCourse | typeof fetchInterestedCourses;

/** What the platform finds out about a course can be there before the course itself. */
function* waitForTraining(trainingId: number) {
  while (!(yield* select(catalogTrainingHeadingSelector, trainingId))) {
    yield* take([storeTraining, storeCatalogTrainingsMigratedVersion, storeCatalogCustomTrainingsSection]);
  }
}

function* fetchRecommendation(trainingId: number) {
  const outcome = yield* attempt(
    call(apiCall<RecommendationAnswer | null>, { endpoint: `/training/${trainingId}/recommended` }),
  );
  if (!outcome?.answer) return;
  yield* waitForTraining(trainingId);
  yield* put(storeRecommendCourses(outcome.answer));
}

function* fetchSimilar(trainingId: number) {
  const endpoint = `/training/${trainingId}/recommendations`;
  const params = { max: MAX_RECOMMENDATIONS };
  const outcome = yield* attempt(call(apiCall<InterestedCourse[]>, { endpoint, params }));
  if (!outcome) return;
  yield* waitForTraining(trainingId);
  yield* put(storeInterestedCourses(trainingId, outcome.answer));
}

const trainingOf = ({ payload }: ReturnType<Request>): number => payload.trainingId;

/** Only companies that want it have this advice. */
const whereAdvised = (workflow: (trainingId: number) => unknown) =>
  function* askOfCourse({ payload: { trainingId } }: ReturnType<Request>) {
    if (!(yield* select(isConnectedSelector)) || !(yield* select(isAiCourseRecommendationsActivatedSelector))) return;
    yield* withinSession(call(workflow, trainingId));
  };

export const courseSagas = [
  watchLatestOfEach(fetchRecommendedCourse, trainingOf, whereAdvised(fetchRecommendation)),
  watchLatestOfEach(fetchInterestedCourses, trainingOf, whereAdvised(fetchSimilar)),
];
