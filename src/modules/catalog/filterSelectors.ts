import { createSelector } from '@reduxjs/toolkit';
import { t } from '@/i18n/i18n';
import { FilterTypes } from '@/modules/filters/constants';
import { filtersOptionsGenerator, selectedFiltersGenerator } from '@/modules/filters/selectors';
import { getSortOptions } from '@/modules/trainings/filters';
import type { RootState } from '@/store/current';
import { deepEqual } from '@/utils/deepEqual';
import type { CatalogFilterOptions } from './answers';
import {
  areSameFilters,
  filtersFormatted,
  getDefaultFiltersValue,
  formatFormFilterItemsForKeywordComponent as toItems,
} from './filters';
import { catalogDefaultSortSelector, showSessionFiltersSelector, showTypeFilterSelector } from './selectors';
import type { CatalogFilterItem, CatalogFiltersValue, TrainingListType } from './types';

// What the lists of the catalogue are filtered by.

type FiltersSelector = (state: RootState) => Partial<CatalogFiltersValue>;

/** The same record until the company changes its order. */
export const defaultFiltersSelector = createSelector(catalogDefaultSortSelector, getDefaultFiltersValue);

/** What a held list was found by. */
export const heldFiltersGenerator =
  (type: TrainingListType) =>
  ({ catalog }: RootState): Partial<CatalogFiltersValue> | undefined =>
    catalog[type].page > 0 ? (catalog[type].filters ?? {}) : undefined;

/** Whether the list is held as the filters in force would find it. */
export const isHeldGenerator = (type: TrainingListType) =>
  createSelector(
    heldFiltersGenerator(type),
    selectedFiltersGenerator(type),
    catalogDefaultSortSelector,
    (held, selected, isChronological): boolean => held !== undefined && areSameFilters(held, selected, isChronological),
  );

/** Every list has the options of the whole catalogue. */
const optionsSelector: (state: RootState) => CatalogFilterOptions = filtersOptionsGenerator(FilterTypes.trainings);

type Category = NonNullable<CatalogFilterOptions['availableCategories']>[number];

const toCategory = ({ category, subCategories }: Category) => ({
  id: category.id,
  name: category.name,
  imageUrl: category.logoUrl ?? undefined,
  subCategories: (subCategories ?? []).map(({ category: { id, name, logoUrl }, countTrainings }) => ({
    id,
    name: `${name} (${countTrainings})`,
    imageUrl: logoUrl ?? undefined,
  })),
});

const toGroup = ({ value, label, image }: NonNullable<CatalogFilterOptions['groups']>[number]) => ({
  id: value,
  name: label,
  label,
  imageUrl: image ?? undefined,
});

const toLabels = (items: CatalogFilterItem[] = []): string[] => items.map(({ label }) => label);

const NO_CATEGORY = { category: null, subCategory: null };

/** An entry of the dialog for a choice by names, where there is anything to choose. What has no name is left out. */
function toChoice(items: CatalogFilterItem[] | undefined, options?: Parameters<typeof toItems>[0] | null) {
  const named = (options ?? []).filter(({ label }) => label);
  return named.length > 0 ? { value: toLabels(items), options: toItems(named) } : undefined;
}

/** The platform gives them English names. What was chosen may still bear the name of another language of the app. */
function toLanguages(items: CatalogFilterItem[] = [], options?: CatalogFilterOptions['languages']) {
  const named = (options ?? []).map(({ value, label }) => ({
    value,
    label: t(`languages.${label}`, { defaultValue: label }),
  }));
  const ids = items.map(({ id }) => id);
  return toChoice(filtersFormatted(ids, toItems(named)), named);
}

/** What the dialog offers. A filter that has no use in this company is absent. */
export const filtersGenerator = (type: TrainingListType) =>
  createSelector(
    selectedFiltersGenerator(type),
    optionsSelector,
    showTypeFilterSelector,
    showSessionFiltersSelector,
    (selected: Partial<CatalogFiltersValue>, options, hasTypes, hasSessions) => {
      const { availableCategories: categories, groups, priceRange } = options;
      return {
        search: { value: selected.search ?? '' },
        sort: { value: selected.sort ?? 'date_desc', options: getSortOptions() },
        notRegisteredTo: { value: selected.notRegisteredTo ?? false },
        certifying: options.showCertificateCheckbox ? { value: selected.certifying ?? false } : undefined,
        catalogTrainingCategories: categories?.length
          ? { value: selected.catalogTrainingCategories ?? NO_CATEGORY, options: categories.map(toCategory) }
          : undefined,
        groups: groups?.length
          ? { value: (selected.groups ?? []).map(({ id }) => Number(id)), options: groups.map(toGroup) }
          : undefined,
        keywords: toChoice(selected.keywords, options.keywords),
        skills: toChoice(selected.skills, options.skills),
        trainingTypes: hasTypes ? toChoice(selected.trainingTypes, options.trainingTypes) : undefined,
        sessionDateRange: hasSessions ? { value: selected.sessionDateRange ?? { from: '', to: '' } } : undefined,
        locations: hasSessions ? toChoice(selected.locations, options.locations) : undefined,
        languages: hasSessions ? toLanguages(selected.languages, options.languages) : undefined,
        priceRange: priceRange ? { value: selected.priceRange ?? { min: 0, max: 0 }, options: priceRange } : undefined,
      };
    },
  );

export type CatalogFiltersDescriptor = ReturnType<ReturnType<typeof filtersGenerator>>;

const differsGenerator = (ignored: keyof CatalogFiltersValue) => (filtersSelector: FiltersSelector) =>
  createSelector(filtersSelector, defaultFiltersSelector, (filters, defaults): boolean => {
    const usual = new Map<string, unknown>(Object.entries(defaults));
    return Object.entries(filters).some(([name, value]) => name !== ignored && !deepEqual(value, usual.get(name)));
  });

/** What was typed into the search does not count. */
export const hasFiltersGenerator = differsGenerator('search');

/** Another order is no search. */
export const isSearchGenerator = differsGenerator('sort');

export const searchResultsStatsGenerator = (
  filtersSelector: FiltersSelector,
  countSelector: (state: RootState) => number,
) =>
  createSelector(filtersSelector, countSelector, ({ search = '' }, numberOfResults) => ({
    searchTerm: search,
    numberOfResults,
  }));
