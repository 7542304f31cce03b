/*
 * Mounts a date dialog while visible is true and passes its outcome to the owner, who has to turn
 * visible off again.
 */
import { memo, useState } from 'react';
import { DateDialog } from './DateDialog';
import { getStart } from './getStart';
import type { DatePickerProps } from './types';

/** The system's date dialog. */
export const TRAndroidDatePicker = memo(function TRAndroidDatePicker({ visible = false, ...props }: DatePickerProps) {
  return visible ? <OpenDialog {...props} /> : null;
});

function OpenDialog({ onValueChange, onDismiss, ...dates }: DatePickerProps) {
  // Reckoned once for each opening, as hiding unmounts this component. New props do not shift the
  // start of an open dialog.
  const [start] = useState(() => getStart(dates));
  // onDismiss comes first and on every close, and onValueChange follows when there is a date.
  const close = (date?: Date) => {
    onDismiss?.();
    if (date) onValueChange?.(date);
  };
  return <DateDialog maximumDate={dates.maximumDate} onClose={close} start={start} />;
}
