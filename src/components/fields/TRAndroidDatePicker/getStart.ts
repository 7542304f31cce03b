import { toDay } from '@/platform/datePicker/days';
import type { DatePickerProps } from './types';

/** Never a day that cannot be chosen: whoever presses "ok" at once would choose it. */
export function getStart({ initialValue = new Date(), maximumDate }: DatePickerProps): Date {
  return maximumDate && toDay(initialValue) > toDay(maximumDate) ? maximumDate : initialValue;
}
