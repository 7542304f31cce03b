import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FormLabel } from '@/components/fields/FormLabel/FormLabel';
import { TRDatePickerTrigger } from '@/components/fields/TRDatePickerTrigger/TRDatePickerTrigger';
import { defaultColors } from '@/theme/colors';
import { type DateChoice, isSameChoice, toDate } from './dateChoice';
import { SystemDatePicker } from './SystemDatePicker';

interface TRDatePickerProps {
  selectedValue: DateChoice;
  /** Hears another date, or the empty text when the field is emptied. */
  onValueChange?: (value: Date | '') => void;
  /** Writes the date into the field. */
  renderLabelValue?: (date: DateChoice) => string;
  placeholder?: string;
  /** The latest day that can be chosen. */
  maximumDate?: Date;
  label?: string;
  disabled?: boolean;
  hasError?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

export const TRDatePicker = memo(function TRDatePicker({
  selectedValue,
  onValueChange,
  renderLabelValue = String,
  placeholder = '',
  maximumDate,
  label = '',
  disabled,
  hasError = false,
  containerStyle,
  testID,
}: TRDatePickerProps) {
  const [isOpen, setOpen] = useState(false);
  const isEmpty = selectedValue === '';

  const report = (value: Date | '') => {
    if (!isSameChoice(value, selectedValue)) onValueChange?.(value);
  };
  return (
    <View style={containerStyle}>
      {label ? <FormLabel label={label} /> : null}
      <TRDatePickerTrigger
        containerStyle={hasError && styles.error}
        disabled={disabled}
        isDefaultValue={isEmpty}
        label={isEmpty ? placeholder : renderLabelValue(selectedValue)}
        name={label || placeholder}
        onClear={() => report('')}
        onPress={() => setOpen(!isOpen)}
        testID={testID}
      />
      <SystemDatePicker
        initialValue={toDate(selectedValue)}
        maximumDate={maximumDate}
        onDismiss={() => setOpen(false)}
        onValueChange={report}
        visible={isOpen}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  error: { borderWidth: 1, borderColor: defaultColors.contextual.toastError },
});
