import type { ComponentType } from 'react';

export interface DateEntryProps {
  /** Shown at first. A changed day keeps its clock time. */
  value: Date;
  /** The latest day that can be chosen. */
  maximumDate?: Date;
  /** Without a date while what stands there is none, or none that can be chosen. */
  onChange: (date?: Date) => void;
  /** What a screen reader speaks. */
  label: string;
  testID?: string;
}

/** Where a day is set: the system's wheels, or the browser's field. */
export type DateEntry = ComponentType<DateEntryProps>;
