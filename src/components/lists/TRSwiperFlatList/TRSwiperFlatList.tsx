import {
  memo,
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { PagerHold } from '@/components/hooks/useHeldPager';
import { focus } from '@/platform/focus';
import { TRFlatList, type TRFlatListProps } from '../TRFlatList/TRFlatList';
import type { ListHandle, ViewedItems } from '../TRFlatList/types';
import { beginSwipe, getSnapping, leaveSwipe } from './snapping';

/** Both directions count cards from where reading starts. */
export interface SwiperHandle {
  /** With `takesFocus`, keyboard and screen reader go on in that card. */
  scrollToIndex: (place: { index: number; animated?: boolean; takesFocus?: boolean }) => void;
}

/** The pager has these for itself. */
type OwnProps =
  | 'contentContainerStyle'
  | 'data'
  | 'horizontal'
  | 'listRef'
  | 'ref'
  | 'ListHeaderComponent'
  | 'onViewableItemsChanged';

export interface TRSwiperFlatListProps<Item> extends Omit<TRFlatListProps<Item>, OwnProps> {
  slides?: readonly Item[] | null;
  /** Hears which card is in view. */
  setCurrentIndex: (index: number) => void;
  /** Hears when that card gives way. It may also come back. */
  onLeave?: () => void;
  /** From the start of one card to that of the next. */
  snapToInterval: number;
  /** What of it lies between them. */
  gap?: number;
  flatListRef?: Ref<SwiperHandle>;
}

/** A card that is wholly in view counts as well. */
const VIEWED = { viewAreaCoveragePercentThreshold: 90 };

/** Milliseconds until the list has heard of its new size. */
const RESIZING_TIME = 200;

function Swiper<Item>({
  slides,
  setCurrentIndex,
  onLeave,
  snapToInterval,
  gap = 0,
  paddingHorizontal = 0,
  paddingVertical = 0,
  initialScrollIndex = 0,
  renderItem,
  flatListRef,
  ...props
}: TRSwiperFlatListProps<Item>) {
  const list = useRef<ListHandle>(null);
  /** The card in view. */
  const current = useRef(initialScrollIndex);
  const [viewed, setViewed] = useState(initialScrollIndex);
  const cards = useRef<(View | null)[]>([]);
  /** The card that takes the focus as soon as it is in view. */
  const awaited = useRef<number>(undefined);
  /** The card whose content has the finger. Circles and arrows lead away from it all the same. */
  const [held, setHeld] = useState<number>();
  const [height, setHeight] = useState(0);

  const handle = useMemo<SwiperHandle>(
    () => ({
      scrollToIndex: ({ index, animated = false, takesFocus = false }) => {
        awaited.current = takesFocus && index !== current.current ? index : undefined;
        leaveSwipe(list.current);
        void list.current?.scrollToOffset({ offset: index * snapToInterval, animated });
      },
    }),
    [snapToInterval],
  );
  useImperativeHandle(flatListRef, () => handle, [handle]);

  // A device that is turned has other places for the cards.
  useLayoutEffect(() => {
    if (!list.current) return;
    const place = { index: current.current };
    handle.scrollToIndex(place);
    // So far the list goes no further than its former size allows.
    const timer = setTimeout(() => handle.scrollToIndex(place), RESIZING_TIME);
    return () => clearTimeout(timer);
  }, [handle]);

  const tellCurrent = useCallback(
    ({ viewableItems: [first] }: ViewedItems<Item>) => {
      if (!first) return onLeave?.();
      current.current = first.index;
      setViewed(first.index);
      setCurrentIndex(first.index);
    },
    [setCurrentIndex, onLeave],
  );

  // The list tells of a card before that is drawn.
  useEffect(() => {
    if (viewed !== awaited.current) return;
    awaited.current = undefined;
    focus.enter({ current: cards.current[viewed] ?? null });
  }, [viewed]);

  const hold = useCallback((isHeld: boolean) => setHeld(isHeld ? current.current : undefined), []);

  const cardHeight = height - 2 * paddingVertical;
  const renderCard = useCallback(
    (row: { item: Item; index: number }) => (
      <View
        ref={(card) => {
          cards.current[row.index] = card;
        }}
        // Whoever goes on with the keyboard takes the pager along, but nobody who has only looked at another tab.
        onFocus={() => row.index !== current.current && !focus.isKept() && handle.scrollToIndex(row)}
        style={{ width: snapToInterval, height: cardHeight, paddingHorizontal: gap / 2 }}
      >
        {renderItem(row)}
      </View>
    ),
    [renderItem, snapToInterval, cardHeight, gap, handle],
  );

  const padding = paddingHorizontal - gap / 2;
  return (
    // A page that lies beneath another one has no height, and must find its place again.
    <View
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height || height)}
      onTouchStart={() => beginSwipe(list.current, snapToInterval)}
      style={styles.box}
    >
      {height > 0 && (
        <PagerHold value={hold}>
          <TRFlatList
            bounces={false}
            {...props}
            {...getSnapping({
              count: slides?.length ?? 0,
              interval: snapToInterval,
              padding,
              isHeld: held === viewed,
            })}
            horizontal
            data={slides}
            initialScrollOffset={initialScrollIndex * snapToInterval}
            itemSize={snapToInterval}
            listRef={list}
            onViewableItemsChanged={tellCurrent}
            paddingHorizontal={padding}
            paddingVertical={paddingVertical}
            renderItem={renderCard}
            viewabilityConfig={VIEWED}
          />
        </PagerHold>
      )}
    </View>
  );
}

/** A row of cards as high as itself, of which one is in front. Each swipe leads to the next. */
export const TRSwiperFlatList: <Item>(props: TRSwiperFlatListProps<Item>) => ReactNode = memo(Swiper);

const styles = StyleSheet.create({ box: { flex: 1 } });
