import { DeadlineType } from '@/modules/trainings/listTypes';
import { TAB_INDEXES } from './constants';
import type { PathFiltersValue } from './types';

/** `isChronological` tells how the company orders what its people learn: by date, or by name. */
export const getDefaultFiltersValue = (isChronological: boolean): PathFiltersValue => ({
  search: '',
  sort: isChronological ? 'date_desc' : 'name_asc',
  type: '',
  deadlines: [],
});

/** Completes what was chosen. */
export const getValidFiltersValue = (
  { search, sort, type, deadlines }: Partial<PathFiltersValue>,
  defaults: PathFiltersValue,
): PathFiltersValue => ({
  search: search || defaults.search,
  sort: sort || defaults.sort,
  type: type || defaults.type,
  deadlines: deadlines ?? defaults.deadlines,
});

const toLinkForm = (deadline: string): string => deadline.replaceAll('_', '-');

/** Follows the other parameters of a request. */
export function buildFiltersQueryParams(
  { search, sort = '', type, deadlines = [] }: Partial<PathFiltersValue>,
  withoutDeadline = false,
): string {
  const [, direction] = sort.split('_');
  const params = [
    search && `search=${encodeURIComponent(search)}`,
    sort && `sort=${sort.includes('date') ? 'subscribedate' : 'name'}`,
    `order=${direction === 'asc' ? 'incr' : 'desc'}`,
    type && `type=${encodeURIComponent(type)}`,
    !withoutDeadline && deadlines.length > 0 && `deadline=${deadlines.map(toLinkForm).join('.')}`,
  ];
  return params.flatMap((param) => (param ? `&${param}` : [])).join('');
}

function readSort(query: URLSearchParams, isChronological: boolean): string {
  const [sort, order] = [query.get('sort'), query.get('order')];
  const isByDate = sort ? sort === 'subscribedate' : isChronological;
  const isDescending = order ? order === 'desc' : isChronological;
  return `${isByDate ? 'date' : 'name'}_${isDescending ? 'desc' : 'asc'}`;
}

/** The filters that a link names. */
export function formatFiltersDeepLink(query: URLSearchParams, isChronological: boolean): Partial<PathFiltersValue> {
  const deadlines = query.get('deadline')?.split('.');
  return {
    search: query.get('search') ?? '',
    sort: readSort(query, isChronological),
    type: query.get('type') ?? '',
    ...(deadlines && {
      deadlines: Object.values(DeadlineType).filter((deadline) => deadlines.includes(toLinkForm(deadline))),
    }),
  };
}

/** The position of the tab that a link names. */
export function findLinkedTab(query: URLSearchParams): number {
  const progress = (query.get('progress') || 'ongoing').split('.');
  if (progress.includes('ongoing')) return TAB_INDEXES.ONGOING;
  return progress.includes('notstarted') ? TAB_INDEXES.NOT_STARTED : TAB_INDEXES.FINISHED;
}
