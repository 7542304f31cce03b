import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { TRSearchResultsHeader } from '@/components/lists/TRSearchResultsHeader/TRSearchResultsHeader';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { loadMoreLegalDocuments, refreshLegalDocuments } from '@/modules/legalDocuments/actions';
import { FLAGS, NB_LEGAL_DOCUMENTS_PER_FETCH } from '@/modules/legalDocuments/constants';
import {
  isSearchSelector,
  legalDocumentsSelector,
  searchResultsStatsSelector,
} from '@/modules/legalDocuments/selectors';
import type { LegalDocumentRow } from '@/modules/legalDocuments/types';
import { Metrics } from '@/theme/Metrics';
import { TRLegalDocumentsCard } from './TRLegalDocumentsCard';

const getKey = ({ id }: LegalDocumentRow) => String(id);
const renderCard = ({ item }: { item: LegalDocumentRow }) => <TRLegalDocumentsCard {...item} />;
const Gap = () => <View style={styles.gap} />;

function ResultsHeader() {
  const stats = useSelector(searchResultsStatsSelector);
  return <TRSearchResultsHeader {...stats} containerStyle={styles.header} testID="legal-documents-results" />;
}

export function DocumentsList() {
  const dispatch = useDispatch();
  const isSearch = useSelector(isSearchSelector);
  return (
    <TRLazyLoadingFlatList
      data={useSelector(legalDocumentsSelector)}
      renderItem={renderCard}
      keyExtractor={getKey}
      ItemSeparatorComponent={Gap}
      ListHeaderComponent={isSearch ? <ResultsHeader /> : undefined}
      loadedAllText={t('end_of_documents')}
      numberPerPage={NB_LEGAL_DOCUMENTS_PER_FETCH}
      onEndReachedThreshold={0.6}
      isRefreshing={useLocalFlag(FLAGS.LEGAL_DOCUMENTS_REFRESHING)}
      isLoadingMore={useLocalFlag(FLAGS.LEGAL_DOCUMENTS_IS_LOADING_MORE)}
      isLoadingMoreError={useLocalFlag(FLAGS.LEGAL_DOCUMENTS_LOADING_MORE_ERROR)}
      hasLoadedAll={useLocalFlag(FLAGS.LEGAL_DOCUMENTS_HAS_LOADED_ALL)}
      onLoadMore={() => dispatch(loadMoreLegalDocuments())}
      onRefresh={() => dispatch(refreshLegalDocuments())}
      withBottomSpace={useIsConnected()}
      paddingHorizontal={Metrics.PAGE_PADDING}
      paddingVertical={Metrics.PAGE_PADDING}
      showsVerticalScrollIndicator={false}
      testID="legal-documents-list"
    />
  );
}

const styles = StyleSheet.create({
  gap: { height: Metrics.GRIDx3 },
  header: { marginBottom: Metrics.GRIDx3 },
});
