import { fromToday } from '../dates';
import type { Notification } from './types';

type Plan = Omit<Notification, 'date' | 'readBy'> &
  Partial<Pick<Notification, 'readBy'>> & { daysAgo: number; time: string };

/** Its date is read whenever the data are copied: so "yesterday" stays yesterday. */
export const createNotification = ({ daysAgo, time, ...notification }: Plan): Notification => ({
  readBy: [],
  ...notification,
  get date() {
    return fromToday(-daysAgo, time);
  },
});
