import { StyleSheet, View } from 'react-native';
import { focus } from '@/platform/focus';
import { Metrics } from '@/theme/Metrics';
import * as Contract from './types';

// The browser's own animations: nothing is drawn anew while they run.

export const Entrance: Contract.Entrance = ({ kind, duration = Contract.DEFAULT_DURATION, style, ...props }) => {
  const time: object = { animationDuration: `${duration}ms` };
  return <View {...props} style={[style, styles[kind], time]} />;
};

export const Fading: Contract.Fading = ({ isVisible, style, ...props }) => (
  <View {...props} {...(!isVisible && focus.coveredProps)} style={[style, styles.fading, !isVisible && styles.faded]} />
);

export const Pulsing: Contract.Pulsing = ({ kind, delay = 0, children }) => {
  const time: object = { animationDelay: `${delay}ms` };
  return <View style={[styles[kind], time]}>{children}</View>;
};

const createEntrance = ({ way, opacity }: (typeof Contract.ENTRANCES)[Contract.EntranceName]): object => ({
  animationKeyframes: { from: { transform: `translateY(${way}px)`, opacity } },
  animationTimingFunction: 'ease-out',
});

const fading: object = {
  transitionProperty: 'opacity',
  transitionDuration: `${Metrics.FADE_ANIMATION_DURATION}ms`,
};

const createPulse = (smallest: number): object => ({
  transform: [{ scale: smallest }],
  animationKeyframes: { from: { transform: `scale(${smallest})` }, to: { transform: 'scale(1)' } },
  animationDuration: '600ms',
  animationTimingFunction: 'ease-out',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
});

const styles = StyleSheet.create({
  slide: createEntrance(Contract.ENTRANCES.slide),
  rise: createEntrance(Contract.ENTRANCES.rise),
  fade: createEntrance(Contract.ENTRANCES.fade),
  none: {},
  fading,
  faded: { opacity: 0 },
  text: createPulse(Contract.PULSES.text),
  ball: createPulse(Contract.PULSES.ball),
});
