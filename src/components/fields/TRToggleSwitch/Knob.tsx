import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import type { KnobProps } from './types';

export function Knob({ offset, duration, useNativeDriver, startsSliding, style, children }: KnobProps) {
  const [translateX] = useState(() => new Animated.Value(startsSliding ? 0 : offset));

  useEffect(() => {
    Animated.timing(translateX, { toValue: offset, duration, useNativeDriver }).start();
  }, [translateX, offset, duration, useNativeDriver]);

  return <Animated.View style={[style, { transform: [{ translateX }] }]}>{children}</Animated.View>;
}
