import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isRTLMode } from '@/i18n/direction';
import { focus } from '@/platform/focus';
import { highContrast } from '@/platform/highContrast';
import type { Rect } from '../types';
import { ARROW_SIZE, keepInView, placeArrow, placeTooltip } from './placement';
import type { Placement } from './usePlacement';

interface TooltipHolderProps {
  placement: Placement;
  /** Milliseconds that it takes to the next zone. */
  duration: number;
  easing: (progress: number) => number;
  tooltipStyle: StyleProp<ViewStyle>;
  /** The tooltip. Without one the holder waits where it is. */
  children: ReactNode;
}

/** Around the tooltip, for the arrow. */
const ROOM_ABOVE = 24;
const ROOM_BELOW = 16;
/** From where the first tooltip comes. */
const FIRST_TOP = 400;

/** As wide as the window. It brings its tooltip beside the zone, with an arrow towards it. */
export function TooltipHolder({ placement, duration, easing, tooltipStyle, children }: TooltipHolderProps) {
  const { step, size, zone } = placement;
  const { top, bottom } = useSafeAreaInsets();
  const room = { top, bottom: size.height - bottom };
  const [tooltip, setTooltip] = useState<Rect>();
  const height = tooltip && ROOM_ABOVE + tooltip.height + ROOM_BELOW;
  const place = placeTooltip(zone, height ?? 0, size, room, step);

  const view = useRef<View>(null);
  const isFilled = Boolean(children);
  useEffect(() => (isFilled ? focus.enter(view) : undefined), [isFilled]);

  const [opacity] = useState(() => new Animated.Value(0));
  // biome-ignore lint/correctness/useExhaustiveDependencies(placement): Each tooltip comes in anew.
  useEffect(() => {
    opacity.setValue(0);
    const options = { toValue: 1, delay: duration, duration: duration + 500, easing, useNativeDriver: false };
    const showing = Animated.timing(opacity, options);
    showing.start();
    return () => showing.stop();
  }, [placement, duration, easing, opacity]);

  const lastTop = useRef(FIRST_TOP);
  const [y] = useState(() => new Animated.Value(FIRST_TOP));
  const getNextTop = useEffectEvent(() =>
    step.keepTooltipPosition ? keepInView(lastTop.current, height ?? 0, room) : place.top,
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies(placement): It has another place.
  useEffect(() => {
    if (!height) return;
    lastTop.current = getNextTop();
    const options = { toValue: lastTop.current, delay: duration - 100, duration, easing, useNativeDriver: false };
    const moving = Animated.timing(y, options);
    moving.start();
    return () => moving.stop();
  }, [placement, height, duration, easing, y]);

  if (!isFilled) return null;
  return (
    <Animated.View
      ref={view}
      {...leftToRight.property}
      style={[styles.holder, ownSurface, leftToRight.style, { opacity, transform: [{ translateY: y }] }]}
    >
      <View
        {...ownDirection.property}
        onLayout={({ nativeEvent }) => setTooltip(nativeEvent.layout)}
        style={[ownDirection.style, tooltipStyle]}
      >
        {children}
      </View>
      {step.displayArrow && tooltip && (
        <View
          style={[
            styles.arrow,
            place.isBelow ? styles.pointingUp : styles.pointingDown,
            placeArrow(zone, tooltip, size, step.isArrowCentred),
          ]}
          testID="tour-arrow"
        />
      )}
    </Animated.View>
  );
}

// Phones swap left and right in Arabic, browsers do not. So the arrow, which goes by what was measured on the screen,
// is laid out from left to right, and only the tooltip in the app's direction. Browsers' views take that from a property
// and phones' from the style.
const direction = isRTLMode() ? 'rtl' : 'ltr';
const leftToRight = { property: { dir: 'ltr' }, style: { direction: 'ltr' } } as const;
const ownDirection = { property: { dir: direction }, style: { direction } } as const;

/** Browsers that draw without a graphics card would leave traces of it on the dimmed screen. */
const ownSurface: object = { willChange: 'transform, opacity' };

const ARROW_COLOR = '#fff';

const styles = StyleSheet.create({
  holder: {
    position: 'absolute',
    width: '100%',
    alignItems: 'center',
    paddingTop: ROOM_ABOVE,
    paddingBottom: ROOM_BELOW,
    paddingHorizontal: 15,
    pointerEvents: 'box-none',
    outlineWidth: 0,
  },
  // All four of its borders would show in high contrast.
  arrow: { ...highContrast.ownColors, position: 'absolute', borderWidth: ARROW_SIZE, borderColor: 'transparent' },
  pointingUp: { top: 12, borderBottomColor: ARROW_COLOR },
  pointingDown: { bottom: 5, borderTopColor: ARROW_COLOR },
});
