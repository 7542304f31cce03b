import { useEffect, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  useAnimatedValue,
  useWindowDimensions,
} from 'react-native';

/** Positions at rest are not always whole numbers. */
const TOLERANCE = 0.01;

/** Steers a horizontal scroll that snaps to pages. Give it `pagerProps`, and each page the width. */
export function usePager() {
  const view = useRef<ScrollView>(null);
  const isOnItsWay = useRef(false);
  const [page, setPage] = useState(0);
  const [pageWidth, setPageWidth] = useState(useWindowDimensions().width);
  /** In pages from the first one, whatever part of one included. */
  const position = useAnimatedValue(0);

  const pageInView = useRef(page);
  pageInView.current = page;
  useEffect(() => view.current?.scrollTo({ x: pageInView.current * pageWidth, animated: false }), [pageWidth]);

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void {
    const place = nativeEvent.contentOffset.x / nativeEvent.layoutMeasurement.width;
    const nearest = Math.round(place);
    position.setValue(place);
    if (Math.abs(place - nearest) < TOLERANCE) isOnItsWay.current = false;
    if (!isOnItsWay.current) setPage(nearest);
  }

  function goTo(next: number): void {
    // The page counts as reached at once: whoever presses again before it stands still wants the one after it.
    isOnItsWay.current = true;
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
      scrollEventThrottle: 16,
      onScroll,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => setPageWidth(nativeEvent.layout.width),
    },
  };
}
