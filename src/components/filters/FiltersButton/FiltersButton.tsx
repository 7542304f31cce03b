import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface FiltersButtonProps {
  /** Whether the filters are shown, where the button's owner knows. */
  isOpen?: boolean;
  size?: number;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
  testID: string;
}

/** For the end of a screen's header. */
export const FiltersButton = ({ isOpen, size = 18, disabled, style, onPress, testID }: FiltersButtonProps) => (
  <TRTouchableOpacity
    role="button"
    aria-label={t('filters')}
    aria-expanded={isOpen}
    disabled={disabled}
    onPress={onPress}
    style={[styles.button, style]}
    testID={testID}
  >
    <TRIcon name="fa-solid fa-sliders" size={size} color={defaultColors.grey.medium} />
  </TRTouchableOpacity>
);

const styles = StyleSheet.create({ button: { marginEnd: Metrics.MY_TRAINING_SCREEN.right } });
