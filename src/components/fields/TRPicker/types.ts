import type { Ref } from 'react';
import type { TRPickerTriggerProps } from '@/components/fields/TRPickerTrigger/TRPickerTrigger';

export interface PickerItem<Value = unknown> {
  label: string;
  /** Unique among the items. */
  value: Value;
}

export interface TRPickerHandle {
  /** Opens the list where the system lets an app do that. */
  display: () => void;
}

export interface PickerFieldProps {
  ref?: Ref<TRPickerHandle>;
  items: readonly PickerItem[];
  selectedValue: unknown;
  onValueChange: (value: unknown) => void;
  isEnabled: boolean;
  hasError?: boolean;
  /** What a screen reader speaks before the chosen item. */
  spokenLabel: string;
  trigger: TRPickerTriggerProps;
}
