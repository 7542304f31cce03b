import { useId } from 'react';
import { StyleSheet } from 'react-native';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { FormLabel } from '@/components/fields/FormLabel/FormLabel';
import { useFocusState } from '@/components/fields/TRTextInput/useFocusState';
import { isRTLMode } from '@/i18n/direction';
import { TextEntry } from '@/platform/textFields';
import type { TextEntryProps } from '@/platform/textFields/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { fontsScales } from '@/theme/typography';

interface TRFormInputProps extends TextEntryProps {
  label?: string;
  hasError?: boolean;
}

const { contextual, foundations, grey, labelsAndText, transparent } = defaultColors;

export function TRFormInput({
  label,
  hasError = false,
  editable = true,
  style,
  onFocus,
  onBlur,
  ...props
}: TRFormInputProps) {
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
        aria-invalid={hasError}
        editable={editable}
        placeholderTextColor={grey.light}
        selectionColor={grey.medium}
        underlineColorAndroid={transparent}
        style={[
          styles.input,
          regular,
          isFocused && styles.inputFocus,
          hasError && styles.inputError,
          !editable && styles.inputEditable,
          style,
        ]}
      />
    </>
  );
}

/** Fields that are put together elsewhere take their sizes from here. */
export const styles = StyleSheet.create({
  input: {
    height: Metrics.INPUT_HEIGHT,
    paddingHorizontal: Metrics.GRIDx3,
    paddingVertical: 0,
    borderRadius: Metrics.INPUT_HEIGHT / 2,
    borderWidth: 1,
    borderColor: transparent,
    backgroundColor: foundations.background,
    color: labelsAndText.default,
    fontSize: fontsScales.default.fontSize,
    // Inside of a field the sides are those of the screen.
    textAlign: isRTLMode() ? 'right' : 'left',
  },
  inputFocus: { borderColor: grey.light, backgroundColor: foundations.white },
  inputError: { borderColor: contextual.toastError },
  inputEditable: { color: labelsAndText.default },
});
