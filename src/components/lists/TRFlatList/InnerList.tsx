import { LegendList } from '@legendapp/list/react-native';
import { memo, type ReactNode, useEffectEvent, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { isRTLMode } from '@/i18n/direction';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { withExactJumps } from './exactJumps';
import { renderGestureScrollView } from './gestureScrollView';
import { isSameLine, type Line, toItemTokens, toLines } from './lines';
import type { Engine, ListHandle, ListProps, ViewedItems } from './types';
import { useFollowedEnd } from './useFollowedEnd';
import { useKeptPlace } from './useKeptPlace';
import { useReadingOrder } from './useReadingOrder';
import { watchUser } from './watchUser';

interface CellProps<Item> extends Pick<ListProps<Item>, 'renderItem'> {
  item: Item;
  index: number;
  /** Nothing that is read: the cell is drawn again when it changes. */
  look: unknown;
}

const Cell: <Item>(props: CellProps<Item>) => ReactNode = memo(({ renderItem, item, index }: CellProps<unknown>) =>
  renderItem({ item, index }),
);

const keyOf = ({ key }: Line<unknown>): string => key;

/** Comes by itself with the first list that is shown: see `useInnerList`. */
export function InnerList<Item>({
  data,
  renderItem,
  keyExtractor,
  extraData,
  itemSize,
  numColumns = 1,
  columnWrapperStyle,
  useGestureHandler,
  useFlashList,
  renderScrollComponent = useGestureHandler ? renderGestureScrollView : undefined,
  horizontal,
  ListEmptyComponent,
  listRef,
  onLayout,
  onUserScroll,
  onViewableItemsChanged,
  scrollerStyle,
  ...props
}: ListProps<Item> & Engine) {
  // Whoever moves to another kind of list would lose its place.
  const [engine] = useState({ recycleItems: useFlashList === true, renderScrollComponent });
  const list = useRef<ListHandle>(null);
  useImperativeHandle<ListHandle | null, ListHandle | null>(
    listRef,
    () => list.current && withExactJumps(list.current),
    [],
  );

  // A horizontal list is as high as its items, but only as those that it draws once it has been laid out itself.
  const [isReady, setReady] = useState(!horizontal);
  // The package looks for the rows in view when the list scrolls, but not when its header makes room for more of them.
  const [headerSize, setHeaderSize] = useState(0);
  const orientation = useScreenOrientation();
  const lines = useMemo(() => toLines(data ?? [], numColumns, keyExtractor), [data, numColumns, keyExtractor]);
  useReadingOrder(list, lines);
  useKeptPlace(list, props.maintainVisibleContentPosition === true);
  const look = useMemo(
    () => ({ renderItem, extraData, orientation, columnWrapperStyle }),
    [renderItem, extraData, orientation, columnWrapperStyle],
  );

  const reportView = useMemo(
    () =>
      onViewableItemsChanged &&
      (({ viewableItems, changed }: ViewedItems<Line<Item>>) =>
        onViewableItemsChanged({
          viewableItems: toItemTokens(viewableItems, numColumns),
          changed: toItemTokens(changed, numColumns),
        })),
    [onViewableItemsChanged, numColumns],
  );

  const getItemSize = useMemo(() => (itemSize === undefined ? undefined : () => itemSize), [itemSize]);

  const renderLine = (row: { item: Line<Item>; index: number }) => {
    const { items, keys } = row.item;
    if (numColumns === 1) {
      const [drawing] = items.map((item) =>
        renderItem({
          item,
          // Only rows that ask for their position are drawn again when they move.
          get index() {
            return row.index;
          },
        }),
      );
      // In browsers the package lays the items of a row out from left to right.
      return horizontal && isRTLMode() ? <View style={styles.mirrored}>{drawing}</View> : drawing;
    }
    return (
      <View style={[styles.line, columnWrapperStyle]}>
        {items.map((item, column) => (
          <Cell
            key={keys[column]}
            item={item}
            index={row.index * numColumns + column}
            renderItem={renderItem}
            look={look}
          />
        ))}
      </View>
    );
  };

  const tellUserScroll = useEffectEvent(() => onUserScroll?.());
  const [userProps] = useState(() => onUserScroll && watchUser(() => tellUserScroll()));
  // The package has its own types for them, and others for browsers.
  const others: object = {
    ...props,
    ...useFollowedEnd(props),
    ...userProps,
    style: scrollerStyle,
    onLayout: (event: LayoutChangeEvent) => {
      setReady(true);
      onLayout?.(event);
    },
  };
  return (
    <LegendList
      {...others}
      {...engine}
      ref={list}
      data={isReady ? lines : []}
      dataVersion={headerSize}
      extraData={look}
      getFixedItemSize={getItemSize}
      horizontal={horizontal === true}
      itemsAreEqual={isSameLine}
      keyExtractor={keyOf}
      onMetricsChange={(metrics) => setHeaderSize(metrics.headerSize)}
      ListEmptyComponent={isReady ? ListEmptyComponent : null}
      onViewableItemsChanged={reportView}
      renderItem={renderLine}
      rtl={isRTLMode()}
    />
  );
}

const styles = StyleSheet.create({ line: { flexDirection: 'row' }, mirrored: { direction: 'rtl' } });
