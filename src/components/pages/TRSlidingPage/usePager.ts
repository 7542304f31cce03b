import { useLayoutEffect, useRef, useState } from 'react';
import {
  Animated,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  useWindowDimensions,
} from 'react-native';

/** A device rounds where a page comes to rest. */
const TOLERANCE = 0.01;

/** Steers a horizontal scroll that snaps to pages. The scroll takes the `pagerProps`, each page the width. */
export function usePager() {
  const view = useRef<ScrollView>(null);
  const [page, setPage] = useState(0);
  const [pageWidth, setPageWidth] = useState(useWindowDimensions().width);
  /** In pages from the first one, with the part of the next that is in view. */
  const [position] = useState(() => new Animated.Value(0));
  const place = useRef(0);
  /** Where a press has sent it, until it is there or a finger takes it elsewhere. */
  const destination = useRef<number>(undefined);

  // A pager that changes its width, as with a device that is turned, stays on its page. At once: the next event of the
  // scroll would tell another one.
  useLayoutEffect(() => {
    const goal = destination.current ?? Math.round(place.current);
    view.current?.scrollTo({ x: goal * pageWidth, animated: false });
  }, [pageWidth]);

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void {
    // Until the pages have the new width too, a turned device lets them slip.
    if (Math.abs(nativeEvent.layoutMeasurement.width - pageWidth) >= 1) return;

    const former = place.current;
    place.current = nativeEvent.contentOffset.x / pageWidth;
    position.setValue(place.current);

    const { current: goal = place.current } = destination;
    const way = Math.abs(place.current - goal);
    if (way < TOLERANCE || way > Math.abs(former - goal)) destination.current = undefined;
    if (destination.current === undefined) setPage(Math.round(place.current));
  }

  function goTo(next: number): void {
    // The page counts as reached at once: a second press means the one after it.
    destination.current = next;
    setPage(next);
    view.current?.scrollTo({ x: next * pageWidth, animated: true });
  }

  return {
    page,
    pageWidth,
    position,
    goTo,
    pagerProps: {
      ref: view,
      horizontal: true,
      pagingEnabled: true,
      showsHorizontalScrollIndicator: false,
      scrollEventThrottle: 1,
      onScroll,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => setPageWidth(nativeEvent.layout.width),
    },
  };
}
