import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { customizationSelectorFormatted } from '@/modules/customization/selectors';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import type { RootState } from '@/store/current';
import { TimeHelper } from '@/utils/TimeHelper';
import { getTrainingTypeByKey } from './trainingTypes';
import type { CatalogCardItem, CatalogTrainingRecord, TrainingListType } from './types';

export const isCatalogActivatedSelector = (state: RootState) => customizationSelectorFormatted(state).catalogActivated;

const hasAiFeaturesSelector = settingGenerator('aifeature', 'activated_aifeatures');
const hasCourseRecommendationsSelector = settingGenerator('aifeature', 'activated_course_recommendations');

export const isAiCourseRecommendationsActivatedSelector = (state: RootState): boolean =>
  Boolean(hasAiFeaturesSelector(state) && hasCourseRecommendationsSelector(state));

const allTrainingsSelector = (state: RootState) => state.catalog.all;

const trainingsByIdSelector = createSelector(
  allTrainingsSelector,
  (trainings) => new Map(trainings.map((training) => [training.id, training])),
);

/** The same item for the same training, whatever has changed beside it: only cards with a new one are drawn again. */
const toCardItem = weakMapMemoize(
  ({ id, title, type, image, duration, favorite, recommended }: CatalogTrainingRecord, _locale: string) =>
    ({
      id,
      title,
      type: getTrainingTypeByKey(type),
      image,
      educationalTime: TimeHelper.clockFormatTime(duration),
      isFavorite: favorite,
      isRecommended: recommended,
    }) satisfies CatalogCardItem,
);

/** The cards of a list. */
export const trainingCatalogGenerator = (type: TrainingListType) =>
  createSelector(
    (state: RootState) => state.catalog[type].data,
    trainingsByIdSelector,
    currentLocaleSelector,
    (ids, trainings, locale): CatalogCardItem[] =>
      ids.flatMap((id) => {
        const training = trainings.get(id);
        return training ? [toCardItem(training, locale)] : [];
      }),
  );

/** Also true of a list that was never fetched. */
export const hasLoadedAllGenerator = (type: TrainingListType) => (state: RootState) =>
  state.catalog[type].page >= state.catalog[type].nbPages;

export const nbResultsGenerator = (type: TrainingListType) => (state: RootState) => state.catalog[type].nbResults;
