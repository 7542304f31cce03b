import { useEffect, useEffectEvent, useState } from 'react';
import { getStart } from '@/components/fields/TRAndroidDatePicker/getStart';
import type { DatePickerProps } from '@/components/fields/TRAndroidDatePicker/types';
import { TRPickerModal } from '@/components/fields/TRPickerModal/TRPickerModal';
import { t } from '@/i18n/i18n';
import { DateEntry } from '@/platform/datePicker';
import { doNothing } from '@/utils/doNothing';

/** Turning the wheels chooses nothing yet; the bar's button does. */
export function TRIOSDatePicker({
  initialValue,
  visible = false,
  onValueChange,
  onDismiss = doNothing,
  maximumDate,
}: DatePickerProps) {
  const [date, setDate] = useState(() => getStart({ initialValue, maximumDate }));
  const startTime = initialValue?.getTime();
  const restart = useEffectEvent(() => setDate(getStart({ initialValue, maximumDate })));
  // biome-ignore lint/correctness/useExhaustiveDependencies: Another start date begins anew as well.
  useEffect(() => {
    if (visible) restart();
  }, [visible, startTime]);

  const choose = () => {
    onValueChange?.(date);
    onDismiss();
  };
  return (
    <TRPickerModal visible={visible} onDismiss={onDismiss} onValidate={choose}>
      <DateEntry
        label={t('choose')}
        maximumDate={maximumDate}
        onChange={(changed) => changed && setDate(changed)}
        testID="date_picker_wheels"
        value={date}
      />
    </TRPickerModal>
  );
}
