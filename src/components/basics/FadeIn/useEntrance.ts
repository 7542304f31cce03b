import { useEffect, useState } from 'react';
import { Animated } from 'react-native';

/** Goes from 0 to 1 when it is first drawn. */
export function useEntrance(duration: number): Animated.Value {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(progress, { toValue: 1, duration, useNativeDriver: true }).start();
  }, [progress, duration]);
  return progress;
}
