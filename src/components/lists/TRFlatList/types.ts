import type { LegendListRef, ViewabilityConfig } from '@legendapp/list/react-native';
import type { ReactElement, ReactNode, Ref, RefObject } from 'react';
import type { ScrollViewProps, StyleProp, ViewStyle } from 'react-native';

/** Scrolls to an offset or to an index, which in columns counts the lines. */
export type ListHandle = LegendListRef;

/** What the inner list does not take over from a scroll view. */
type Replaced = 'children' | 'contentOffset' | 'maintainVisibleContentPosition' | 'stickyHeaderIndices' | 'ref';

/** Given as elements: a component made anew at each drawing would take the focus from a field inside. */
type Part = ReactElement | null;

/** An item that has come into view, or has left it. */
export interface ViewToken<Item> {
  item: Item;
  index: number;
  key: string;
  isViewable: boolean;
}

export interface ViewedItems<Item> {
  viewableItems: ViewToken<Item>[];
  changed: ViewToken<Item>[];
}

export interface ListProps<Item> extends Omit<ScrollViewProps, Replaced> {
  data?: readonly Item[] | null;
  /** Rows are drawn again when their item changes, or this function, or `extraData`. */
  renderItem(row: { item: Item; index: number }): ReactNode;
  /** By default the item's `id`, else its position. */
  keyExtractor?(item: Item, index: number): string;
  extraData?: unknown;
  numColumns?: number;
  /** Of each line, when there are several columns. */
  columnWrapperStyle?: StyleProp<ViewStyle>;
  ItemSeparatorComponent?: () => ReactNode;
  ListHeaderComponent?: Part;
  ListHeaderComponentStyle?: StyleProp<ViewStyle>;
  ListFooterComponent?: Part;
  ListEmptyComponent?: Part;
  /**
   * In points, for rows that were not drawn yet. A horizontal list needs the true one if its handle is to scroll it: from
   * right to left a browser misses its aim while the list grows.
   */
  estimatedItemSize?: number;
  /** In points, where all rows have the same size. Then the list can go anywhere at once. */
  itemSize?: number;
  initialScrollIndex?: number;
  /** In points, in the place of an index. */
  initialScrollOffset?: number;
  /** Opens at the last row, in the place of an index. */
  initialScrollAtEnd?: boolean;
  /** Rows that do not fill the list stand at its end. */
  alignItemsAtEnd?: boolean;
  /** Whoever sees the end still does when more rows come there. */
  maintainScrollAtEnd?: boolean;
  /** What is in view stays in its place, whatever comes before it. */
  maintainVisibleContentPosition?: boolean;
  /** Told when the user begins to scroll, and never when the list moves by itself. */
  onUserScroll?: () => void;
  /** So many lines at the top or at the end are drawn wherever the list is. */
  alwaysRender?: { top?: number; bottom?: number };
  onViewableItemsChanged?(items: ViewedItems<Item>): void;
  /** What counts as in view. By default a single point of an item does. */
  viewabilityConfig?: ViewabilityConfig;
  listRef?: Ref<ListHandle>;
  /** Of the view that scrolls. */
  scrollerStyle?: StyleProp<ViewStyle>;
}

export interface Engine {
  /** For lists inside of views whose gestures the gesture system handles, such as sheets. */
  useGestureHandler?: boolean;
  /** Reuses rows that have left the screen, with the state that they had for their former item. */
  useFlashList?: boolean;
  /** The view that scrolls, in the place of the system's own. */
  renderScrollComponent?: (props: ScrollViewProps) => ReactElement<ScrollViewProps>;
}

/** Lets keyboard and screen reader go through the rows from the first to the last. */
export type UseReadingOrder = (list: RefObject<ListHandle | null>, lines: readonly unknown[]) => void;

/** What a list takes to tell when its user begins to scroll. */
export type WatchUser = (onUserScroll: () => void) => object;

/** Lets the rows in view stay where they are when others have come or grown above them. */
export type UseKeptPlace = (list: RefObject<ListHandle | null>, isKept: boolean) => void;
