import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import type { SheetBackdropProps } from './types';

interface DimmedGroundProps extends Pick<SheetBackdropProps, 'progress'> {
  color?: string;
}

const { OVERLAY_OPACITY } = Metrics;

/** As dark as the panel is high. Presses go through it to what the container has there for them. */
export function SheetBackdrop({
  progress,
  color = defaultColors.foundations.miscellaneous.backDrop,
}: DimmedGroundProps) {
  const fading = useAnimatedStyle(() => ({ opacity: Math.min(progress.get(), 1) * OVERLAY_OPACITY }));
  return <Animated.View style={[StyleSheet.absoluteFill, styles.ground, { backgroundColor: color }, fading]} />;
}

const styles = StyleSheet.create({ ground: { pointerEvents: 'none' } });
