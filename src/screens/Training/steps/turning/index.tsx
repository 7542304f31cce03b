import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { HALF_TURN, type TurningProps } from './types';

export function Turning({ children }: TurningProps) {
  const [progress] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const options = { toValue: 1, duration: HALF_TURN, easing: Easing.linear, useNativeDriver: true };
    const turning = Animated.loop(Animated.timing(progress, options));
    turning.start();
    return () => turning.stop();
  }, [progress]);

  const rotate = progress.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '180deg'] });
  return <Animated.View style={{ transform: [{ rotate }] }}>{children}</Animated.View>;
}
