import { memo, type ReactNode, type Ref } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FormLabel } from '@/components/fields/FormLabel/FormLabel';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { PickerField } from './PickerField';
import type { PickerItem, TRPickerHandle } from './types';

interface TRPickerProps<Value> {
  ref?: Ref<TRPickerHandle>;
  items: readonly PickerItem<Value>[];
  /** The empty text gives the field the look of a placeholder. */
  selectedValue: Value | '';
  onValueChange(value: Value): void;
  label?: string;
  /** For a field whose label stands elsewhere. */
  'aria-label'?: string;
  hasError?: boolean;
  disabled?: boolean;
  /** False closes the list without dimming the field. */
  editable?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

export const TRPicker: <Value>(props: TRPickerProps<Value>) => ReactNode = memo(function TRPicker({
  ref,
  items,
  selectedValue,
  onValueChange,
  label = '',
  'aria-label': spokenLabel = label || t('choose'),
  hasError = false,
  disabled = false,
  editable = true,
  containerStyle,
}: TRPickerProps<unknown>) {
  const pick = (value: unknown) => {
    if (value !== selectedValue) onValueChange(value);
  };

  return (
    <View style={containerStyle}>
      {label ? <FormLabel label={label} /> : null}
      <PickerField
        ref={ref}
        items={items}
        selectedValue={selectedValue}
        onValueChange={pick}
        isEnabled={editable && !disabled}
        hasError={hasError}
        spokenLabel={spokenLabel}
        trigger={{
          label: items.find(({ value }) => value === selectedValue)?.label ?? '',
          iconName: 'fa-solid fa-caret-down',
          isDefaultValue: selectedValue === '',
          disabled,
          containerStyle: hasError && styles.error,
        }}
      />
    </View>
  );
});

const styles = StyleSheet.create({ error: { borderColor: defaultColors.contextual.toastError } });
