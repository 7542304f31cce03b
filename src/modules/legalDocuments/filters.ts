/*
 * Turns what the user chose into a complete filter value, and that value into the query text of a
 * request. Both the defaults and the request builder go through the same completion step, so
 * missing fields and unknown sorts are settled before anything is sent.
 */
import { toPair } from '@/utils/query';
import { getOwn } from '@/utils/records';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';
import { availableSortOptions } from './constants';
import type { LegalDocumentsFiltersValue } from './types';

/**
 * Sorting works on the new array that Object.values returns, so the constant keeps its own order.
 */
const SORT_OPTIONS = Object.values(availableSortOptions)
  .sort((a, b) => a.order - b.order)
  .map(({ value, translationKey }) => ({ value, translationKey }));

/** Always the same list. The first one is the default. */
export const getSortOptions = () => SORT_OPTIONS;

/**
 * Empty strings stand for no filter. The nested range is new at each call, so callers share no
 * object.
 */
export const getDefaultFiltersValue = (): LegalDocumentsFiltersValue => ({
  sort: 'date_desc',
  search: '',
  training: '',
  trainingPath: '',
  type: '',
  sendingDate: { from: '', to: '' },
});

/** Completes what was chosen. Half a range of days is none. */
export function getValidFiltersValue(value: Partial<LegalDocumentsFiltersValue>): LegalDocumentsFiltersValue {
  const defaults = getDefaultFiltersValue();
  const { sort = defaults.sort, sendingDate } = value;
  return {
    sort: getOwn(availableSortOptions, sort)?.value ?? defaults.sort,
    search: value.search || defaults.search,
    training: value.training || defaults.training,
    trainingPath: value.trainingPath || defaults.trainingPath,
    type: value.type || defaults.type,
    sendingDate: sendingDate?.from && sendingDate.to ? sendingDate : defaults.sendingDate,
  };
}

/**
 * Drops the time of day: 1 March 2024, 23:30 becomes 2024-03-01.
 */
const toDay = (date: Date | string): string => TimeHelper.formatDate(date, GlobalDateFormats.mysqldate);

/** "&sort=createddate&order=desc&search=R%26D": what follows the page size in a request. */
export function buildFiltersQueryParams(value: Partial<LegalDocumentsFiltersValue>): string {
  const { sort, search, training, trainingPath, type, sendingDate } = getValidFiltersValue(value);
  const { name, direction } = availableSortOptions[sort];
  const { from, to } = sendingDate;
  const params = {
    sort: name,
    order: direction,
    search,
    training,
    path: trainingPath,
    type,
    createddate: from && to && `${toDay(from)}_${toDay(to)}`,
  };
  // Empty texts are left out, but sort and order stay, since completion gives them a value.
  return Object.entries(params)
    .filter(([, text]) => text)
    .map(([key, text]) => `&${toPair(key, text)}`)
    .join('');
}
