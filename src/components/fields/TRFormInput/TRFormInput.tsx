import { StyleSheet } from 'react-native';
import { FormField, type LabelledFieldProps } from '@/components/fields/FormField/FormField';
import { isRTLMode } from '@/i18n/direction';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { fontsScales } from '@/theme/typography';

interface TRFormInputProps extends LabelledFieldProps {
  hasError?: boolean;
}

const { contextual, foundations, grey, labelsAndText, transparent } = defaultColors;

export const TRFormInput = ({ hasError = false, editable = true, style, ...props }: TRFormInputProps) => (
  <FormField
    {...props}
    aria-invalid={hasError}
    editable={editable}
    getStyle={(isFocused) => [
      styles.input,
      isFocused && styles.inputFocus,
      hasError && styles.inputError,
      !editable && styles.inputEditable,
      style,
    ]}
  />
);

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
