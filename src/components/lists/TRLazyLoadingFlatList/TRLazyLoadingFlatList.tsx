import { memo, type ReactNode, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  RefreshControl,
} from 'react-native';
import { TRFlatList, type TRFlatListProps } from '@/components/lists/TRFlatList/TRFlatList';
import type { ViewedItems } from '@/components/lists/TRFlatList/types';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { createValue, type Value } from '@/utils/value';
import { PagesFooter, type PagesFooterProps } from './PagesFooter';
import { findFirst, type Place, TOP, toStart } from './place';
import { TypedField } from './typedField';
import { usePager } from './usePager';
import { watchStarts } from './watchStarts';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** The list has these for itself. */
type OwnProps =
  | 'onScroll'
  | 'onScrollBeginDrag'
  | 'onMomentumScrollBegin'
  | 'onLayout'
  | 'onContentSizeChange'
  | 'ListFooterComponent'
  | 'refreshControl'
  | 'horizontal';

export interface TRLazyLoadingFlatListProps<Item> extends Omit<TRFlatListProps<Item>, OwnProps>, PagesFooterProps {
  /** Of the owner's requests. While less is there, only a fling asks for more. */
  numberPerPage?: number;
  /** How near the end has to be, in visible lengths of the list. */
  onEndReachedThreshold?: number;
  isRefreshing?: boolean;
  /** With it the list can be pulled down to be loaded anew. */
  onRefresh?: () => void;
  onScrolling?: (event: ScrollEvent) => void;
}

function PagedList<Item>({
  place,
  numberPerPage,
  onEndReachedThreshold = 0.3,
  loadedAllText,
  isRefreshing = false,
  isLoadingMore = false,
  isLoadingMoreError = false,
  hasLoadedAll = false,
  onLoadMore,
  onRefresh,
  onScrolling,
  onViewableItemsChanged,
  ...listProps
}: TRLazyLoadingFlatListProps<Item> & { place: Value<Place> }) {
  const { primary } = useCustomizationColors();
  const [start] = useState(() => toStart(place.get(), listProps.numColumns ?? 1));
  const orientation = useScreenOrientation();
  // A window that turns moves what is in view before anything is drawn anew.
  const keepPlace = (change: Partial<Place>) => {
    if (ScreenOrientation.getScreenOrientation() === orientation) place.set({ ...place.get(), ...change });
  };
  const count = listProps.data?.length ?? 0;
  const paging = {
    count,
    numberPerPage,
    isRefreshing,
    isLoadingMore,
    isLoadingMoreError,
    hasLoadedAll,
    threshold: onEndReachedThreshold,
    onLoadMore,
  };
  const pager = usePager(paging);
  const [starts] = useState(() => watchStarts(pager));

  const onScroll = (event: ScrollEvent) => {
    onScrolling?.(event);
    const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
    keepPlace({ offset: contentOffset.y });
    starts.onMove(contentOffset.y);
    pager.scroll({ offset: contentOffset.y, content: contentSize.height, visible: layoutMeasurement.height });
  };

  const onView = (items: ViewedItems<Item>) => {
    onViewableItemsChanged?.(items);
    if (items.viewableItems.length > 0) keepPlace({ first: findFirst(items) });
  };

  return (
    <TRFlatList
      {...start}
      {...listProps}
      onViewableItemsChanged={onView}
      {...starts.listProps}
      onScroll={onScroll}
      onLayout={({ nativeEvent }: LayoutChangeEvent) => pager.resize({ visible: nativeEvent.layout.height })}
      onContentSizeChange={(_, content: number) => pager.resize({ content })}
      refreshControl={
        onRefresh && (
          <RefreshControl refreshing={isRefreshing} onRefresh={onRefresh} tintColor={primary} colors={[primary]} />
        )
      }
      ListFooterComponent={
        <PagesFooter
          hasItems={count > 0}
          loadedAllText={loadedAllText}
          isLoadingMore={isLoadingMore}
          isLoadingMoreError={isLoadingMoreError}
          hasLoadedAll={hasLoadedAll}
          onLoadMore={onLoadMore}
        />
      }
    />
  );
}

/** Lines cannot change their columns: a device that is turned gets another list, which begins where the former one was. */
function KeptPlace<Item>(props: TRLazyLoadingFlatListProps<Item>) {
  const [place] = useState(() => createValue(TOP));
  const typedField = useRef<string>(undefined);
  return (
    <TypedField value={typedField}>
      <PagedList key={props.numColumns} {...props} place={place} />
    </TypedField>
  );
}

/**
 * The list of every screen that pages through a list of the platform. Its owner loads the pages, with `loadPage`, and
 * keeps their flags; the list asks for the next one as the user comes near the end.
 */
export const TRLazyLoadingFlatList: <Item>(props: TRLazyLoadingFlatListProps<Item>) => ReactNode = memo(KeptPlace);
