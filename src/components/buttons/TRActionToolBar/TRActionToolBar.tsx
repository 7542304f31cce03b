import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { isRTLMode } from '@/i18n/direction';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface TRActionToolBarProps {
  /** Without it there is no back link. */
  backText?: string;
  /** Null removes the back link. */
  onBackPress?: (() => void) | null;
  isBackDisabled?: boolean;
  buttonText?: string;
  onButtonPress?: () => void;
  isLoading?: boolean;
  isDisabled?: boolean;
  /** Percent. */
  progress?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A link back at one end, a button at the other. */
export function TRActionToolBar({
  backText = '',
  onBackPress,
  isBackDisabled = false,
  buttonText,
  onButtonPress,
  isLoading = false,
  isDisabled = false,
  progress,
  containerStyle,
}: TRActionToolBarProps) {
  return (
    <View style={[styles.bar, containerStyle]}>
      {backText && onBackPress !== null ? (
        <TRTouchableOpacity
          aria-label={backText}
          disabled={isBackDisabled}
          onPress={onBackPress}
          role="button"
          style={[styles.back, isBackDisabled && styles.disabled]}
          testID="action-tool-bar-back"
        >
          <TRIcon
            name="fa-solid fa-arrow-left"
            size={18}
            color={defaultColors.grey.medium}
            style={isRTLMode() && styles.mirrored}
          />
          <TRStyledText type="title1" numberOfLines={1} style={styles.backText}>
            {backText}
          </TRStyledText>
        </TRTouchableOpacity>
      ) : (
        <View />
      )}
      <TRButton
        disabled={isDisabled}
        isLoading={isLoading}
        onPress={onButtonPress}
        progress={progress}
        testID="action-tool-bar-button"
        text={buttonText}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Metrics.GRIDx4,
    margin: Metrics.GRIDx4,
  },
  back: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: Metrics.GRIDx2 },
  backText: { flexShrink: 1 },
  disabled: { opacity: Metrics.DISABLED_OPACITY },
  mirrored: { transform: [{ scaleX: -1 }] },
});
