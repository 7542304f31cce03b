import { useEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useEntrance } from '@/components/basics/FadeIn/useEntrance';
import { defaultColors } from '@/theme/colors';

interface TapZoneProps {
  onTap: () => void;
  onDoubleTap: () => void;
  /** Diameter of the circle that spreads from the middle. */
  ripple: number;
  style: StyleProp<ViewStyle>;
  testID: string;
}

/** Milliseconds in which the second tap follows the first. */
const DOUBLE_TAP_TIME = 250;

/** An edge of the film. What its taps do, buttons do as well: keyboards and screen readers pass it by. */
export function TapZone({ onTap, onDoubleTap, ripple, style, testID }: TapZoneProps) {
  const [taps, setTaps] = useState(0);
  const single = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(single.current), []);

  const tap = () => {
    setTaps((count) => count + 1);
    if (single.current) {
      clearTimeout(single.current);
      single.current = undefined;
      onDoubleTap();
      return;
    }
    single.current = setTimeout(() => {
      single.current = undefined;
      onTap();
    }, DOUBLE_TAP_TIME);
  };
  return (
    <View onStartShouldSetResponder={() => true} onResponderRelease={tap} style={[styles.zone, style]} testID={testID}>
      {taps > 0 && <Ripple key={taps} size={ripple} />}
    </View>
  );
}

const RIPPLE_TIME = 1500;

function Ripple({ size }: { size: number }) {
  const progress = useEntrance(RIPPLE_TIME);
  const opacity = progress.interpolate({ inputRange: [0, 1], outputRange: [0.3, 0] });
  const circle = { width: size, height: size, borderRadius: size / 2 };
  return <Animated.View style={[styles.ripple, circle, { opacity, transform: [{ scale: progress }] }]} />;
}

const styles = StyleSheet.create({
  zone: { position: 'absolute', top: 0, bottom: 0, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  ripple: { flexShrink: 0, backgroundColor: defaultColors.foundations.white, pointerEvents: 'none' },
});
