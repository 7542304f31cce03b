import { show, toClock } from '@/utils/clockTime';

/** The day on the device's clock, as "2024-03-05". Such texts compare like their days. */
export const toDay = (date: Date): string => show(toClock(date), 'YYYY-MM-DD');

/** The same clock time on another day. */
export function moveToDay(date: Date, day: string): Date {
  const [year = 0, month = 1, monthDay = 1] = day.split('-').map(Number);
  const moved = new Date(date);
  moved.setFullYear(year, month - 1, monthDay);
  return moved;
}
