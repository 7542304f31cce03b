import { Helpers } from '@/utils/Helpers';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';
import { ORDER_DESC, PROGRESS_QUERY_PARAMS, RULES_QUERY_PARAMS } from './constants';
import type { ObjectivesFiltersOptions, ObjectivesFiltersValue, ObjectivesKind } from './types';

type Filters = Partial<ObjectivesFiltersValue>;

export const getDefaultFiltersValue = (): ObjectivesFiltersValue => ({
  search: '',
  startDate: { from: '', to: '' },
  endDate: { from: '', to: '' },
  gamification: false,
  xp: { from: '', to: '' },
});

const hasEnd = (range: ObjectivesFiltersValue['startDate'] | undefined) => Boolean(range?.from || range?.to);

/** Completes what was chosen, as far as it can still be chosen. */
export function getValidFiltersValue(
  { search, startDate, endDate, gamification, xp }: Filters = {},
  { maxPoints }: ObjectivesFiltersOptions = {},
): ObjectivesFiltersValue {
  const defaults = getDefaultFiltersValue();
  const withinMaximum = (bound: number | '') => (maxPoints && Number(bound) > maxPoints ? '' : bound);
  const hasPoints = maxPoints && xp?.from !== undefined && xp.to !== undefined && xp.metadata;
  return {
    search: search || defaults.search,
    startDate: (hasEnd(startDate) && startDate) || defaults.startDate,
    endDate: (hasEnd(endDate) && endDate) || defaults.endDate,
    gamification: gamification === true,
    xp: hasPoints
      ? { from: withinMaximum(xp.from ?? ''), to: withinMaximum(xp.to ?? ''), metadata: { min: 0, max: maxPoints } }
      : defaults.xp,
  };
}

/** The learner's own day. */
const toDay = (date: Date | string): string => TimeHelper.formatFromIsoDate(date, GlobalDateFormats.mysqldate);

/** "2024-03-01_" has no end. */
const toDays = (range: ObjectivesFiltersValue['startDate'] | undefined) =>
  range && hasEnd(range) ? `${toDay(range.from)}_${toDay(range.to)}` : undefined;

/** 0 is a bound as any other. */
function toPoints({ from = '', to = '', metadata }: ObjectivesFiltersValue['xp']): string | undefined {
  if (!metadata || (from === '' && to === '')) return undefined;
  return `${from === '' ? metadata.min : from}_${to === '' ? metadata.max : to}`;
}

/** The filters as the platform reads them; empty when they leave everything in the lists. */
export const toFiltersQuery = ({ search, startDate, endDate, gamification, xp = {} }: Filters): string =>
  Helpers.objectToQueryString({
    search: search || undefined,
    startdate: toDays(startDate),
    enddate: toDays(endDate),
    gamification: gamification || undefined,
    xp: gamification ? toPoints(xp) : undefined,
  });

interface PageRequest {
  kind: ObjectivesKind;
  /** How many goals. */
  size: number;
  /** The first page has none. */
  cursor: string | null;
  filtersQuery: string;
}

/** What is asked of the platform for a page. */
export function toPageQuery({ kind, size, cursor, filtersQuery }: PageRequest): string {
  const page = Helpers.objectToQueryString({
    size,
    order: ORDER_DESC,
    types: RULES_QUERY_PARAMS,
    after: cursor,
    progress: PROGRESS_QUERY_PARAMS[kind],
  });
  return filtersQuery ? `${page}&${filtersQuery}` : page;
}
