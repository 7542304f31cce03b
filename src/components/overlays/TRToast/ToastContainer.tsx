import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';
import { useKeyboard } from '@/platform/keyboard';
import { useValue } from '@/utils/value';
import { LEAVING } from './durations';
import { keptFree } from './keptFree';
import type { ToastOptions } from './options';
import { Slide } from './Slide';

interface ToastContainerProps
  extends Pick<ToastOptions, 'position' | 'topOffset' | 'bottomOffset' | 'keyboardOffset' | 'swipeable'> {
  isVisible: boolean;
  /** Makes screen readers interrupt what they say. */
  isUrgent: boolean;
  hide: () => void;
  children: ReactNode;
}

/** Points that a finger moves before the toast follows, and after which letting go sends it away. */
const FIRST_MOVE = 5;
const SWIPE = 40;

/** True until the toast has left. */
function useIsDrawn(isVisible: boolean): boolean {
  const [isDrawn, setDrawn] = useState(isVisible);
  if (isVisible && !isDrawn) setDrawn(true);

  useEffect(() => {
    if (isVisible) return;
    const timer = setTimeout(() => setDrawn(false), LEAVING);
    return () => clearTimeout(timer);
  }, [isVisible]);

  return isDrawn;
}

/** Lets the toast follow a finger or the mouse in any direction. */
function useSwipe(onSwipe: () => void) {
  const [drag, setDrag] = useState<{ x: number; y: number }>();

  const { panHandlers } = useMemo(
    () =>
      PanResponder.create({
        // Before the touchables inside.
        onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.hypot(dx, dy) > FIRST_MOVE,
        onPanResponderMove: (_, { dx, dy }) => setDrag({ x: dx, y: dy }),
        onPanResponderRelease: (_, { dx, dy }) => {
          if (Math.hypot(dx, dy) > SWIPE) onSwipe();
          setDrag(undefined);
        },
        onPanResponderTerminate: () => setDrag(undefined),
      }),
    [onSwipe],
  );

  return { drag, panHandlers };
}

/** Lets a toast come in over an edge of the screen and leave there. */
export function ToastContainer({
  isVisible,
  isUrgent,
  position,
  topOffset,
  bottomOffset,
  keyboardOffset,
  swipeable,
  hide,
  children,
}: ToastContainerProps) {
  const isDrawn = useIsDrawn(isVisible);
  const { drag, panHandlers } = useSwipe(hide);
  const { isKeyboardOpened, keyboardSpace } = useKeyboard();
  const { height: barHeight } = useValue(keptFree);
  const lowerOffset = Math.max(
    bottomOffset,
    isKeyboardOpened ? keyboardSpace + keyboardOffset : 0,
    barHeight > 0 ? barHeight + keyboardOffset : 0,
  );

  const toast = isDrawn && (
    <Slide isVisible={isVisible} edge={position} offset={position === 'top' ? topOffset : lowerOffset} drag={drag}>
      <View {...(swipeable && panHandlers)}>{children}</View>
    </Slide>
  );

  // Both stand in the page from the start: browsers speak only what appears inside of a known place.
  return (
    <>
      <View role="alert" style={styles.place}>
        {isUrgent && toast}
      </View>
      <View role="status" style={styles.place}>
        {!isUrgent && toast}
      </View>
    </>
  );
}

const styles = StyleSheet.create({ place: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
