import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useDebounce } from '@/components/hooks/useDebounce';
import { getCardTrainingStyleForMainLists } from '@/components/TRCardTraining/cellStyle';
import { CardTrainingTypes } from '@/components/TRCardTraining/layouts';
import { TRCardTraining } from '@/components/TRCardTraining/TRCardTraining';
import { TRIconInput } from '@/components/TRIconInput/TRIconInput';
import { TRLazyLoadingFlatList } from '@/components/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { TRListHeaderCounter } from '@/components/TRListHeaderCounter/TRListHeaderCounter';
import { TRSearchResultsHeader } from '@/components/TRSearchResultsHeader/TRSearchResultsHeader';
import { TRStyledText } from '@/components/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import { loginByUserAndPassDebug } from '@/modules/authentication/actions';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { fetchTrainingsList, loadMoreTrainings, refreshTrainingList } from '@/modules/catalog/actions';
import { FLAGS, ItemsPerPage, toListFlag } from '@/modules/catalog/constants';
import {
  hasLoadedAllGenerator,
  isCatalogActivatedSelector,
  nbResultsGenerator,
  trainingCatalogGenerator,
} from '@/modules/catalog/selectors';
import type { CatalogCardItem } from '@/modules/catalog/types';
import { fetchCompanyInfoSettings } from '@/modules/companyinfos/actions';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { useLocalFlag } from '@/modules/flags/selectors';
import { device } from '@/platform/device';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import type { StoryGroup } from '@/playground/types';
import { Metrics } from '@/theme/Metrics';

const cardsSelector = trainingCatalogGenerator('trainings');
const hasLoadedAllSelector = hasLoadedAllGenerator('trainings');
const nbResultsSelector = nbResultsGenerator('trainings');

/** Signs the learner in, and tells once the catalogue is open. */
function useCatalog(): boolean {
  const dispatch = useDispatch();
  const isSignedIn = useSelector(isUserAuthenticatedSelector);
  const isOpen = useSelector(isCatalogActivatedSelector);
  useEffect(() => {
    dispatch(isSignedIn ? fetchCompanyInfoSettings() : loginByUserAndPassDebug('acme', 'learner', 'learner-1', 'aws'));
  }, [dispatch, isSignedIn]);
  return isSignedIn && isOpen;
}

const Gap = () => <View style={styles.gap} />;

function Catalogue() {
  const dispatch = useDispatch();
  const isOpen = useCatalog();
  const [text, setText] = useState('');
  const search = useDebounce(text, Metrics.SEARCH_DEBOUNCE_DURATION);
  useEffect(() => {
    if (!isOpen) return;
    dispatch(storeSelectedFilters('trainings', search ? { search } : {}));
    dispatch(fetchTrainingsList('trainings'));
  }, [dispatch, isOpen, search]);

  const [pressed, setPressed] = useState<string[]>([]);
  const cards = useSelector(cardsSelector);
  const nbResults = useSelector(nbResultsSelector);
  const isLandscape = Metrics.isLandscape(useScreenOrientation());
  const numColumns = 1 + Number(device.isTablet()) + Number(isLandscape);

  const header = (
    <View style={styles.header}>
      <TRIconInput
        iconName="fa-solid fa-magnifying-glass"
        placeholder={t('search')}
        onChangeText={setText}
        allowInputClear
        testID="search"
      />
      {search ? (
        <TRSearchResultsHeader searchTerm={search} numberOfResults={nbResults} testID="results" />
      ) : (
        <TRListHeaderCounter translationKey="totalNbTrainings" count={nbResults} style={styles.counter} />
      )}
    </View>
  );
  const renderItem = ({ item, index }: { item: CatalogCardItem; index: number }) => (
    <View style={getCardTrainingStyleForMainLists(index, cards.length, isLandscape, numColumns, true)}>
      <TRCardTraining
        training={item}
        cardType={CardTrainingTypes.CARD_TRAINING_CATALOG}
        flexWidth
        onPress={() => setPressed((former) => [...former, item.title])}
        testID={`course-${item.id}`}
      />
    </View>
  );
  return (
    <View style={styles.screen}>
      <TRStyledText type="s" role="status" style={styles.pressed}>{`Pressed: ${pressed.join(', ')}`}</TRStyledText>
      <TRLazyLoadingFlatList
        key={numColumns}
        data={cards}
        renderItem={renderItem}
        numColumns={numColumns}
        numberPerPage={ItemsPerPage.regular}
        onEndReachedThreshold={0.6}
        ItemSeparatorComponent={Gap}
        ListHeaderComponent={header}
        withBottomSpace
        loadedAllText={t('end_of_results')}
        hasLoadedAll={useSelector(hasLoadedAllSelector)}
        isLoadingMore={useLocalFlag(toListFlag(FLAGS.CATALOG_IS_LOADING_MORE, 'trainings'))}
        isLoadingMoreError={useLocalFlag(toListFlag(FLAGS.CATALOG_LOADING_MORE_ERROR, 'trainings'))}
        isRefreshing={useLocalFlag(toListFlag(FLAGS.CATALOG_REFRESHING, 'trainings'))}
        onLoadMore={() => dispatch(loadMoreTrainings('trainings'))}
        onRefresh={() => dispatch(refreshTrainingList('trainings'))}
        testID="catalogue"
      />
    </View>
  );
}

const group: StoryGroup = {
  name: 'Lists',
  variants: [{ name: 'paged list', render: () => <Catalogue /> }],
};

export default group;

const styles = StyleSheet.create({
  screen: { height: 600, marginHorizontal: -16 },
  pressed: { marginHorizontal: 16 },
  header: { gap: 12, padding: 16 },
  counter: { marginTop: 0 },
  gap: { height: 8 },
});
