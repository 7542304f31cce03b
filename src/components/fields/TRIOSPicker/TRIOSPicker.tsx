import { memo, useEffect, useState } from 'react';
import type { PickerItem } from '@/components/fields/TRPicker/types';
import { TRPickerModal } from '@/components/fields/TRPickerModal/TRPickerModal';
import { t } from '@/i18n/i18n';
import { SystemList } from '@/platform/systemList';

interface TRIOSPickerProps {
  initialValue?: unknown;
  items: readonly PickerItem[];
  visible?: boolean;
  onValueChange: (value: unknown) => void;
  onDismiss: () => void;
  editable?: boolean;
}

/** Turning the wheel chooses nothing yet; the bar's button does. */
export const TRIOSPicker = memo(function TRIOSPicker({
  initialValue,
  items,
  visible = false,
  onValueChange,
  onDismiss,
  editable = true,
}: TRIOSPickerProps) {
  const [pending, setPending] = useState(initialValue);
  useEffect(() => {
    if (visible) setPending(initialValue);
  }, [visible, initialValue]);

  const find = (wanted: unknown) => items.findIndex(({ value }) => value === wanted);
  const choose = () => {
    onValueChange(pending);
    onDismiss();
  };

  return (
    <TRPickerModal visible={visible} onDismiss={onDismiss} onValidate={choose}>
      <SystemList
        hasNone={find(initialValue) === -1}
        isEnabled={editable}
        label={t('choose')}
        labels={items.map(({ label }) => label)}
        onPick={(position) => setPending(position === -1 ? initialValue : items[position]?.value)}
        position={find(pending)}
        testID="general_picker"
      />
    </TRPickerModal>
  );
});
