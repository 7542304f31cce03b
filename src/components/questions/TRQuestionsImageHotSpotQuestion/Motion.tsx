import type { ReactNode } from 'react';
import { Animated } from 'react-native';
import { useEntrance } from '@/components/basics/FadeIn/useEntrance';

/** Through which sizes something goes, one after the other. */
const SIZES = {
  bounceIn: [0.3, 1.1, 0.9, 1.03, 0.97, 1],
  pulse: [1, 1.4, 1],
};

interface MotionProps {
  kind: keyof typeof SIZES;
  children: ReactNode;
}

/** Draws attention to what has just come. */
export function Motion({ kind, children }: MotionProps) {
  const progress = useEntrance(625);
  const outputRange = SIZES[kind];
  const inputRange = outputRange.map((_, index) => index / (outputRange.length - 1));
  return (
    <Animated.View style={{ transform: [{ scale: progress.interpolate({ inputRange, outputRange }) }] }}>
      {children}
    </Animated.View>
  );
}
