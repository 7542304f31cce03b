import type { ReactNode } from 'react';
import { Animated } from 'react-native';
import { useEntrance } from './useEntrance';

interface FadeInProps {
  /** Milliseconds. */
  duration: number;
  /** Milliseconds before it begins. */
  delay?: number;
  /** Points by which it comes up from below. */
  rise?: number;
  children: ReactNode;
}

/** Lets its content appear when it is first drawn. */
export function FadeIn({ duration, delay, rise = 0, children }: FadeInProps) {
  const shown = useEntrance(duration, delay);
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [rise, 0] });
  return <Animated.View style={{ opacity: shown, transform: [{ translateY }] }}>{children}</Animated.View>;
}
