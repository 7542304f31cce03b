import { all, call, put, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { removeModulesByTrainingIds } from '@/modules/courseModules/actions';
import { modulesOfflineListSelector } from '@/modules/courseModules/selectors';
import { storeFilterOptions } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { storeFlag } from '@/modules/flags/actions';
import { removeTrainings } from '@/modules/trainings/actions';
import { updateTrainingViewDetails } from '@/modules/trainings/sharedSagas';
import { withLoading } from '@/modules/workflows/loading';
import { watchEvery } from '@/modules/workflows/watchers';
import { objectToQueryString } from '@/utils/query';
import { checkDownloadSteps, deleteDownloadedSteps, removeAllStepsByIds, updateSteps } from '../actions';
import type { AvailableStepAnswer } from '../answers';
import { FLAGS } from '../constants';
import { stepsOfflineFilterOptionsAvailableSelector, stepsOfflineListSelector } from '../selectors/offline';

/** Courses of which nothing else is on the device go from the store, too. Gives the others. */
function* removeSteps(stepIds: number[]) {
  const downloaded = yield* select(stepsOfflineListSelector);
  const classrooms = yield* select(modulesOfflineListSelector);
  const listCourses = (elements: { trainingId?: number }[]) => elements.flatMap(({ trainingId }) => trainingId ?? []);
  const stillNeeded = new Set(listCourses([...downloaded.filter(({ id }) => !stepIds.includes(id)), ...classrooms]));
  const courses = [...new Set(listCourses(downloaded.filter(({ id }) => stepIds.includes(id))))];
  const outdated = courses.filter((id) => !stillNeeded.has(id));

  yield* put(removeAllStepsByIds(stepIds));
  if (outdated.length > 0) {
    yield* put(removeModulesByTrainingIds(outdated));
    yield* put(removeTrainings(outdated));
  }
  yield* put(deleteDownloadedSteps(stepIds, true));
  return courses.filter((id) => stillNeeded.has(id));
}

const checkSteps = withLoading(
  { loading: FLAGS.CHECK_DOWNLOADED_STEPS_LOADING, error: FLAGS.CHECK_DOWNLOADED_STEPS_ERROR },
  function* (stepsId: number[]) {
    const query = encodeURI(objectToQueryString({ stepsId }));
    const answer = yield* getFromMiddleware<AvailableStepAnswer[] | null>(`/steps/getStepsAvailable?${query}`);
    // Anything else would take all downloads away.
    if (!Array.isArray(answer)) throw new Error('The platform does not tell which steps it has');

    const available = answer.map(({ stepId, stepTitle }) => ({ stepId: Number(stepId), stepTitle }));
    const known = new Set(available.map(({ stepId }) => stepId));
    // What was downloaded meanwhile is none of those that the platform was asked about.
    const missing = (yield* select(stepsOfflineListSelector))
      .map(({ id }) => id)
      .filter((id) => stepsId.includes(id) && !known.has(id));
    const changedCourses = missing.length > 0 ? yield* call(removeSteps, missing) : [];
    yield* put(updateSteps(available));
    yield* all(changedCourses.map((id) => call(updateTrainingViewDetails, id)));
  },
);

function* checkDownloadStepsSaga({ payload: { stepsIds } }: ReturnType<typeof checkDownloadSteps>) {
  const options = yield* select(stepsOfflineFilterOptionsAvailableSelector);
  yield* put(storeFilterOptions(FilterTypes.download_courses, options));
  if (yield* select(isConnectedSelector)) yield* call(checkSteps, stepsIds);
  else yield* put(storeFlag(FLAGS.CHECK_DOWNLOADED_STEPS_LOADING, false));
}

export const availabilitySagas = [watchEvery(checkDownloadSteps, checkDownloadStepsSaga)];
