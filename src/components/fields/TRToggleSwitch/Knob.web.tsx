import { StyleSheet, View } from 'react-native';
import type { KnobProps } from './types';

/** The browser slides it by itself. */
export function Knob({ offset, duration, startsSliding, style, children }: KnobProps) {
  const time: object = { transitionDuration: `${duration}ms`, animationDuration: `${duration}ms` };
  return (
    <View
      style={[style, styles.sliding, startsSliding && styles.entering, time, { transform: [{ translateX: offset }] }]}
    >
      {children}
    </View>
  );
}

const sliding: object = { transitionProperty: 'transform', transitionTimingFunction: 'ease-in-out' };
const entering: object = {
  animationKeyframes: { from: { transform: 'translateX(0)' } },
  animationTimingFunction: 'ease-in-out',
};

const styles = StyleSheet.create({ sliding, entering });
