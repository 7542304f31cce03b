import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

/** In pages. A device rounds where one comes to rest. */
const TOLERANCE = 0.01;

/** Milliseconds without a movement after which a swipe is over. */
const REST = 100;

/** The entries as they lie side by side: the last one stands before the first once more, and the first after the last. */
export function withCopies<Entry>(entries: readonly Entry[]): { entry: Entry; isCopy: boolean }[] {
  const copyOf = (entry: Entry) => ({ entry, isCopy: true });
  const pages = entries.map((entry) => ({ entry, isCopy: false }));
  if (entries.length < 2) return pages;
  return [...entries.slice(-1).map(copyOf), ...pages, ...entries.slice(0, 1).map(copyOf)];
}

/** Steers a horizontal scroll over these pages, which has no end: at a copy it goes on from what that stands for. */
export function useLoop(count: number, pageWidth: number) {
  const copiesBefore = count < 2 ? 0 : 1;
  const view = useRef<ScrollView>(null);
  /** Where the scroll rests, or has rested last. */
  const page = useRef(copiesBefore);
  const leavingCopy = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [current, setCurrent] = useState(0);

  const entryOf = (shown: number): number => (shown - copiesBefore + count) % count;
  const scrollTo = (to: number, animated: boolean) => view.current?.scrollTo({ x: to * pageWidth, animated });
  const leaveCopy = () => {
    page.current = entryOf(page.current) + copiesBefore;
    scrollTo(page.current, false);
  };

  // Also when a page that was hidden shows again: a browser has forgotten its place.
  const findPlace = useEffectEvent(leaveCopy);
  useLayoutEffect(() => {
    if (count > 0 && pageWidth > 0) findPlace();
    return () => clearTimeout(leavingCopy.current);
  }, [count, pageWidth]);

  return {
    current: entryOf(current + copiesBefore),
    turn: () => scrollTo(page.current + 1, true),
    scrollProps: {
      ref: view,
      horizontal: true,
      pagingEnabled: true,
      showsHorizontalScrollIndicator: false,
      scrollEventThrottle: 1,
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void => {
        // While a device is turned, and while another page covers this one, it tells no place.
        if (Math.abs(nativeEvent.layoutMeasurement.width - pageWidth) >= 1) return;
        const place = nativeEvent.contentOffset.x / pageWidth;
        const nearest = Math.round(place);
        setCurrent(entryOf(nearest));
        clearTimeout(leavingCopy.current);
        if (Math.abs(place - nearest) > TOLERANCE) return;
        page.current = nearest;
        // What is left of a swipe would carry it on from there.
        if (nearest !== entryOf(nearest) + copiesBefore) leavingCopy.current = setTimeout(leaveCopy, REST);
      },
    },
  };
}
