import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useEffect, useEffectEvent } from 'react';
import type { DateDialogProps } from './types';

/** Opens once: whatever its owner draws meanwhile, the dialog stays as the user has left it. */
export function DateDialog({ start, maximumDate, onClose }: DateDialogProps) {
  const close = useEffectEvent(onClose);
  const open = useEffectEvent(() =>
    DateTimePickerAndroid.open({
      is24Hour: true,
      maximumDate,
      mode: 'date',
      onDismiss: () => close(),
      onError: (error) => {
        console.warn('The date dialog could not be shown:', error);
        close();
      },
      onValueChange: (_, date) => close(date),
      value: start,
    }),
  );

  useEffect(() => {
    open();
    return () => void DateTimePickerAndroid.dismiss('date');
  }, []);

  return null;
}
