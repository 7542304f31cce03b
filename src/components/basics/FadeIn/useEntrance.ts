import { useLayoutEffect, useState } from 'react';
import { Animated } from 'react-native';

/** Goes from 0 to 1 when it is first drawn, or `delay` milliseconds later. */
export function useEntrance(duration: number, delay = 0): Animated.Value {
  const [progress] = useState(() => new Animated.Value(0));
  // A screen that is left stops what moves in it. Only these effects start again when somebody comes back.
  useLayoutEffect(() => {
    Animated.timing(progress, { toValue: 1, duration, delay, useNativeDriver: true }).start();
  }, [progress, duration, delay]);
  return progress;
}
