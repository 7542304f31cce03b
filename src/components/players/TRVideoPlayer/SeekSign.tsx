import { Animated, StyleSheet } from 'react-native';
import { useEntrance } from '@/components/basics/FadeIn/useEntrance';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { defaultColors } from '@/theme/colors';
import { SIZES } from './constants';

/** Milliseconds. In the second half it fades. */
const TIME = 1000;

/** Tells for a moment that the film has gone on, or back. */
export function SeekSign({ isForward, width }: { isForward: boolean; width: number }) {
  const opacity = useEntrance(TIME).interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 1, 0] });
  return (
    <Animated.View style={[styles.sign, isForward ? styles.forward : styles.back, { width, opacity }]}>
      <TRIcon
        name={isForward ? 'video-after-10-seconds' : 'video-back-10-seconds'}
        size={SIZES.seekIcon}
        color={defaultColors.foundations.white}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  sign: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  // The film is laid out from left to right.
  back: { start: 0 },
  forward: { end: 0 },
});
