import { StyleSheet, View } from 'react-native';
import { layerStyle } from './layerStyle';
import type { GrowthProps } from './types';

/** The browser's own animation: nothing is drawn anew while it runs. */
export const Growth = ({ duration, children }: GrowthProps) => {
  const time: object = { animationDuration: `${duration}ms` };
  return <View style={[layerStyle, styles.growing, time]}>{children}</View>;
};

const growing: object = {
  animationKeyframes: { from: { transform: 'scaleX(0)' }, to: { transform: 'scaleX(1)' } },
  animationTimingFunction: 'linear',
  animationFillMode: 'forwards',
};

const styles = StyleSheet.create({ growing });
