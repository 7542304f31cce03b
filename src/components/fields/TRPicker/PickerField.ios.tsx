import { useImperativeHandle, useState } from 'react';
import { TRIOSPicker } from '@/components/fields/TRIOSPicker/TRIOSPicker';
import { TRPickerTrigger } from '@/components/fields/TRPickerTrigger/TRPickerTrigger';
import type { PickerFieldProps } from './types';

/** A press on the field brings up the system's wheel. */
export function PickerField({
  ref,
  items,
  selectedValue,
  onValueChange,
  isEnabled,
  spokenLabel,
  trigger,
}: PickerFieldProps) {
  const [isOpen, setOpen] = useState(false);
  const display = () => setOpen(isEnabled);
  useImperativeHandle(ref, () => ({ display }));

  return (
    <>
      <TRPickerTrigger {...trigger} aria-label={`${spokenLabel}, ${trigger.label}`} onPress={display} />
      <TRIOSPicker
        initialValue={selectedValue}
        items={items}
        onDismiss={() => setOpen(false)}
        onValueChange={onValueChange}
        visible={isOpen}
      />
    </>
  );
}
