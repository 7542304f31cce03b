import { type ComponentProps, type ReactElement, useLayoutEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { ResourceItem } from '@/components/cards/ResourceItem/ResourceItem';
import { useSidePadding } from '@/components/hooks/useSidePadding';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import type { ResourceListItem } from '@/modules/resources/types';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { createValue, useValue, type Value } from '@/utils/value';
import { DISPLAY_MODE, type DisplayMode } from './displayMode';

type RowProps = ComponentProps<typeof ResourceItem>;
type Row = RowProps['item'];

interface LibraryListProps {
  rows: readonly Row[];
  mode: DisplayMode;
  header: ReactElement;
  onPressFile: (file: ResourceListItem) => void;
  /** Without it everything is there. */
  paging?: Pick<
    ComponentProps<typeof TRLazyLoadingFlatList>,
    'hasLoadedAll' | 'isRefreshing' | 'isLoadingMore' | 'isLoadingMoreError' | 'onRefresh' | 'onLoadMore'
  >;
}

const isTablet = device.isTablet();
const GAP = Spacing.SMALLER_PADDING;
const { BORDER_RADIUS } = Spacing;

const ROWS_BEFORE_NEXT_PAGE = 8;
const ALL_THERE = { hasLoadedAll: true, onLoadMore: doNothing };

const CARD = {
  titleNumberOfLines: 3,
  marginBottom: isTablet ? GAP : 9,
  borderTopRadius: BORDER_RADIUS,
  borderBottomRadius: BORDER_RADIUS,
};

/** A folder and a file can have the same id. */
const toKey = ({ type, id }: Row): string => `${type} ${id}`;

type JoinedRowProps = Pick<RowProps, 'item' | 'pressResourceFile' | 'marginHorizontal' | 'tabletWidth'> & {
  isFirst: boolean;
  /** When more rows arrive, only the one that was the last is drawn again. */
  last: Value<Row | undefined>;
};

/** All rows together look like one card. */
function JoinedRow({ isFirst, last, ...props }: JoinedRowProps) {
  const isLast = useValue({ subscribe: last.subscribe, get: () => last.get() === props.item });
  return (
    <ResourceItem
      {...props}
      titleNumberOfLines={2}
      marginBottom={0}
      borderTopRadius={isFirst ? BORDER_RADIUS : 0}
      borderBottomRadius={isLast ? BORDER_RADIUS : 0}
    />
  );
}

/** Files and, as rows, folders. */
export function LibraryList({ rows, mode, header, onPressFile, paging = ALL_THERE }: LibraryListProps) {
  const { width } = useWindowDimensions();
  const padding = useSidePadding();
  const isJoined = mode === DISPLAY_MODE.LIST;
  const numColumns = isTablet && !isJoined ? 2 : 1;

  const [last] = useState(() => createValue(rows.at(-1)));
  useLayoutEffect(() => last.set(rows.at(-1)), [last, rows]);

  const renderItem = (row: { item: Row; index: number }) => {
    const common = { item: row.item, pressResourceFile: onPressFile };
    if (isJoined) {
      return (
        <JoinedRow
          {...common}
          isFirst={row.index === 0}
          last={last}
          marginHorizontal={padding}
          tabletWidth={width - 2 * padding}
        />
      );
    }
    if (!isTablet) return <ResourceItem {...common} {...CARD} marginHorizontal={padding} />;
    return (
      <ResourceItem
        {...common}
        {...CARD}
        marginRight={row.index % 2 === 0 ? GAP : 0}
        tabletWidth={(width - GAP) / 2 - padding}
      />
    );
  };

  return (
    <TRLazyLoadingFlatList
      {...paging}
      data={rows}
      renderItem={renderItem}
      keyExtractor={toKey}
      numColumns={numColumns}
      columnWrapperStyle={{ paddingHorizontal: padding }}
      ListHeaderComponent={header}
      paddingVertical={padding}
      isContentContainerCentered={false}
      // The padding keeps clear of a notch.
      useSafeAreaViewInLandscape={false}
      // Offline, the notice below the app keeps the lower edge clear.
      withBottomSpace={useIsConnected()}
      showsVerticalScrollIndicator={false}
      numberPerPage={ROWS_BEFORE_NEXT_PAGE}
      onEndReachedThreshold={0.6}
      loadedAllText={paging === ALL_THERE ? undefined : t('end_of_results')}
      testID="catalog_screen_resources_list"
    />
  );
}
