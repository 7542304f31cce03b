import { fromDeviceClock, toClock } from '@/utils/clockTime';

/** A date, also as the text in which it was stored. The empty text is none. */
export type DateChoice = Date | string;

/** For the system's dialogs, which take no texts. Nothing for a text that cannot be read. */
export function toDate(choice: DateChoice): Date | undefined {
  if (choice === '') return undefined;
  const date = choice instanceof Date ? choice : fromDeviceClock(toClock(choice)).toDate();
  return Number.isNaN(date.getTime()) ? undefined : date;
}

/** Whether both show the same date to the second, however they are written. */
export const isSameChoice = (a: DateChoice, b: DateChoice): boolean =>
  String(toDate(a) ?? a) === String(toDate(b) ?? b);
