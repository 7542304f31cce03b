import { useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import type { ShrinkingProps } from './types';

export function Shrinking({
  by,
  rise = 0,
  scale = 1,
  scaleY = scale,
  isFading = false,
  style,
  ...view
}: ShrinkingProps) {
  const [shrunk] = useState(() => new Animated.Value(by.get()));
  useLayoutEffect(() => by.subscribe(() => shrunk.setValue(by.get())), [by, shrunk]);

  const between = (large: number, small: number) =>
    shrunk.interpolate({ inputRange: [0, 1], outputRange: [large, small] });
  const transform = [{ translateY: between(0, -rise) }, { scaleX: between(1, scale) }, { scaleY: between(1, scaleY) }];
  return <Animated.View {...view} style={[styles.box, style, { transform }, isFading && { opacity: between(1, 0) }]} />;
}

const styles = StyleSheet.create({ box: { transformOrigin: 'top' } });
