import { LinearGradient } from 'expo-linear-gradient';
import { useEffect } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions } from 'react-native';
import { COLORS, DURATION } from './constants';

/** One for all bars, so that a page of them moves as one and costs as little. */
const progress = new Animated.Value(0);
const moving = Animated.loop(
  Animated.timing(progress, { toValue: 1, duration: DURATION, easing: Easing.linear, useNativeDriver: true }),
);
let bars = 0;

function move() {
  bars += 1;
  if (bars === 1) moving.start();
  return () => {
    bars -= 1;
    if (bars === 0) moving.reset();
  };
}

/** As wide as the window, so that it passes all bars alike. */
export function Wave() {
  const { width } = useWindowDimensions();
  useEffect(move, []);

  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [-width, width] });
  return (
    <Animated.View style={[styles.wave, { width, transform: [{ translateX }] }]}>
      <LinearGradient colors={COLORS} start={START} end={END} style={styles.colors} />
    </Animated.View>
  );
}

const START = { x: 0, y: 0 };
const END = { x: 1, y: 0 };

const styles = StyleSheet.create({ wave: { height: '100%' }, colors: { flex: 1 } });
