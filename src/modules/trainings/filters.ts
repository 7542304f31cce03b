import { type TranslationKey, t } from '@/i18n/i18n';
import { getTrainingTypeByKey } from '@/modules/catalog/trainingTypes';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import type { RootState } from '@/store/current';
import type { parseUrlParams } from '@/utils/query';
import { isObject } from '@/utils/records';
import { availableSortOptions } from './constants';
import { DeadlineType } from './listTypes';
import type { MyTrainingsFiltersValue } from './types';

/** A filter value as the platform reads it. */
export interface MyTrainingsFiltersDTO {
  search?: string;
  sort: string;
  order: string;
  trainingType?: string;
  trainingPath?: number | string;
  trainingCategories?: number[];
  /** `soonToBeLate` and `late`, where they are asked for. */
  deadline?: Record<string, true>;
}

const trainingOrderSelector = settingGenerator('mytrainings', 'training_order');

/** Whether the company lists courses by their date, and not by their name. */
export const trainingsDefaultSortSelector = (state: RootState): boolean =>
  (trainingOrderSelector(state) ?? 'chronological') === 'chronological';

/** `isChronological` tells how the company orders courses: see `trainingsDefaultSortSelector`. */
export const getDefaultFiltersValue = (isChronological: boolean): MyTrainingsFiltersValue => ({
  sort: isChronological ? 'date_desc' : 'name_asc',
  search: '',
  trainingCategories: [],
  trainingType: '',
  trainingPath: '',
  deadlines: [],
});

/** A filter value as lists on the device read it. */
export type ValidFiltersValue = Omit<MyTrainingsFiltersValue, 'trainingCategories'> & { categories: number[] };

/** Completes what was chosen. */
export const getValidFiltersValue = (
  value: Partial<MyTrainingsFiltersValue>,
  defaults: MyTrainingsFiltersValue,
): ValidFiltersValue => ({
  sort: value.sort || defaults.sort,
  search: value.search || defaults.search,
  trainingType: value.trainingType || defaults.trainingType,
  trainingPath: value.trainingPath || defaults.trainingPath,
  categories: value.trainingCategories ?? defaults.trainingCategories,
  deadlines: value.deadlines ?? defaults.deadlines,
});

/** Requests and links have other names for them. */
const DEADLINES = [
  ['soonToBeLate', DeadlineType.SoonToBeLate],
  ['late', DeadlineType.Late],
] as const;

export function formatFiltersReducerToDTO(
  { search, sort = '', trainingType, trainingPath, trainingCategories, deadlines }: Partial<MyTrainingsFiltersValue>,
  isChronological = true,
): MyTrainingsFiltersDTO {
  const [field = '', order] = sort.split('_');
  return {
    search,
    sort: field.replace(/^date$/, 'registrationDate') || (isChronological ? 'registrationDate' : 'name'),
    order: order ?? (isChronological ? 'desc' : 'asc'),
    ...(trainingType && { trainingType }),
    ...(trainingPath && { trainingPath }),
    ...(trainingCategories && { trainingCategories }),
    ...(deadlines && {
      deadline: Object.fromEntries(
        DEADLINES.filter(([, value]) => deadlines.includes(value)).map(([name]) => [name, true]),
      ),
    }),
  };
}

/** What the dialog hands over has the form of what is stored. */
export const formatMyTrainingsFiltersModalToDTO = formatFiltersReducerToDTO;

/** What `parseUrlParams` makes of a link's query. */
type LinkQuery = ReturnType<typeof parseUrlParams>;

function readSort({ sort, order }: LinkQuery, isChronological: boolean): string {
  if (!sort || !order) return isChronological ? 'date_desc' : 'name_asc';
  return `${sort === 'registrationDate' ? 'date' : 'name'}_${order === 'desc' ? 'desc' : 'asc'}`;
}

/** The filters that a link names. */
export function formatFiltersDeepLink(query: LinkQuery, isChronological = true): Partial<MyTrainingsFiltersValue> {
  const { search, trainingType, trainingPath, trainingCategories, deadline } = query;
  return {
    ...(search !== undefined && { search: String(search) }),
    sort: readSort(query, isChronological),
    ...(trainingType && { trainingType: String(trainingType) }),
    ...(trainingPath && { trainingPath: String(trainingPath) }),
    ...(isObject(trainingCategories) && { trainingCategories: Object.values(trainingCategories).map(Number) }),
    ...(isObject(deadline) && {
      deadlines: DEADLINES.filter(([name]) => deadline[name]).map(([, value]) => value),
    }),
  };
}

const SORT_OPTIONS = Object.values(availableSortOptions)
  .sort((a, b) => a.order - b.order)
  .map(({ value, translationKey }) => ({ value, translationKey }));

/** Always the same list. */
export const getSortOptions = () => SORT_OPTIONS;

/** The kind of a course in the user's language. */
export const getTrainingType = (kind?: string): string | undefined => getTrainingTypeByKey(kind) || undefined;

const PATH_TYPES = new Map<string, TranslationKey>([
  ['blended', 'blended_path'],
  ['elearning', 'elearning_path'],
  ['physical', 'presential_path'],
]);

/** The kind of a learning path in the user's language. */
export function getPathType(kind = ''): string | undefined {
  const key = PATH_TYPES.get(kind);
  return key && t(key);
}
