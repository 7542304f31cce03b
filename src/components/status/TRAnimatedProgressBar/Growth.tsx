import { useEffect } from 'react';
import { Animated, Easing, useAnimatedValue } from 'react-native';
import { layerStyle } from './layerStyle';
import type { GrowthProps } from './types';

export function Growth({ duration, children }: GrowthProps) {
  const share = useAnimatedValue(0);

  useEffect(() => {
    const growing = Animated.timing(share, { toValue: 1, duration, easing: Easing.linear, useNativeDriver: true });
    growing.start();
    return () => growing.stop();
  }, [duration, share]);

  return <Animated.View style={[layerStyle, { transform: [{ scaleX: share }] }]}>{children}</Animated.View>;
}
