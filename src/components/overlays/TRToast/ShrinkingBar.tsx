import { useEffect } from 'react';
import { Animated, Easing, useAnimatedValue } from 'react-native';
import { barStyle } from './barStyle';
import type { ShrinkingBarProps } from './types';

export function ShrinkingBar({ duration, color }: ShrinkingBarProps) {
  const share = useAnimatedValue(1);

  useEffect(() => {
    const shrinking = Animated.timing(share, { toValue: 0, duration, easing: Easing.linear, useNativeDriver: true });
    shrinking.start();
    return () => shrinking.stop();
  }, [duration, share]);

  return (
    <Animated.View
      renderToHardwareTextureAndroid
      shouldRasterizeIOS
      style={[barStyle, { backgroundColor: color, transform: [{ scaleX: share }] }]}
    />
  );
}
