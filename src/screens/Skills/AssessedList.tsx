import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useOpening } from '@/components/hooks/useOpening';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { FlagName } from '@/modules/flags/types';
import { type ListFlag, NB_SKILLS_PER_FETCH } from '@/modules/skills/constants';
import { Metrics } from '@/theme/Metrics';

interface AssessedListProps<Item> {
  data: Item[];
  renderItem: (row: { item: Item }) => ReactElement;
  getId: (item: Item) => number;
  getFlag: (key: ListFlag) => FlagName;
  onFetch: () => void;
  onRefresh: () => void;
  onLoadMore: () => void;
  backgroundColor: string;
}

/** Skills or assessments, page after page. Each visit asks for them anew. */
export function AssessedList<Item>({ getFlag, onFetch, ...list }: AssessedListProps<Item>) {
  useOpening(onFetch);
  const isLoading = useLocalFlag(getFlag('LOADING'));
  const isError = useLocalFlag(getFlag('ERROR'));
  if (isLoading) return <TRLoader />;
  if (isError) {
    return <FirstLoadFailure onRetry={onFetch} />;
  }
  return <Pages getFlag={getFlag} {...list} />;
}

function Pages<Item>({
  data,
  renderItem,
  getId,
  getFlag,
  onRefresh,
  onLoadMore,
  backgroundColor,
}: Omit<AssessedListProps<Item>, 'onFetch'>) {
  return (
    <TRLazyLoadingFlatList
      data={data}
      renderItem={renderItem}
      // A further page can repeat an item.
      keyExtractor={(item, index) => `${getId(item)}-${index}`}
      ListEmptyComponent={<TREmptyContent iconName="fa-solid fa-chart-user" text={t('no_assessments')} />}
      loadedAllText={t('end_of_assessments')}
      numberPerPage={NB_SKILLS_PER_FETCH}
      onEndReachedThreshold={0.6}
      isRefreshing={useLocalFlag(getFlag('REFRESHING'))}
      isLoadingMore={useLocalFlag(getFlag('IS_LOADING_MORE'))}
      isLoadingMoreError={useLocalFlag(getFlag('LOADING_MORE_ERROR'))}
      hasLoadedAll={useLocalFlag(getFlag('HAS_LOADED_ALL'))}
      onLoadMore={onLoadMore}
      onRefresh={onRefresh}
      withBottomSpace={useIsConnected()}
      paddingHorizontal={Metrics.PAGE_PADDING}
      paddingVertical={Metrics.GRIDx3}
      showsVerticalScrollIndicator={false}
      style={[styles.list, { backgroundColor }]}
      testID="assessed-list"
    />
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
