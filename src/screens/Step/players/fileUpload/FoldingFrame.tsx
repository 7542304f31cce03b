import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { FOLDING_TIME, type FoldingFrameProps, getFrame } from './frameSize';

/** Clips what it holds. Its rows are not drawn anew while it moves. */
export function FoldingFrame({ height, isOpen, children }: FoldingFrameProps) {
  const frame = getFrame({ height, isOpen });
  const moving = useAnimatedStyle(
    () => ({
      height: withTiming(frame.height, { duration: FOLDING_TIME }),
      marginTop: withTiming(frame.marginTop, { duration: FOLDING_TIME }),
    }),
    [frame.height, frame.marginTop],
  );
  return <Animated.View style={[styles.frame, moving]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
