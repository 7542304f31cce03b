import { memo } from 'react';
import { View } from 'react-native';
import { TRFormInput } from '@/components/fields/TRFormInput/TRFormInput';
import type { TextEntryProps } from '@/platform/textFields/types';
import { Metrics } from '@/theme/Metrics';
import type { CustomFieldProps } from './types';

interface TRCustomFieldShortTextProps
  extends CustomFieldProps<string>,
    Omit<TextEntryProps, keyof CustomFieldProps<string>> {}

export const TRCustomFieldShortText = memo(function TRCustomFieldShortText({
  value,
  setValue,
  containerStyle,
  disabled = false,
  editable = true,
  testID = 'custom-field-short-text',
  ...props
}: TRCustomFieldShortTextProps) {
  return (
    <View style={[Metrics.LOGIN_INPUT_WIDTH, containerStyle]} testID={testID}>
      <TRFormInput
        {...props}
        autoCapitalize="none"
        autoCorrect={false}
        editable={editable && !disabled}
        onChangeText={setValue}
        testID={`${testID}-input`}
        value={value}
      />
    </View>
  );
});
