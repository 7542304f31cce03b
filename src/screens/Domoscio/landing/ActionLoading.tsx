import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { domToolkit } from '../toolkit/styles/domToolkit';

const PERIOD = 1000;

/** Stands for the timeline. */
export function ActionLoading() {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const breath = Animated.loop(
      Animated.timing(progress, {
        toValue: 100,
        duration: PERIOD,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: true,
      }),
    );
    breath.start();
    return () => breath.stop();
  }, [progress]);
  const opacity = progress.interpolate({ inputRange: [0, 50, 100], outputRange: [0, 1, 0] });

  return (
    <View aria-hidden style={styles.row} testID="domoscio-timeline-loading">
      {[styles.circle, styles.bar].map((shape) => (
        <Animated.View key={shape.width} style={[domToolkit.domBgPlaceholder, shape, { opacity }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 25 },
  circle: { width: 50, height: 50, borderRadius: 25 },
  bar: { width: 134, height: 24, borderRadius: 12 },
});
