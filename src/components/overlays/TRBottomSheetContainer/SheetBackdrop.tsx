import { Pressable, StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import type { SheetBackdropProps } from './types';

interface DimmedGroundProps extends SheetBackdropProps {
  color?: string;
}

const { OVERLAY_OPACITY } = Metrics;

/** As dark as the panel is high. */
export function SheetBackdrop({
  progress,
  onPress,
  color = defaultColors.foundations.miscellaneous.backDrop,
}: DimmedGroundProps) {
  const fading = useAnimatedStyle(() => ({ opacity: Math.min(progress.get(), 1) * OVERLAY_OPACITY }));
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: color }, fading]}>
      {onPress && (
        // No stop for the Tab key: Enter would close the sheet.
        <Pressable
          role="button"
          aria-label={t('close')}
          tabIndex={-1}
          onPress={onPress}
          style={StyleSheet.absoluteFill}
          testID="sheet-backdrop"
        />
      )}
    </Animated.View>
  );
}
