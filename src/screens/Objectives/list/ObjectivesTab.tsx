import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useOpening } from '@/components/hooks/useOpening';
import { useStandingNews } from '@/components/hooks/useStandingNews';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { TRSearchResultsHeader } from '@/components/lists/TRSearchResultsHeader/TRSearchResultsHeader';
import { TRAlertMessage } from '@/components/overlays/TRAlertMessage/TRAlertMessage';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { LIST_ACTIONS } from '@/modules/objectives/actions';
import type { ObjectiveCardData } from '@/modules/objectives/cards';
import { getObjectivesFlagKey, NB_ITEMS_PER_FETCH } from '@/modules/objectives/constants';
import {
  hasFiltersSelector,
  objectivesGenerator,
  screenSelector,
  selectedFilterSelector,
} from '@/modules/objectives/listSelectors';
import type { ObjectivesKind } from '@/modules/objectives/types';
import { AnalyticsService } from '@/services/AnalyticsService';
import type { RootState } from '@/store/current';
import { Metrics } from '@/theme/Metrics';
import { COLLAPSE_DISTANCE } from '../levels/sizes';
import { Shrinking } from '../shrinking';
import type { Shrunk } from '../shrinking/types';
import { ObjectiveCard } from './ObjectiveCard';
import { useJump } from './useJump';

const NO_OBJECTIVES = {
  notstarted: 'no_unstarted_objective',
  ongoing: 'no_ongoing_objective',
  completed: 'no_completed_objective',
} as const satisfies Record<ObjectivesKind, unknown>;

const VERTICAL_PADDING = Metrics.GRIDx3 / 2;

// One goal can come twice.
const getKey = ({ id }: ObjectiveCardData, index: number) => `${id}-${index}`;

interface ObjectivesTabProps {
  kind: ObjectivesKind;
  /** The goal that somebody came for. */
  selectedObjectiveId: number | null;
  /** The tab in which the visit begins has its details opened. Asked for once more, they would open again by themselves. */
  isFirst: boolean;
  /** What the company says above the goals, until the learner has closed it. */
  instructions?: string;
  onCloseInstructions: () => void;
  /** In points, by how much the list lies below the screen until the levels above it are small. */
  pointsBelow: number;
  shrunk: Shrunk;
  /** Hears how far the list is scrolled down. */
  onScroll: (offset: number) => void;
}

/** Asks for the list when the tab opens, and again whenever its goals went with the filters. */
function useList({ kind, selectedObjectiveId, isFirst }: ObjectivesTabProps) {
  const dispatch = useDispatch();
  const isLoading = useLocalFlag(getObjectivesFlagKey('LOADING', kind));
  const isError = useLocalFlag(getObjectivesFlagKey('ERROR', kind));
  const isKnown = useSelector((state: RootState) => screenSelector(state, kind).lastFetchDate !== null);
  const fetch = () => dispatch(LIST_ACTIONS[kind].fetch({}));

  // Before anything is painted: nobody has said yet that there are no goals.
  const isOpen = useRef(false);
  const isMissing = !isKnown && !isLoading && !isError;
  useLayoutEffect(() => {
    if (isOpen.current && !isMissing) return;
    dispatch(LIST_ACTIONS[kind].fetch(isFirst && !isOpen.current ? { selectedObjectiveId } : {}));
    if (!isOpen.current) AnalyticsService.logEvent('OBJECTIVES_TAB_OPENED', { screenType: kind });
    isOpen.current = true;
  }, [dispatch, kind, selectedObjectiveId, isFirst, isMissing]);

  // Whoever comes back may have done what was missing, and so may others while there was no network.
  const isConnected = useIsConnected();
  const wasInView = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (wasInView.current && isConnected) dispatch(LIST_ACTIONS[kind].renew());
      wasInView.current = true;
    }, [dispatch, kind, isConnected]),
  );

  useStandingNews(() => dispatch(LIST_ACTIONS[kind].renew()));

  return { isLoading: isLoading || isMissing, isError, fetch };
}

/** The goals of one tab. */
export function ObjectivesTab(props: ObjectivesTabProps) {
  const { pointsBelow, shrunk } = props;
  const { isLoading, isError, fetch } = useList(props);
  if (!isLoading && !isError) return <ObjectivesList {...props} />;
  return (
    // Nothing here scrolls, so it stands in the middle of what can be seen, also while the levels are small.
    <Shrinking by={shrunk} rise={-pointsBelow / 2} style={[styles.still, { marginBottom: pointsBelow }]}>
      {isLoading ? <TRLoader /> : <FirstLoadFailure onRetry={fetch} testID="objectives-failure" />}
    </Shrinking>
  );
}

function ObjectivesList({
  kind,
  selectedObjectiveId,
  instructions,
  onCloseInstructions,
  pointsBelow,
  onScroll,
}: ObjectivesTabProps) {
  const dispatch = useDispatch();
  // After new filters it is another list, which begins at its top.
  useOpening(() => onScroll(0));
  const [cardsSelector] = useState(() => objectivesGenerator(kind));
  const cards = useSelector(cardsSelector);
  const isSearch = useSelector(hasFiltersSelector);
  const { list, noteMove, noteHeader } = useJump(cards, selectedObjectiveId, pointsBelow);
  const renderCard = useCallback(
    ({ item }: { item: ObjectiveCardData }) => <ObjectiveCard card={item} kind={kind} />,
    [kind],
  );

  return (
    <TRLazyLoadingFlatList
      data={cards}
      renderItem={renderCard}
      keyExtractor={getKey}
      listRef={list}
      ListHeaderComponent={
        <View onLayout={noteHeader}>
          {isSearch && <SearchResults kind={kind} />}
          {instructions && cards.length > 0 && (
            <TRAlertMessage text={instructions} onDismiss={onCloseInstructions} containerStyle={styles.instructions} />
          )}
        </View>
      }
      ListEmptyComponent={
        isSearch ? null : <TREmptyContent iconName="fa-solid fa-trophy" text={t(NO_OBJECTIVES[kind])} />
      }
      loadedAllText={t('end_of_objectives')}
      numberPerPage={NB_ITEMS_PER_FETCH}
      onEndReachedThreshold={0.6}
      isRefreshing={useLocalFlag(getObjectivesFlagKey('REFRESHING', kind))}
      isLoadingMore={useLocalFlag(getObjectivesFlagKey('IS_LOADING_MORE', kind))}
      isLoadingMoreError={useLocalFlag(getObjectivesFlagKey('LOADING_MORE_ERROR', kind))}
      hasLoadedAll={useLocalFlag(getObjectivesFlagKey('HAS_LOADED_ALL', kind))}
      onLoadMore={() => dispatch(LIST_ACTIONS[kind].loadMore())}
      onRefresh={() => dispatch(LIST_ACTIONS[kind].refresh())}
      onScrolling={({ nativeEvent }) => {
        noteMove();
        onScroll(nativeEvent.contentOffset.y);
      }}
      withBottomSpace
      moreSpace={Math.max(COLLAPSE_DISTANCE, pointsBelow)}
      paddingHorizontal={Metrics.GRIDx3}
      paddingVertical={VERTICAL_PADDING}
      showsVerticalScrollIndicator={false}
      testID={`objectives-${kind}`}
    />
  );
}

function SearchResults({ kind }: Pick<ObjectivesTabProps, 'kind'>) {
  const { search } = useSelector(selectedFilterSelector);
  const numberOfResults = useSelector((state: RootState) => screenSelector(state, kind).numberOfResults);
  return <TRSearchResultsHeader searchTerm={search} numberOfResults={numberOfResults} testID="objectives-results" />;
}

const styles = StyleSheet.create({
  still: { flex: 1 },
  instructions: { marginVertical: Metrics.GRIDx2 },
});
