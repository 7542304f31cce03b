import { StyleSheet, View } from 'react-native';
import { barStyle } from './barStyle';
import type { ShrinkingBarProps } from './types';

/** The browser's own animation: nothing is drawn anew while it runs. */
export const ShrinkingBar = ({ duration, color }: ShrinkingBarProps) => {
  const time: object = { animationDuration: `${duration}ms` };
  return <View style={[barStyle, styles.shrinking, time, { backgroundColor: color }]} />;
};

const shrinking: object = {
  animationKeyframes: { from: { transform: 'scaleX(1)' }, to: { transform: 'scaleX(0)' } },
  animationTimingFunction: 'linear',
  animationFillMode: 'forwards',
};

const styles = StyleSheet.create({ shrinking });
