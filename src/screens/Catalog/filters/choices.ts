import type { CatalogFiltersDescriptor } from '@/modules/catalog/filterSelectors';
import { filtersFormatted } from '@/modules/catalog/filters';
import type { CatalogFilterItem, CatalogFiltersValue } from '@/modules/catalog/types';

/** The filters whose options are chosen by their names. */
export type NamedFilter = 'keywords' | 'skills' | 'trainingTypes' | 'locations' | 'languages';

/** What the dialog edits: a filter value with names and, of groups, ids in the place of what they stand for. */
export interface Choices
  extends Omit<CatalogFiltersValue, 'search' | 'groups' | NamedFilter>,
    Record<NamedFilter, string[]> {
  groups: number[];
}

/** Nothing is chosen of what is not offered. */
export const readChoices = (
  sort: CatalogFiltersValue['sort'],
  offered: Partial<CatalogFiltersDescriptor> = {},
): Choices => ({
  sort,
  notRegisteredTo: offered.notRegisteredTo?.value ?? false,
  certifying: offered.certifying?.value ?? false,
  keywords: offered.keywords?.value ?? [],
  skills: offered.skills?.value ?? [],
  languages: offered.languages?.value ?? [],
  locations: offered.locations?.value ?? [],
  groups: offered.groups?.value ?? [],
  trainingTypes: offered.trainingTypes?.value ?? [],
  catalogTrainingCategories: offered.catalogTrainingCategories?.value ?? { category: null, subCategory: null },
  priceRange: offered.priceRange?.value ?? { min: 0, max: 0 },
  sessionDateRange: offered.sessionDateRange?.value ?? { from: '', to: '' },
});

/** What has gone from the options is left out. */
export function toFiltersValue(choices: Choices, offered: CatalogFiltersDescriptor): CatalogFiltersValue {
  const findItems = (name: NamedFilter): CatalogFilterItem[] =>
    choices[name].flatMap((chosen) => offered[name]?.options.find(({ label }) => label === chosen) ?? []);
  return {
    ...choices,
    search: offered.search.value,
    keywords: findItems('keywords'),
    skills: findItems('skills'),
    languages: findItems('languages'),
    locations: findItems('locations'),
    groups: filtersFormatted(choices.groups, offered.groups?.options ?? []),
    trainingTypes: findItems('trainingTypes'),
  };
}
