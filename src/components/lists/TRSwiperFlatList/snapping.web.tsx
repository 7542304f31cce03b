import { StyleSheet, View } from 'react-native';
import type { ListHandle } from '../TRFlatList/types';
import type { BeginSwipe, GetSnapping, LeaveSwipe } from './types';

const PLACE = 'swiper-place';

/**
 * Browsers snap to elements. The cards are not all there, so each place has one of its own. The row is as long as it will
 * be before they come: from right to left, it could otherwise not open at a later card, and Safari leaves the first one.
 */
export const getSnapping: GetSnapping = ({ count, interval, padding }) => ({
  scrollerStyle: snapping,
  contentContainerStyle: { minWidth: count * interval + 2 * padding },
  ListHeaderComponent: (
    <>
      {Array.from({ length: count }, (_, index) => index * interval).map((offset) => (
        <View key={offset} style={[styles.place, stopping, { start: offset - padding }]} testID={PLACE} />
      ))}
    </>
  ),
});

/** In cards. A second swipe may begin before the first one has arrived. */
const REACH = 1.7;

const getScroller = (list: ListHandle | null): HTMLElement | undefined => {
  const scroller: unknown = list?.getScrollableNode();
  return scroller instanceof HTMLElement ? scroller : undefined;
};

function openPlaces(scroller: HTMLElement | undefined, isOpen: (index: number) => boolean): void {
  scroller?.querySelectorAll<HTMLElement>(`[data-testid="${PLACE}"]`).forEach(({ style }, index) => {
    style.scrollSnapAlign = isOpen(index) ? 'start' : 'none';
  });
}

const openAll = (scroller: HTMLElement | undefined) => openPlaces(scroller, () => true);

/** A busy browser moves the cards so far at once that it misses the place where it has to stop. */
export const beginSwipe: BeginSwipe = (list, interval) => {
  const scroller = getScroller(list);
  if (!scroller || !('onscrollend' in scroller)) return;

  const start = Math.abs(scroller.scrollLeft) / interval;
  openPlaces(scroller, (index) => Math.abs(index - start) < REACH);
  // The end of a former swipe, which this finger has stopped, may still be told.
  scroller.onscrollend = null;
  scroller.ontouchend = () => {
    scroller.onscrollend = () => openAll(scroller);
  };
};

export const leaveSwipe: LeaveSwipe = (list) => openAll(getScroller(list));

const snapping: object = { scrollSnapType: 'x mandatory' };
const stopping: object = { scrollSnapAlign: 'start', scrollSnapStop: 'always' };

const styles = StyleSheet.create({ place: { position: 'absolute', width: 1, height: 1 } });
