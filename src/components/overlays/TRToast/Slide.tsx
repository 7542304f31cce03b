import { useEffect } from 'react';
import { Animated, StyleSheet, useAnimatedValue } from 'react-native';
import { ENTERING, LEAVING } from './durations';
import type { SlideProps } from './types';

/** More than the height of any toast with its offset. */
const WAY = 300;
const START = { x: 0, y: 0 };

export function Slide({ isVisible, edge, offset, drag, children }: SlideProps) {
  const way = useAnimatedValue(1);
  const x = useAnimatedValue(0);
  const y = useAnimatedValue(0);

  useEffect(() => {
    const [toValue, duration] = isVisible ? [0, ENTERING] : [1, LEAVING];
    Animated.timing(way, { toValue, duration, useNativeDriver: true }).start();
  }, [isVisible, way]);

  useEffect(() => {
    // The finger is followed at once; only the way back takes its time.
    const duration = drag ? 0 : ENTERING;
    const target = drag ?? START;
    Animated.parallel([
      Animated.timing(x, { toValue: target.x, duration, useNativeDriver: true }),
      Animated.timing(y, { toValue: target.y, duration, useNativeDriver: true }),
    ]).start();
  }, [drag, x, y]);

  const outputRange = [0, edge === 'top' ? -WAY : WAY];
  const translateY = Animated.add(y, way.interpolate({ inputRange: [0, 1], outputRange }));
  return (
    <Animated.View style={[styles.slide, { [edge]: offset }, { transform: [{ translateX: x }, { translateY }] }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slide: { position: 'absolute', start: 0, end: 0, pointerEvents: 'box-none' },
});
