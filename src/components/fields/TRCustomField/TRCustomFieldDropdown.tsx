import { memo } from 'react';
import { View } from 'react-native';
import { TRPicker } from '@/components/fields/TRPicker/TRPicker';
import { Metrics } from '@/theme/Metrics';
import type { CustomFieldProps } from './types';

interface TRCustomFieldDropdownProps extends CustomFieldProps<string> {
  /** The first one chooses nothing. */
  options?: { value: string; label: string }[];
}

export const TRCustomFieldDropdown = memo(function TRCustomFieldDropdown({
  options,
  value,
  setValue,
  containerStyle,
  testID = 'custom-field-dropdown',
  ...props
}: TRCustomFieldDropdownProps) {
  if (!options?.length) return null;
  return (
    <View style={[Metrics.LOGIN_INPUT_WIDTH, containerStyle]} testID={testID}>
      <TRPicker {...props} items={options} onValueChange={setValue} selectedValue={value} />
    </View>
  );
});
