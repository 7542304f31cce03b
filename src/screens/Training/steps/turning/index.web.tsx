import { StyleSheet, View } from 'react-native';
import { HALF_TURN, type TurningProps } from './types';

/** The browser turns it by itself. */
export const Turning = ({ children }: TurningProps) => <View style={styles.turning}>{children}</View>;

const turning: object = {
  animationKeyframes: { from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(180deg)' } },
  animationDuration: `${HALF_TURN}ms`,
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
};

const styles = StyleSheet.create({ turning });
