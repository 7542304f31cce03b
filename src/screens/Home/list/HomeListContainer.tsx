/*
 * Puts together the scrolling page of the home screen, from the news down to the boost card. Flags
 * from `homeListSelector` decide which blocks exist: a few are used here, the others go on to
 * `TRHomeSections`. The props of the tour only pass through, on their way to the zones around the
 * sections, while `ref` lets the tour scroll the page. Content arrives in three passes, counted by
 * `useTurn`, and some blocks are left out when a column with the news stands beside the list.
 */
import { type Ref, useLayoutEffect, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { useHasRoomBeside } from '@/components/hooks/useCardOrientation';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { useIsConnected } from '@/modules/connection/selectors';
import { refreshSections } from '@/modules/dashboard/actions';
import { useLocalFlag } from '@/modules/flags/selectors';
import { FLAGS as NEWS_FLAGS } from '@/modules/news/constants';
import { useDashboardBanner } from '@/modules/news/useDashboardBanner';
import { device } from '@/platform/device';
import { DomoscioButton } from '@/screens/Domoscio/home/DomoscioButton';
import { Spacing } from '@/theme/Spacing';
import { BoostCard } from '../blocks/BoostCard';
import { HomePendingEvaluationsSection } from '../blocks/HomePendingEvaluationsSection';
import { HomeQuickLinksSection } from '../blocks/HomeQuickLinksSection';
import { TRPNews } from '../news/TRPNews';
import { homeListSelector } from '../selectors';
import { useSideMargins } from '../strips/useSideMargins';
import { useHasMemorisation } from '../useHasMemorisation';
import type { HomeTourProps } from './HomeZone';
import { TRHomeSections } from './TRHomeSections';

/**
 * The tour props reach `TRHomeSections` as one object, but `ref` is taken out before, as it
 * belongs to the scroll view.
 */
interface HomeListContainerProps extends HomeTourProps {
  ref?: Ref<ScrollView>;
}

/**
 * First the page itself is drawn, then what stands above the sections, and these last. All at once would keep an old phone
 * busy for half a second.
 */
function useTurn(last: number): number {
  // With `last` at 2 it goes 0, 1, 2, one render for each, and then rests.
  const [turn, setTurn] = useState(0);
  // Each pass plans the next one only after it has been committed. The timer gives way to other
  // work in between, which setting the state right here would not.
  useLayoutEffect(() => {
    if (turn === last) return undefined;
    const timer = setTimeout(() => setTurn(turn + 1));
    // Also runs when the page goes away halfway, so that no pass is begun for a screen that is
    // gone.
    return () => clearTimeout(timer);
  }, [turn, last]);
  return turn;
}

/** All that the home screen shows below each other. On tablets held sideways, some of it stands beside, with the news. */
export function HomeListContainer({ ref, ...tour }: HomeListContainerProps) {
  const dispatch = useDispatch();
  const isConnected = useIsConnected();
  const isLandscape = useHasRoomBeside();
  const isLoadingNews = useLocalFlag(NEWS_FLAGS.LOADING);
  // True during loading as well, so that the loader has its place before there is any news.
  const showNews = useDashboardBanner().length > 0 || isLoadingNews;
  const hasMemorisation = useHasMemorisation();
  // Compared field by field: a new object with the same flags does not draw the page again.
  // Whatever is not named here lands in `sections`.
  const { hasQuickLink, hasStatistics, hasBoost, isRefreshing, ...sections } = useSelector(
    homeListSelector,
    shallowEqual,
  );

  const { start, end } = useSideMargins(showNews);
  const block = [styles.block, { marginStart: start, marginEnd: end }];
  // All three have to hold. A tablet held sideways without news has no such column, so statistics,
  // goals and boost stay in this list; with news, the three are left out here.
  const hasNewsColumn = device.isTablet() && isLandscape && showNews;
  // At 0 only the empty scroll view is there, at 1 the blocks above the sections join it, at 2 the
  // sections and the boost card.
  const turn = useTurn(2);

  return (
    <TRScrollView
      ref={ref}
      refreshControl={<TRRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(refreshSections(true))} />}
      contentContainerStyle={styles.list}
      testID="home-list-scroll-view"
    >
      {turn > 0 && (
        <>
          {showNews && !isLandscape && (
            <View style={styles.block} testID="home-list-news">
              <TRPNews />
            </View>
          )}
          {hasQuickLink && (
            <View style={block}>
              <HomeQuickLinksSection />
            </View>
          )}
          {hasMemorisation && <DomoscioButton contentContainerStyle={[cardButtonStyles.card, block]} />}
          {hasStatistics && !hasNewsColumn && (
            <View style={[cardButtonStyles.card, block]} testID="home-list-evaluations">
              <HomePendingEvaluationsSection />
            </View>
          )}
        </>
      )}
      {turn > 1 && (
        <>
          <TRHomeSections
            {...sections}
            hasOngoingObjectives={sections.hasOngoingObjectives && !hasNewsColumn}
            isConnected={isConnected}
            showNews={showNews}
            tour={tour}
          />
          {hasBoost && !hasNewsColumn && (
            <View style={[block, styles.boost]} testID="home-list-boost-card-container">
              <BoostCard />
            </View>
          )}
        </>
      )}
    </TRScrollView>
  );
}

/**
 * `boost` comes after `block` where both are used, so its larger or smaller `marginTop` wins,
 * whatever `block` says.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingBottom: Spacing.VERTICAL_PADDING },
  block: { marginTop: Spacing.NORMAL_PADDING },
  boost: { marginTop: Spacing.VERTICAL_PADDING },
});
