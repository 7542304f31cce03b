import { memo } from 'react';
import { type TextInputProps, View } from 'react-native';
import { TRFormInput } from '@/components/fields/TRFormInput/TRFormInput';
import { Metrics } from '@/theme/Metrics';
import type { CustomFieldProps } from './types';

interface TRCustomFieldShortTextProps
  extends CustomFieldProps<string>,
    Omit<TextInputProps, keyof CustomFieldProps<string>> {}

export const TRCustomFieldShortText = memo(function TRCustomFieldShortText({
  value,
  setValue,
  containerStyle,
  testID = 'custom-field-short-text',
  ...props
}: TRCustomFieldShortTextProps) {
  return (
    <View style={[Metrics.LOGIN_INPUT_WIDTH, containerStyle]} testID={testID}>
      <TRFormInput
        {...props}
        autoCapitalize="none"
        autoCorrect={false}
        onChangeText={setValue}
        testID={`${testID}-input`}
        value={value}
      />
    </View>
  );
});
