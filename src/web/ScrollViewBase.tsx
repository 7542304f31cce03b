import { type ComponentProps, type Ref, type UIEvent, useEffect, useRef } from 'react';
import { type ScrollViewProps, StyleSheet, View } from 'react-native';

interface ScrollViewBaseProps extends ScrollViewProps {
  ref?: Ref<View>;
  onWheel?: unknown;
}

const toScrollEvent = ({ currentTarget }: UIEvent<HTMLElement>) => ({
  nativeEvent: {
    contentOffset: { x: currentTarget.scrollLeft, y: currentTarget.scrollTop },
    contentSize: { width: currentTarget.scrollWidth, height: currentTarget.scrollHeight },
    layoutMeasurement: { width: currentTarget.offsetWidth, height: currentTarget.offsetHeight },
  },
  timeStamp: Date.now(),
});

/**
 * The view that scrolls within the toolkit's scroll view. The toolkit's own one tells only of the first and the last
 * movement, and a list learns too late what to draw.
 */
export default function ScrollViewBase({
  onScroll,
  scrollEventThrottle = 0,
  scrollEnabled = true,
  showsHorizontalScrollIndicator,
  showsVerticalScrollIndicator,
  style,
  ...props
}: ScrollViewBaseProps) {
