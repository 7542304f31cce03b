import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { fileUriByScreenFormatter } from '@/modules/media/formatters';
import { getScreenState } from '@/modules/media/selectors';
import type { RootState } from '@/store/current';
import { deepEqual } from '@/utils/deepEqual';
import { toCard } from './cards';
import { MEDIA_SCREEN, SEARCH_ORDER } from './constants';
import { getDefaultFiltersValue, getValidFiltersValue, toFiltersQuery } from './filters';
import type { ObjectiveListState, ObjectiveRecord, ObjectivesFiltersValue, ObjectivesKind } from './types';

export const isGamificationActivatedSelector = settingGenerator('objectives', 'activated_gamification');

export const selectedObjectiveIdSelector = (state: RootState) => state.objectives.selectedObjectiveId;

export const levelsSelector = (state: RootState) => state.objectives.levels;

export const areLevelsShownSelector = (state: RootState): boolean =>
  Boolean(isGamificationActivatedSelector(state)) && levelsSelector(state).data.length > 0;

export const screenSelector = (state: RootState, kind: ObjectivesKind): ObjectiveListState => state.objectives[kind];

/** Null behind the last page. */
export const nextCursorSelector = (state: RootState, kind: ObjectivesKind): string | null =>
  screenSelector(state, kind).nextCursor || null;

export const itemSelector = (state: RootState, kind: ObjectivesKind, id: number): ObjectiveRecord | undefined =>
  screenSelector(state, kind).items[id];

/** The same card for the same goal, whatever has changed beside it: only those with a new one are drawn again. */
const toKnownCard = weakMapMemoize((objective: ObjectiveRecord, id: number, imageUrl: string, _locale: string) =>
  toCard(objective, id, imageUrl),
);

/** The cards of a list. One goal can be among them twice. */
export const objectivesGenerator = (kind: ObjectivesKind) =>
  createSelector(
    (state: RootState) => screenSelector(state, kind).list,
    (state: RootState) => screenSelector(state, kind).items,
    (state: RootState) => getScreenState(state, 'images', MEDIA_SCREEN),
    currentLocaleSelector,
    (list, items, images, locale) =>
      list.flatMap((id) => {
        const objective = items[id];
        if (!objective) return [];
        const imageUrl = objective.imgUrl ? fileUriByScreenFormatter(images, objective.imgUrl) : '';
        return [toKnownCard(objective, id, imageUrl, locale)];
      }),
  );

export const selectedFilterSelector = (state: RootState) => state.objectives.selectedFilters;

const filtersOptionsSelector = (state: RootState) => state.objectives.filtersOptions;

/** A list belongs to these filters. */
export const filtersQuerySelector = createSelector(selectedFilterSelector, toFiltersQuery);

export const selectedFiltersValueSelector = createSelector(
  selectedFilterSelector,
  filtersOptionsSelector,
  getValidFiltersValue,
);

/** What the lists can be filtered by, and what is chosen. */
export const filtersSelector = createSelector(
  selectedFiltersValueSelector,
  filtersOptionsSelector,
  ({ search, startDate, endDate, gamification, xp }, { maxPoints }) => ({
    search: { value: search },
    startDate: { value: startDate },
    endDate: { value: endDate },
    gamification: { value: gamification },
    xp: maxPoints ? { value: xp, minPoints: 0, maxPoints } : undefined,
  }),
);

/** What the slider offered filters nothing. */
const isChosen = ([name, value]: [string, unknown]): boolean => {
  const { metadata: _, ...bounds } = Object(value);
  const chosen = typeof value === 'object' ? bounds : value;
  return value !== undefined && !deepEqual(chosen, Reflect.get(getDefaultFiltersValue(), name));
};

export const hasFiltersSelector = createSelector(selectedFilterSelector, (filters: Partial<ObjectivesFiltersValue>) =>
  Object.entries(filters).some(isChosen),
);

/** The lists that have the goal among their records, also among those of earlier visits. */
export function objectiveByIdSelector(state: RootState, id: number): ObjectivesKind | undefined {
  return SEARCH_ORDER.findLast((kind) => itemSelector(state, kind, id));
}
