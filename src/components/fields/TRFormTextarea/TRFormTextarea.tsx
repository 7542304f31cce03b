import { StyleSheet } from 'react-native';
import { FormField, type LabelledFieldProps } from '@/components/fields/FormField/FormField';
import { styles as inputStyles } from '@/components/fields/TRFormInput/TRFormInput';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

export const TRFormTextarea = ({ editable = true, style, ...props }: LabelledFieldProps) => (
  <FormField
    {...props}
    editable={editable}
    getStyle={(isFocused) => [
      inputStyles.input,
      styles.area,
      !editable && styles.readOnly,
      style,
      isFocused && inputStyles.inputFocus,
    ]}
    multiline
    // The next letter would take the place of all that stands there.
    selectTextOnFocus={false}
  />
);

const styles = StyleSheet.create({
  area: {
    height: Metrics.TEXT_AREA_HEIGHT,
    paddingVertical: Metrics.GRIDx2,
    borderRadius: Spacing.BORDER_RADIUS,
    textAlignVertical: 'top',
  },
  readOnly: { color: defaultColors.grey.light },
});
