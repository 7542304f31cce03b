import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';

interface TRBackButtonProps {
  /** By default, and when it is empty, the button goes back one screen. */
  onPress?: (() => void) | null;
  color?: string;
  size?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  disabled?: boolean;
}

export const TRBackButton = memo(function TRBackButton({
  onPress,
  color = defaultColors.grey.medium,
  size = 20,
  style,
  testID = 'back-button',
  disabled = false,
}: TRBackButtonProps) {
  return (
    <TRTouchableOpacity
      accessible
      role="button"
      aria-label={t('back')}
      disabled={disabled}
      onPress={onPress ?? NavigationService.goBack}
      style={[styles.button, isRTLMode() && styles.mirrored, style]}
      testID={testID}
    >
      <TRIcon name="fa-solid fa-arrow-left" size={size} color={color} />
    </TRTouchableOpacity>
  );
});

const styles = StyleSheet.create({
  button: { marginStart: Metrics.BACK_BUTTON_MARGIN_LEFT },
  mirrored: { transform: [{ scaleX: -1 }] },
});
