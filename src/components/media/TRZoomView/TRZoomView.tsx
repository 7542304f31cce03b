import { type ReactNode, type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRTouchableWithoutFeedback } from '@/components/basics/TRTouchableWithoutFeedback/TRTouchableWithoutFeedback';
import { useHeldPager } from '@/components/hooks/useHeldPager';
import { type Grip, getWay, readGrip } from './grip';
import { FITTED, type Point, pan, zoom } from './place';
import { watchMouse } from './watchMouse';

export interface Zoom {
  /** Shows all of the content again. */
  fit: () => void;
}

interface TRZoomViewProps {
  ref?: Ref<Zoom>;
  /** By default there is none. */
  maxScale?: number;
  /** For content on which two quick presses are two presses. */
  ignoresDoubleClick?: boolean;
  /** Hears when two fingers take hold of the content, and when they have let go. */
  onPinch?: (isPinching: boolean) => void;
  /** Hears of a press that moves nothing. */
  onTap?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Lies over the content, and stays as it is when that is enlarged. */
  overlay?: ReactNode;
  /** Fills the view as long as nothing is enlarged. */
  children: ReactNode;
}

interface Box extends Point {
  width: number;
  height: number;
}

/** Points that a finger moves before the content follows: it may be a press on what lies inside. */
const FIRST_MOVE = 5;
const DOUBLE_CLICK_SCALE = 2.5;
/** Two fingers that make it small again seldom arrive at exactly 1. */
const NEARLY_FITTED = 1.1;

/**
 * Two fingers enlarge and move what it shows, the wheel and a double click too where there is a mouse. Until then one
 * finger belongs to what lies inside or around it.
 */
export function TRZoomView({
  ref,
  maxScale = Number.POSITIVE_INFINITY,
  ignoresDoubleClick = false,
  onPinch,
  onTap,
  style,
  testID,
  overlay,
  children,
}: TRZoomViewProps) {
  const frame = useRef<View>(null);
  const box = useRef<Box>(undefined);
  const grip = useRef<Grip>(undefined);
  /** Since it was touched last. */
  const hasMoved = useRef(false);
  const isPinching = useRef(false);
  const [place, setPlace] = useState(FITTED);
  const isEnlarged = place.scale > 1;
  useHeldPager(isEnlarged);

  useImperativeHandle(ref, () => ({ fit: () => setPlace(FITTED) }), []);

  const onWheel = useEffectEvent((factor: number, focus: Point) => {
    setPlace((last) => zoom(last, factor, focus, maxScale));
    return isEnlarged || factor > 1;
  });
  const onDoubleClick = useEffectEvent((focus: Point) => {
    if (!ignoresDoubleClick) setPlace(isEnlarged ? FITTED : zoom(FITTED, DOUBLE_CLICK_SCALE, focus, maxScale));
  });
  useEffect(
    () =>
      watchMouse(frame.current, {
        onWheel: (factor, focus) => onWheel(factor, focus),
        onDoubleClick: (focus) => onDoubleClick(focus),
        isClick: () => !hasMoved.current,
      }),
    [],
  );

  const tellPinch = (isPinchingNow: boolean) => {
    if (isPinchingNow === isPinching.current) return;
    isPinching.current = isPinchingNow;
    onPinch?.(isPinchingNow);
  };
  const letGo = () => {
    tellPinch(false);
    setPlace((last) => (last.scale < NEARLY_FITTED ? FITTED : last));
  };

  const touch = ({ nativeEvent }: GestureResponderEvent): boolean => {
    grip.current = readGrip(nativeEvent.touches);
    hasMoved.current = false;
    return grip.current?.fingers === 2;
  };
  const wantsMove = ({ nativeEvent }: GestureResponderEvent): boolean => {
    const now = readGrip(nativeEvent.touches);
    if (now?.fingers === 2) return true;
    const way = getWay(grip.current, now);
    return isEnlarged && way !== undefined && Math.hypot(way.x, way.y) > FIRST_MOVE;
  };
  const grab = ({ nativeEvent }: GestureResponderEvent) => {
    grip.current = readGrip(nativeEvent.touches);
    if (grip.current?.fingers === 2) tellPinch(true);
    frame.current?.measure((_x, _y, width, height, x, y) => {
      box.current = { x, y, width, height };
    });
    // On Android this keeps the views around it from scrolling.
    return true;
  };
  const follow = ({ nativeEvent }: GestureResponderEvent) => {
    const [last, now] = [grip.current, readGrip(nativeEvent.touches)];
    const way = getWay(last, now);
    grip.current = now;
    if (now?.fingers === 2) tellPinch(true);
    if (!box.current || !last || !now || !way) return;
    hasMoved.current = true;
    const { x, y, width, height } = box.current;
    const focus = { x: (now.x - x) / width - 0.5, y: (now.y - y) / height - 0.5 };
    setPlace((held) => {
      const moved = pan(held, { x: way.x / width, y: way.y / height });
      return zoom(moved, now.distance / last.distance, focus, maxScale);
    });
  };

  return (
    <View
      ref={frame}
      onStartShouldSetResponderCapture={touch}
      onMoveShouldSetResponderCapture={wantsMove}
      onResponderGrant={grab}
      onResponderMove={follow}
      onResponderRelease={letGo}
      onResponderTerminate={letGo}
      onResponderTerminationRequest={() => false}
      style={[isEnlarged ? inBrowser.enlarged : inBrowser.fitted, style]}
      testID={testID}
    >
      <View style={styles.window}>
        <View
          style={[
            styles.content,
            {
              transform: [
                { translateX: `${100 * place.x}%` },
                { translateY: `${100 * place.y}%` },
                { scale: place.scale },
              ],
            },
          ]}
        >
          {onTap ? (
            // No stop for the Tab key, nor for a screen reader: it does nothing to what is seen.
            <TRTouchableWithoutFeedback accessible={false} focusable={false} onPress={onTap}>
              <View style={styles.content}>{children}</View>
            </TRTouchableWithoutFeedback>
          ) : (
            children
          )}
        </View>
      </View>
      {overlay}
    </View>
  );
}

/** The browser leaves two fingers to the view, and one as soon as there is something to move. */
const inBrowser: Record<string, object> = {
  fitted: { touchAction: 'pan-x pan-y' },
  enlarged: { touchAction: 'none', cursor: 'grab' },
};

const styles = StyleSheet.create({
  window: { width: '100%', height: '100%', overflow: 'hidden' },
  content: { width: '100%', height: '100%' },
});
