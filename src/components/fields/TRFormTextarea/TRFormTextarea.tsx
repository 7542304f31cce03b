import { useId } from 'react';
import { StyleSheet } from 'react-native';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { FormLabel } from '@/components/fields/FormLabel/FormLabel';
import { styles as inputStyles } from '@/components/fields/TRFormInput/TRFormInput';
import { useFocusState } from '@/components/fields/TRTextInput/useFocusState';
import { TextEntry } from '@/platform/textFields';
import type { TextEntryProps } from '@/platform/textFields/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface TRFormTextareaProps extends TextEntryProps {
  label?: string;
}

const { grey, transparent } = defaultColors;

export function TRFormTextarea({ label, editable = true, style, onFocus, onBlur, ...props }: TRFormTextareaProps) {
  const { regular } = useFontStyles();
  const [isFocused, focusTracking] = useFocusState({ onFocus, onBlur });
  const labelId = useId();

  return (
    <>
      {label ? <FormLabel label={label} nativeID={labelId} /> : null}
      <TextEntry
        aria-label={label || props.placeholder}
        aria-labelledby={label ? labelId : undefined}
        {...props}
        {...focusTracking}
        allowFontScaling={false}
        editable={editable}
        multiline
        placeholderTextColor={grey.light}
        selectionColor={grey.medium}
        selectTextOnFocus={editable}
        underlineColorAndroid={transparent}
        style={[
          inputStyles.input,
          styles.area,
          regular,
          !editable && styles.readOnly,
          style,
          isFocused && inputStyles.inputFocus,
        ]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  area: {
    height: Metrics.TEXT_AREA_HEIGHT,
    paddingVertical: Metrics.GRIDx2,
    borderRadius: Spacing.BORDER_RADIUS,
    textAlignVertical: 'top',
  },
  readOnly: { color: grey.light },
});
