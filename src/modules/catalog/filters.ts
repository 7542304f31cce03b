import { t } from '@/i18n/i18n';
import type { FilterOption } from '@/modules/trainings/answers';
import { fromDeviceClock, toClock } from '@/utils/clockTime';
import { deepEqual } from '@/utils/deepEqual';
import type { parseUrlParams } from '@/utils/query';
import { filterEmptyValues, isObject } from '@/utils/records';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';
import type { CatalogFilterOptions } from './answers';
import type { CatalogFilterItem, CatalogFiltersValue, TrainingListType } from './types';

type Id = CatalogFilterItem['id'];

/** The fields that hold a choice of what the platform offers under the same names. */
const CHOICES = ['trainingTypes', 'groups', 'keywords', 'locations', 'languages', 'skills'] as const;
type Choice = (typeof CHOICES)[number];

/** A filter value as the platform reads it. */
export interface CatalogFiltersRequest extends Partial<Record<Choice, Id[]>> {
  search?: string;
  sort: string;
  order: string;
  notRegisteredTo?: true;
  certifying?: true;
  catalogTrainingCategories?: { category: number; subCategory: number | 'all' };
  priceRange?: { min: number; max: number };
  /** Days, such as "2026-03-09". */
  sessionDateRange?: { startDate: string; endDate: string };
}

const getDefaultSort = (isChronological: boolean) => (isChronological ? 'date_desc' : 'name_asc');

/** A new one at each call: what is drawn reads `defaultFiltersSelector`. */
export const getDefaultFiltersValue = (isChronological: boolean): CatalogFiltersValue => ({
  search: '',
  sort: getDefaultSort(isChronological),
  notRegisteredTo: false,
  certifying: false,
  keywords: [],
  skills: [],
  languages: [],
  locations: [],
  groups: [],
  trainingTypes: [],
  catalogTrainingCategories: { category: null, subCategory: null },
  priceRange: { min: 0, max: 0 },
  sessionDateRange: { from: '', to: '' },
});

const toIds = (items: CatalogFilterItem[]): Id[] => items.map(({ id }) => id);
const toNumbers = (items: CatalogFilterItem[]): number[] => items.map(({ id }) => Number.parseInt(String(id), 10));

const toDay = (date: Date | string): string => TimeHelper.formatDate(date, GlobalDateFormats.mysqldate);

/** `isChronological` tells how the company orders courses: see `catalogDefaultSortSelector`. */
export function formatFiltersReducerToDTO(
  value: Partial<CatalogFiltersValue>,
  isChronological = true,
): CatalogFiltersRequest {
  const { search, notRegisteredTo, certifying, keywords, skills, languages, locations, groups, trainingTypes } = value;
  const { category, subCategory } = value.catalogTrainingCategories ?? {};
  const { from, to } = value.sessionDateRange ?? {};
  const [field = '', order = ''] = (value.sort || getDefaultSort(isChronological)).split('_');
  return {
    search,
    sort: field.replace(/^date$/, 'creationDate'),
    order,
    ...(notRegisteredTo && { notRegisteredTo }),
    ...(certifying && { certifying }),
    ...(keywords && { keywords: toNumbers(keywords) }),
    ...(skills && { skills: toNumbers(skills) }),
    ...(languages && { languages: toNumbers(languages) }),
    ...(locations && { locations: toIds(locations) }),
    ...(groups && { groups: toNumbers(groups) }),
    ...(trainingTypes && { trainingTypes: toIds(trainingTypes) }),
    ...(category && { catalogTrainingCategories: { category, subCategory: subCategory || 'all' } }),
    ...(value.priceRange?.max && { priceRange: value.priceRange }),
    ...(from && to && { sessionDateRange: { startDate: toDay(from), endDate: toDay(to) } }),
  };
}

/** Whether the platform finds the same by both, in the same order. */
export function areSameFilters(
  some: Partial<CatalogFiltersValue>,
  others: Partial<CatalogFiltersValue>,
  isChronological: boolean,
): boolean {
  const [request, other] = [some, others].map((value) =>
    filterEmptyValues(formatFiltersReducerToDTO(value, isChronological)),
  );
  return deepEqual(request, other);
}

/** What `parseUrlParams` makes of a link's query. */
type LinkQuery = ReturnType<typeof parseUrlParams>;

/** The filters that a link names, with the bare ids of what is chosen. */
export type LinkedFilters = Partial<Omit<CatalogFiltersValue, Choice> & Record<Choice, Id[]>>;

function readSort({ sort, order }: LinkQuery, isChronological: boolean): CatalogFiltersValue['sort'] {
  if (!sort) return getDefaultSort(isChronological);
  const isByDate = sort === 'creationDate' || (sort !== 'name' && isChronological);
  const isDescending = order === 'desc' || (order !== 'asc' && isChronological);
  return `${isByDate ? 'date' : 'name'}_${isDescending ? 'desc' : 'asc'}`;
}

/** The fields of a name such as "priceRange[max]". */
const readGroup = (value: LinkQuery[string] | undefined): Record<string, Id | undefined> =>
  isObject(value) ? value : {};

const readNumber = (value: Id | undefined): number | null => (typeof value === 'number' && value ? value : null);

/** The day begins where the learner is. */
function readDay(text: Id | undefined): Date | undefined {
  const day = typeof text === 'string' ? fromDeviceClock(toClock(text)) : undefined;
  return day?.isValid() ? day.toDate() : undefined;
}

export function formatFiltersDeepLink(query: LinkQuery, isChronological = true): LinkedFilters {
  const { search, certifying, notRegisteredTo, catalogTrainingCategories } = query;
  const { category, subCategory } = readGroup(catalogTrainingCategories);
  const { min, max } = readGroup(query.priceRange);
  const { startDate, endDate } = readGroup(query.sessionDateRange);
  const [from, to] = [readDay(startDate), readDay(endDate)];
  const choices = CHOICES.filter((name) => name in query);
  return {
    ...(catalogTrainingCategories && {
      catalogTrainingCategories: { category: readNumber(category), subCategory: readNumber(subCategory) },
    }),
    sort: readSort(query, isChronological),
    ...(search && { search: String(search) }),
    ...(certifying && { certifying: true }),
    ...(notRegisteredTo && { notRegisteredTo: true }),
    ...Object.fromEntries(choices.map((name) => [name, isObject(query[name]) ? Object.values(query[name]) : []])),
    ...(readNumber(max) && { priceRange: { min: Number(min ?? 0), max: Number(max) } }),
    ...(from && to && { sessionDateRange: { from, to } }),
  };
}

/** Names are what the dialog's lists search and choose by. */
export const formatFormFilterItemsForKeywordComponent = (options: readonly FilterOption<Id>[]): CatalogFilterItem[] =>
  options.map(({ value, label }) => ({ id: value, label, name: label }));

/** In the order of the ids. The number 12 is not the text "12". */
export const filtersFormatted = (ids: readonly Id[], items: readonly CatalogFilterItem[]): CatalogFilterItem[] =>
  ids.flatMap((id) => items.find((item) => item.id === id) ?? []);

/** What a link names, in the form of what is stored. What the platform does not offer is left out. */
export function formatFiltersDeeplinkToReducer(
  linked: LinkedFilters,
  options: CatalogFilterOptions,
): Partial<CatalogFiltersValue> {
  const { sort, search, certifying, notRegisteredTo, catalogTrainingCategories, sessionDateRange } = linked;
  const choices = CHOICES.filter((name) => linked[name]?.length && options[name]?.length);
  return {
    sort,
    notRegisteredTo: notRegisteredTo ?? false,
    sessionDateRange: sessionDateRange ?? { from: '', to: '' },
    certifying: Boolean(options.showCertificateCheckbox && certifying),
    ...(search && { search }),
    ...(catalogTrainingCategories?.category && { catalogTrainingCategories }),
    ...Object.fromEntries(
      choices.map((name) => [
        name,
        filtersFormatted(linked[name] ?? [], formatFormFilterItemsForKeywordComponent(options[name] ?? [])),
      ]),
    ),
  };
}

const LINKED_TITLES = {
  recommendedTrainings: 'recommended_trainings',
  myFavorites: 'favorites',
  myGroupsTrainings: 'followed_by_my_groups',
} as const;

const hasLinkedTitle = (type: TrainingListType): type is keyof typeof LINKED_TITLES => type in LINKED_TITLES;

/** For the page of a list that a link names. Links lead to three of them. */
export const formatNavigationIntoTrainingList = (type: TrainingListType) =>
  hasLinkedTitle(type) ? { title: t(LINKED_TITLES[type]), catalogSection: type } : undefined;
