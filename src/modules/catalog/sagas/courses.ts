import { call, put, race, select, take } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { clearStore, clearStoreAll } from '@/modules/authentication/actions';
import { isConnectedSelector } from '@/modules/connection/selectors';
import type { InterestedCourse } from '@/modules/trainings/answers';
import { attempt } from '@/modules/workflows/attempt';
import { watchEvery } from '@/modules/workflows/watchers';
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
    call(apiCall<RecommendationAnswer>, { endpoint: `/training/${trainingId}/recommended` }),
  );
  if (!outcome) return;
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

/** Of each course the latest request counts, until the session ends. */
const watchLatestOfCourse = (request: Request, workflow: (trainingId: number) => unknown) =>
  watchEvery(request, function* askOfCourse({ payload: { trainingId } }: ReturnType<Request>) {
    if (!(yield* select(isConnectedSelector)) || !(yield* select(isAiCourseRecommendationsActivatedSelector))) return;
    const isNewer = (action: unknown) => request.match(action) && action.payload.trainingId === trainingId;
    yield* race([call(workflow, trainingId), take(isNewer), take([clearStore, clearStoreAll])]);
  });

export const courseSagas = [
  watchLatestOfCourse(fetchRecommendedCourse, fetchRecommendation),
  watchLatestOfCourse(fetchInterestedCourses, fetchSimilar),
];
