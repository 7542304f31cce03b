import { delay, put, select } from 'typed-redux-saga';
import { redirectCatalogFilters } from '@/modules/catalog/actions';
import { isCatalogActivatedSelector } from '@/modules/catalog/selectors';
import { getTrainingViewDetails } from '@/modules/trainings/sharedSagas';
import { attempt } from '@/modules/workflows/attempt';
import { onlineOrTell } from '@/modules/workflows/offline';
import { watchEvery } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { Helpers } from '@/utils/Helpers';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { redirectUserToPerimeter } from '../actions';
import { getObjectiveDetailPerimeterLoadingFlagKey } from '../constants';
import type { PerimeterType } from '../types';
import { isInFront } from './isInFront';

/** Milliseconds in which the pressed row shows that something happens. */
const PAUSE_BEFORE_PAGE = 400;

/** A course that the learner does not follow has its page in the catalogue. */
function* openTraining(trainingId: number, title: string) {
  yield* delay(PAUSE_BEFORE_PAGE);
  const isFollowed = yield* attempt(getTrainingViewDetails(trainingId));
  if (isInFront()) NavigationService.navigate(isFollowed ? 'Training' : 'CatalogTraining', { trainingId, title });
}

function* openPath(id: number, title: string) {
  yield* delay(PAUSE_BEFORE_PAGE);
  if (isInFront()) NavigationService.navigate('TrainingPathDetail', { id, title });
}

function* openCategory(category: number) {
  if (!(yield* select(isCatalogActivatedSelector))) return;
  const filters = Helpers.objectToQueryString({ 'catalogTrainingCategories[category]': category });
  yield* put(redirectCatalogFilters(filters, 'trainings', 'deepLink'));
}

const WAYS = {
  training: openTraining,
  training_path: openPath,
  training_category: openCategory,
  objective: undefined,
} satisfies Record<PerimeterType, unknown>;

function* redirectSaga({ payload }: ReturnType<typeof redirectUserToPerimeter>) {
  const { id, perimeterTypeOriginal: type, perimeterTitle } = payload;
  const open = WAYS[type];
  if (!id || !open) return;
  yield* whileLoading(getObjectiveDetailPerimeterLoadingFlagKey(id, type), () => open(id, perimeterTitle));
}

export const waysSagas = [watchEvery(redirectUserToPerimeter, onlineOrTell(redirectSaga))];
