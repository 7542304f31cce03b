import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { KeyboardAvoidingView, LayoutAnimation, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { t } from '@/i18n/i18n';
import { SvgEmptyImage } from '@/illustrations/SvgEmptyImage';
import { ItemsPerPage } from '@/modules/catalog/constants';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { fetchBoardsToShare, loadMoreBoardsToShare, searchBoardsToShare } from '@/modules/trainingBoards/actions';
import { FLAGS } from '@/modules/trainingBoards/constants';
import { trainingBoardsGenerator } from '@/modules/trainingBoards/selectors';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { createPendingShares } from './pendingShares';
import { TRCommunityItemShare } from './TRCommunityItemShare';

type Params = RouteParams['CatalogShareTrainingOnCommunitySelectBoard'];

/** Asks for what the learner has typed, once they pause. */
function useSearch(trainingId: number) {
  const dispatch = useDispatch();
  const [text, setText] = useState('');
  const [sought, setSought] = useState('');
  const isTyping = text !== sought;
  useEffect(() => {
    if (text === sought) return;
    const search = () => {
      dispatch(searchBoardsToShare(trainingId, text));
      setSought(text);
    };
    const timer = setTimeout(search, Metrics.SEARCH_DEBOUNCE_DURATION);
    return () => clearTimeout(timer);
  }, [dispatch, trainingId, text, sought]);

  const isConnected = useIsConnected();
  const isRefreshing = useLocalFlag(FLAGS.REFRESHING);
  return { text, setText, isSearching: isRefreshing || (isTyping && isConnected) };
}

interface TargetsProps extends Params {
  searchTerm: string;
  isSearching: boolean;
}

function Targets({ trainingId, message, searchTerm, isSearching }: TargetsProps) {
  const dispatch = useDispatch();
  const [boardsSelector] = useState(() => trainingBoardsGenerator(trainingId));
  const [shares] = useState(createPendingShares);
  useEffect(() => shares.cancelAll, [shares]);

  const list = useRef<ListHandle>(null);
  const [hasLoader, setLoader] = useState(false);
  useLayoutEffect(() => {
    if (isSearching === hasLoader) return;
    void list.current?.scrollToOffset({ offset: 0, animated: true });
    LayoutAnimation.configureNext(LayoutAnimation.create(Metrics.LINEAR_LAYOUT_ANIMATION, 'linear', 'opacity'));
    setLoader(isSearching);
  }, [isSearching, hasLoader]);

  const boards = useSelector(boardsSelector);
  const isConnected = useIsConnected();
  const paging = {
    isLoadingMore: useLocalFlag(FLAGS.IS_LOADING_MORE),
    isLoadingMoreError: useLocalFlag(FLAGS.LOADING_MORE_ERROR),
    hasLoadedAll: useLocalFlag(FLAGS.HAS_LOADED_ALL),
  };
  const isLoading = useLocalFlag(FLAGS.LOADING);
  const hasError = useLocalFlag(FLAGS.ERROR);

  if (isLoading) return <TRLoader />;
  if (hasError) return <FirstLoadFailure onRetry={() => dispatch(fetchBoardsToShare(trainingId, searchTerm))} />;
  return (
    <>
      {hasLoader && (
        <View style={styles.loader}>
          <TRLoader />
        </View>
      )}
      <TRLazyLoadingFlatList
        {...paging}
        listRef={list}
        data={boards}
        // The platform may send a target on two pages.
        keyExtractor={({ type, id }, index) => `${type}.${id}.${index}`}
        renderItem={({ item }) => (
          <TRCommunityItemShare trainingId={trainingId} message={message} target={item} shares={shares} />
        )}
        ListEmptyComponent={
          isSearching ? null : (
            <View style={styles.empty}>
              <View style={styles.picture}>
                <SvgEmptyImage />
              </View>
              <TRStyledText align="center" useDefaultLineHeight>
                {t('no_community_result')}
              </TRStyledText>
            </View>
          )
        }
        keyboardShouldPersistTaps="handled"
        loadedAllText={t('end_of_results')}
        numberPerPage={ItemsPerPage.regular}
        onEndReachedThreshold={0.6}
        onLoadMore={() => dispatch(loadMoreBoardsToShare(trainingId))}
        paddingHorizontal={Metrics.PAGE_PADDING}
        paddingVertical={Metrics.GRIDx2}
        showsVerticalScrollIndicator={false}
        testID="catalog_share_training_on_community_select_board_list"
        withBottomSpace={isConnected}
      />
    </>
  );
}

/** Where the learner shares the course: boards, talks and colleagues. */
export function CatalogShareTrainingOnCommunitySelectBoardScreen({ route }: { route: { params: Params } }) {
  const { trainingId, message } = route.params;
  const dispatch = useDispatch();
  // Before anything is painted: else what is held would flash.
  useLayoutEffect(() => void dispatch(fetchBoardsToShare(trainingId)), [dispatch, trainingId]);
  const { text, setText, isSearching } = useSearch(trainingId);
  const isLoading = useLocalFlag(FLAGS.LOADING);
  const isLandscape = useIsLandscape();

  const { height: windowHeight } = useWindowDimensions();
  const [height, setHeight] = useState(windowHeight);
  return (
    <View
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={styles.page}
      testID="catalog_share_training_on_community_select_board_container"
    >
      <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={windowHeight - height} style={styles.content}>
        <View style={[styles.search, isLandscape && styles.besideNotch]}>
          <TRIconInput
            iconName="fa-solid fa-magnifying-glass"
            allowInputClear
            autoCapitalize="none"
            editable={!isLoading}
            onChangeText={setText}
            placeholder={t('search')}
            testID="catalog_share_training_on_community_select_board_input_search"
            value={text}
          />
        </View>
        <TRSeparator />
        <Targets trainingId={trainingId} message={message} searchTerm={text} isSearching={isSearching} />
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.white },
  content: { flex: 1 },
  search: { paddingHorizontal: Metrics.PAGE_PADDING, paddingVertical: Metrics.GRIDx3 },
  besideNotch: { marginHorizontal: DeviceInsets.getHorizontalSpace() },
  loader: { paddingTop: Metrics.GRIDx3 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Metrics.GRIDx4 },
  picture: { width: 150, aspectRatio: 203 / 188 },
});
