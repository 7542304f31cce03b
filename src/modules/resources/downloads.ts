import { createSelector } from '@reduxjs/toolkit';
import { toClock } from '@/utils/clockTime';
import { formatDownloadResourcesList } from './formatters';
import { downloadFiltersSelector, offlineListItemsSelector } from './selectors';
import type { ResourceFilterValue } from './types';

type Range = ResourceFilterValue['lastUpdate'];

const toEnd = (day: Range['from'], move: (start: ReturnType<typeof toClock>) => ReturnType<typeof toClock>): string =>
  day && move(toClock(day).startOf('day')).format('YYYY-MM-DD HH:mm:ss');

/** The chosen days belong to the range, and its ends do not: they lie just outside. */
const moveEnds = ({ from, to }: Range): Range => ({
  from: toEnd(from, (start) => start.subtract(1, 'second')),
  to: toEnd(to, (start) => start.add(1, 'day')),
});

/** What the learner keeps of the library, as far as the platform still has it and it passes the filters. */
export const downloadedResourcesSelector = createSelector(
  offlineListItemsSelector,
  downloadFiltersSelector,
  (resources, { types, lastUpdate }) =>
    formatDownloadResourcesList(
      resources.filter(({ isAccessible }) => isAccessible),
      { types, lastUpdate: lastUpdate && moveEnds(lastUpdate) },
    ),
);
