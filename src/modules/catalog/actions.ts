import { createAction } from '@reduxjs/toolkit';
import { storeFlag } from '@/modules/flags/persisted/actions';
import { ALLOWED_FLAGS } from '@/modules/flags/persisted/constants';
import type { InterestedCourse } from '@/modules/trainings/answers';
import type { RecipientAnswer, RecommendationAnswer } from './answers';
import type {
  CatalogFiltersValue,
  CatalogTrainingDetail,
  FavoriteAct,
  RegistrationOptions,
  TrainingListType,
  TrainingMail,
  TrainingSectionType,
  TrainingsPage,
} from './types';

const FETCH_CATALOG = 'catalog-migrated/fetch-catalog-training-list';
const FETCH_TRAININGS_LIST = 'catalog/fetch-trainings-list';

/** The list with the short ones above it. */
export const fetchCatalog = createAction(FETCH_CATALOG, (type: TrainingListType) => ({
  payload: { isInitialFetch: true, type },
}));

export const refreshCatalogTrainings = createAction(FETCH_CATALOG, (type: TrainingListType) => ({
  payload: { isInitialFetch: false, type },
}));

/** The filters are in force once their first page is there. */
export const fetchCatalogWithFilters = createAction(
  'catalog-migrated/fetch-catalog-training-list-with-filters',
  (type: TrainingListType, filters: Partial<CatalogFiltersValue>, page?: number) => ({
    payload: { page, isInitialFetch: true, type, filters },
  }),
);

/** One list alone. */
export const fetchTrainingsList = createAction(FETCH_TRAININGS_LIST, (type: TrainingListType) => ({
  payload: { isInitialFetch: true, isRefresh: false, type },
}));

export const refreshTrainingList = createAction(FETCH_TRAININGS_LIST, (type: TrainingListType) => ({
  payload: { isInitialFetch: false, isRefresh: true, type },
}));

export const loadMoreTrainings = createAction(
  'catalog-migrated/load-more-catalog-training-list',
  (type: TrainingListType) => ({ payload: { type } }),
);

/** `filters` are those that the page was found by. An update leaves whoever reads the list at their place. */
export const storeCatalogTrainingsMigratedVersion = createAction(
  'catalog-migrated/store-catalog-trainings',
  (page: TrainingsPage, type: TrainingListType, filters: Partial<CatalogFiltersValue> = {}, isUpdate = false) => ({
    payload: page,
    meta: { type, filters, isUpdate },
  }),
);

/** The first courses of a list, for above the whole catalogue. */
export const storeCatalogCustomTrainingsSection = createAction(
  'catalog-migrated/store-catalog-trainings-section',
  (page: TrainingsPage, type: TrainingSectionType) => ({ payload: page, meta: { type } }),
);

export const resetCatalogListType = createAction(
  'catalog-migrated/reset-catalog-list',
  (type: TrainingSectionType) => ({ payload: { type } }),
);

/** What the course's own page has learnt of it. */
export const storeTraining = createAction(
  'STORE_CATALOG_TRAINING',
  (trainingId: number, data: Partial<CatalogTrainingDetail & RegistrationOptions>, lastFetchDate = Date.now()) => ({
    payload: { trainingId, data, lastFetchDate },
  }),
);

export const favoriteTraining = createAction('catalog/favorite-training', ({ trainingId }: { trainingId: number }) => ({
  payload: { trainingId },
}));

export const unfavoriteTraining = createAction(
  'catalog/unfavorite-training',
  ({ trainingId }: { trainingId: number }) => ({ payload: { trainingId } }),
);

export const changeFavoriteTrainingState = createAction(
  'catalog/change-favorite-training-state',
  (trainingId: number, act: FavoriteAct) => ({ payload: { trainingId, act } }),
);

/** Asks whether the course suits the learner. */
export const fetchRecommendedCourse = createAction('catalog/fetch-recommended-course', (trainingId: number) => ({
  payload: { trainingId },
}));

export const storeRecommendCourses = createAction(
  'catalog/store-recommended-courses',
  (recommendedCourse: RecommendationAnswer) => ({ payload: { recommendedCourse } }),
);

/** Asks for courses that are about the same. */
export const fetchInterestedCourses = createAction('catalog/fetch-interested-courses', (trainingId: number) => ({
  payload: { trainingId },
}));

export const storeInterestedCourses = createAction(
  'catalog/store-interested-courses',
  (trainingId: number, interestedCourses: InterestedCourse[]) => ({ payload: { trainingId, interestedCourses } }),
);

export const fetchUsersAvailableToShareTraining = createAction(
  'catalog-migrated/fetch-users-available-to-share-training',
  (callback: (isSuccess: boolean, recipients: RecipientAnswer[]) => void) => ({ payload: { callback } }),
);

export const shareTrainingByEmail = createAction(
  'catalog-migrated/share-training-by-email',
  (mail: TrainingMail & { callback: (isSuccess: boolean) => void }) => ({ payload: mail }),
);

/** For a link to a filtered catalogue, whose query the filters are. */
export const redirectCatalogFilters = createAction(
  'catalog/redirect-catalog-filters',
  (filters: string, type: TrainingListType, origin: string) => ({ payload: { filters, type, origin } }),
);

/** For good. */
export const hideLongPressTip = () => storeFlag(ALLOWED_FLAGS.CATALOG_HIDE_LONG_PRESS_TIP, true);
