import { useEffect } from 'react';
import { Animated, Easing, useAnimatedValue } from 'react-native';
import { focus } from '@/platform/focus';
import { Metrics } from '@/theme/Metrics';
import * as Contract from './types';

const PULSE = 600;

export const Entrance: Contract.Entrance = ({ kind, duration = Contract.DEFAULT_DURATION, style, ...props }) => {
  const progress = useAnimatedValue(0);
  useEffect(() => {
    const easing = Easing.out(Easing.ease);
    Animated.timing(progress, { toValue: 1, duration, easing, useNativeDriver: true }).start();
  }, [progress, duration]);

  const { way, opacity } = Contract.ENTRANCES[kind];
  const between = (start: number, end: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [start, end] });
  return (
    <Animated.View
      {...props}
      style={[style, { opacity: between(opacity, 1), transform: [{ translateY: between(way, 0) }] }]}
    />
  );
};

export const Fading: Contract.Fading = ({ isVisible, style, ...props }) => {
  const opacity = useAnimatedValue(isVisible ? 1 : 0);
  useEffect(() => {
    const duration = Metrics.FADE_ANIMATION_DURATION;
    Animated.timing(opacity, { toValue: isVisible ? 1 : 0, duration, useNativeDriver: true }).start();
  }, [opacity, isVisible]);

  return (
    <Animated.View
      {...props}
      {...(!isVisible && focus.coveredProps)}
      style={[style, { opacity, pointerEvents: isVisible ? 'box-none' : 'none' }]}
    />
  );
};

export const Pulsing: Contract.Pulsing = ({ kind, delay = 0, children }) => {
  const smallest = Contract.PULSES[kind];
  const scale = useAnimatedValue(smallest);
  useEffect(() => {
    const grow = (toValue: number) =>
      Animated.timing(scale, { toValue, duration: PULSE, easing: Easing.out(Easing.ease), useNativeDriver: true });
    const pulse = Animated.sequence([
      Animated.delay(delay),
      Animated.loop(Animated.sequence([grow(1), grow(smallest)])),
    ]);
    pulse.start();
    return () => pulse.stop();
  }, [scale, smallest, delay]);

  return <Animated.View style={{ transform: [{ scale }] }}>{children}</Animated.View>;
};
