import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { customizationSelectorFormatted } from '@/modules/customization/selectors';
import { ALLOWED_FLAGS } from '@/modules/flags/persisted/constants';
import { createFlagSelector } from '@/modules/flags/persisted/selectors';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import type { RootState } from '@/store/current';
import { TimeHelper } from '@/utils/TimeHelper';
import { getTrainingTypeByKey } from './trainingTypes';
import type { CatalogCardItem, CatalogTrainingRecord, TrainingListType, TrainingSectionType } from './types';

// What the company has switched on.

export const isCatalogActivatedSelector = (state: RootState) => customizationSelectorFormatted(state).catalogActivated;

/** Whether the company has switched something on. */
export const isOn = (section: string, key: string) => {
  const settingSelector = settingGenerator(section, key);
  return (state: RootState): boolean => Boolean(settingSelector(state));
};

export const isCatalogShareActivatedSelector = isOn('catalog', 'catalog_share_training');
export const isCatalogFavoriteActivatedSelector = isOn('catalog', 'activated_favorites');
export const isRecommendedTrainingActivatedSelector = isOn('catalog', 'activated_recommended_trainings');
export const isFollowByMyGroupActivatedSelector = isOn('catalog', 'activated_followed_by_my_group');
export const isRecentTrainingActivatedSelector = isOn('catalog', 'activated_recents');
export const showTypeFilterSelector = isOn('catalog', 'filtertrainingtype');
export const showSessionFiltersSelector = isOn('catalog', 'filtersessiondateandlocation');

const hasAiFeaturesSelector = isOn('aifeature', 'activated_aifeatures');
const hasCourseRecommendationsSelector = isOn('aifeature', 'activated_course_recommendations');

export const isAiCourseRecommendationsActivatedSelector = (state: RootState): boolean =>
  hasAiFeaturesSelector(state) && hasCourseRecommendationsSelector(state);

const hasEdFlexSelector = isOn('edflex', 'activated');
const hasUdemySelector = isOn('udemy', 'activated');

export const catalogExternalSelector = (state: RootState): boolean =>
  hasEdFlexSelector(state) || hasUdemySelector(state);

const listOrderSelector = settingGenerator('catalog', 'activated_list_order');

/** Whether the company lists courses by their date, and not by their name. */
export const catalogDefaultSortSelector = (state: RootState): boolean =>
  (listOrderSelector(state) ?? 'chronological') === 'chronological';

const isTipHiddenSelector = createFlagSelector(ALLOWED_FLAGS.CATALOG_HIDE_LONG_PRESS_TIP);

/** Whether to say that a long press on a course has something to offer. */
export const shouldShowLongPressTipSelector = (state: RootState): boolean =>
  isCatalogActivatedSelector(state) &&
  (isCatalogShareActivatedSelector(state) || isCatalogFavoriteActivatedSelector(state)) &&
  !isTipHiddenSelector(state);

// Courses and their lists.

const trainingsByIdSelector = createSelector(
  (state: RootState) => state.catalog.all,
  (trainings) => new Map(trainings.map((training) => [training.id, training])),
);

/** All that is known of a course. */
export const catalogTrainingHeadingSelector = (
  state: RootState,
  trainingId: number,
): CatalogTrainingRecord | undefined => trainingsByIdSelector(state).get(trainingId);

/** Marked on another device, a course may stand in the list while what is held of it knows no mark. */
const listedFavoritesSelector = createSelector(
  (state: RootState) => state.catalog.myFavorites.data,
  (state: RootState) => state.catalog.sections.myFavorites.data,
  (ids, firstIds) => new Set([...ids, ...firstIds]),
);

export const isFavoriteSelector = (state: RootState, trainingId: number): boolean =>
  listedFavoritesSelector(state).has(trainingId) ||
  catalogTrainingHeadingSelector(state, trainingId)?.favorite === true;

/** The same item for the same training, whatever has changed beside it: only cards with a new one are drawn again. */
const toCardItem = weakMapMemoize(
  (
    { id, title = '', type, image = '', duration, favorite = false, recommended = false }: CatalogTrainingRecord,
    isListedFavorite: boolean,
    _locale: string,
  ): CatalogCardItem => ({
    id,
    title,
    type: getTrainingTypeByKey(type),
    image,
    educationalTime: TimeHelper.clockFormatTime(duration),
    isFavorite: favorite || isListedFavorite,
    isRecommended: recommended,
  }),
);

const cardsSelector = (idsSelector: (state: RootState) => number[]) =>
  createSelector(
    idsSelector,
    trainingsByIdSelector,
    listedFavoritesSelector,
    currentLocaleSelector,
    (ids, trainings, favorites, locale) =>
      ids.flatMap((id) => {
        const training = trainings.get(id);
        return training ? [toCardItem(training, favorites.has(id), locale)] : [];
      }),
  );

/** The cards of a list, or with `isSection` those of its first courses. */
export function trainingCatalogGenerator(type: TrainingListType, isSection?: false): CardsSelector;
export function trainingCatalogGenerator(type: TrainingSectionType, isSection: true): CardsSelector;
export function trainingCatalogGenerator(type: TrainingListType, isSection = false): CardsSelector {
  const idsSelector = ({ catalog }: RootState) =>
    isSection && type !== 'trainings' ? catalog.sections[type].data : catalog[type].data;
  return cardsSelector(idsSelector);
}

type CardsSelector = (state: RootState) => CatalogCardItem[];

/** Also true of a list that was never fetched. */
export const hasLoadedAllGenerator = (type: TrainingListType) => (state: RootState) =>
  state.catalog[type].page >= state.catalog[type].nbPages;

export const isNeverFetchedGenerator = (type: TrainingListType) => (state: RootState) => state.catalog[type].page === 0;

/** In milliseconds. */
export const lastFetchDateGenerator = (type: TrainingListType) => (state: RootState) =>
  state.catalog[type].lastFetchDate;

export const nbResultsGenerator = (type: TrainingListType) => (state: RootState) => state.catalog[type].nbResults;
