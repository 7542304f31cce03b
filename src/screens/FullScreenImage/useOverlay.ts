import { useCallback, useEffect, useState } from 'react';
import { Animated } from 'react-native';

/** Milliseconds. */
export const FADE = 250;

/** What lies over the attachments. It comes and goes slowly, but the last wish counts at once. */
export function useOverlay() {
  const [isShown, setShown] = useState(true);
  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(() => {
    Animated.timing(opacity, { toValue: isShown ? 1 : 0, duration: FADE, useNativeDriver: true }).start();
  }, [isShown, opacity]);
  const toggle = useCallback(() => setShown((wasShown) => !wasShown), []);
  return { isShown, opacity, setShown, toggle };
}
