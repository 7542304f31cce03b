import { StyleSheet, View } from 'react-native';
import { COLORS, DURATION } from './constants';

/** The browser colours and moves it by itself. The package for gradients would measure each bar, and draw it twice. */
export const Wave = () => <View style={styles.wave} />;

const wave: object = {
  width: '100vw',
  height: '100%',
  backgroundImage: `linear-gradient(to right, ${COLORS.join(', ')})`,
  animationKeyframes: { from: { transform: 'translateX(-100%)' }, to: { transform: 'translateX(100%)' } },
  animationDuration: `${DURATION}ms`,
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
};

const styles = StyleSheet.create({ wave });
