import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface TRDatePickerTriggerProps {
  label: string;
  /** What the date stands for; spoken before it. */
  name?: string;
  onPress: () => void;
  onClear: () => void;
  /** The label is a placeholder. */
  isDefaultValue?: boolean;
  disabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

const { default: accents, foundations, grey } = defaultColors;

/** A date field: its text, and a button that empties it. */
export const TRDatePickerTrigger = memo(function TRDatePickerTrigger({
  label,
  name = '',
  onPress,
  onClear,
  isDefaultValue = false,
  disabled = false,
  containerStyle,
  testID = 'date_picker',
}: TRDatePickerTriggerProps) {
  return (
    <View style={[styles.field, disabled && styles.disabled, containerStyle]}>
      <TRTouchableOpacity
        aria-label={name && name !== label ? `${name}, ${label}` : label}
        disabled={disabled}
        onPress={onPress}
        role="button"
        style={styles.text}
        testID={testID}
      >
        <TRStyledText
          color={isDefaultValue ? grey.medium : accents.blue.secondary900}
          numberOfLines={1}
          useDefaultLineHeight
          fits
        >
          {label}
        </TRStyledText>
      </TRTouchableOpacity>
      {!isDefaultValue && (
        <TRTouchableOpacity
          aria-label={`${t('remove')}: ${name || label}`}
          disabled={disabled}
          onPress={onClear}
          role="button"
          style={styles.clear}
          testID={`${testID}_clear`}
        >
          <TRIcon name="fa-solid fa-circle-xmark" size={16} color={grey.medium} />
        </TRTouchableOpacity>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  field: {
    ...highContrast.hiddenEdge,
    flexDirection: 'row',
    height: Metrics.INPUT_HEIGHT,
    borderRadius: Metrics.INPUT_HEIGHT / 2,
    backgroundColor: foundations.background,
  },
  disabled: { opacity: Metrics.DISABLED_OPACITY },
  text: { flex: 1, justifyContent: 'center', paddingHorizontal: Metrics.GRIDx3 },
  clear: { justifyContent: 'center', paddingEnd: Metrics.GRIDx3 },
});
