import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { AppState, StyleSheet, View } from 'react-native';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { UserConsentRequest } from '@/components/consent/UserConsentRequest';
import { FeedbackRequest } from '@/components/feedback/FeedbackRequest/FeedbackRequest';
import { useHasRoomBeside } from '@/components/hooks/useCardOrientation';
import { useStandingNews } from '@/components/hooks/useStandingNews';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { loadSections, refreshSections } from '@/modules/dashboard/actions';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { useDashboardBanner } from '@/modules/news/useDashboardBanner';
import { getDefaultFiltersValue } from '@/modules/resources/filters';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Spacing } from '@/theme/Spacing';
import { EmptyPage } from './frame/EmptyPage';
import { NewsColumn } from './frame/NewsColumn';
import { TRHomeHeaderRight } from './frame/TRHomeHeaderRight';
import { useHomeTour } from './frame/useHomeTour';
import { useTurns } from './frame/useTurns';
import { HomeListContainer } from './list/HomeListContainer';
import { HOME_SECTIONS_ORDER } from './list/sections';
import { TRPNews } from './news/TRPNews';
import { homeScreenSelector } from './selectors';
import { useHasMemorisation } from './useHasMemorisation';

const { UP_COMING_SESSIONS, TRAININGS, TRAINING_PATHS, ON_GOING_OBJECTIVES } = HOME_SECTIONS_ORDER;

/** Milliseconds for which it stays as it is when somebody looks elsewhere for a moment. */
const FRESH = 60_000;

/** Loads everything once, and looks for news whenever the learner comes back to it or to the app, or the network does. */
function useSections(): void {
  const dispatch = useDispatch();
  const isConnected = useIsConnected();
  const wasFocused = useRef(false);

  useEffect(() => {
    dispatch(loadSections());
    dispatch(storeSelectedFilters(FilterTypes.download_resources, { ...getDefaultFiltersValue() }));
  }, [dispatch]);

  useFocusEffect(
    useCallback(() => {
      let renewedAt = Date.now();
      const renew = () => {
        renewedAt = Date.now();
        dispatch(refreshSections(true));
      };
      if (wasFocused.current && isConnected) renew();
      wasFocused.current = true;
      // A phone comes out of a pocket the next morning, and a tab is looked at again after days.
      const watch = AppState.addEventListener('change', (state) => {
        if (state === 'active' && Date.now() - renewedAt > FRESH) renew();
      });
      return () => watch.remove();
    }, [dispatch, isConnected]),
  );
  useStandingNews(() => dispatch(refreshSections(true)));
}

/** What a learner needs today. */
export function HomeScreen() {
  useSections();
  const { isLoading, hasAnySection, ...has } = useSelector(homeScreenSelector, shallowEqual);
  const hasMemorisation = useHasMemorisation();
  const isLandscape = useHasRoomBeside();
  const hasNews = useDashboardBanner().length > 0;
  const hasColumn = device.isTablet() && isLandscape && hasNews;

  const { consent, isAsking, endQuestion, isToursTurn } = useTurns(!isLoading);
  const { listProps, columnProps } = useHomeTour(isToursTurn, {
    [UP_COMING_SESSIONS]: has.hasUpcomingSessions,
    [TRAININGS]: has.hasTrainings,
    [TRAINING_PATHS]: has.hasTrainingPaths,
    [ON_GOING_OBJECTIVES]: hasColumn ? has.hasAnyObjectives : has.hasOngoingObjectives,
  });

  const hasList = hasAnySection || isLoading || hasMemorisation;
  return (
    <View style={styles.screen} testID="home-screen-container">
      <TRHeader title={t('my_activity')} headerRight={<TRHomeHeaderRight />} />
      <View style={[styles.content, isLandscape && styles.sideBySide]}>
        {hasColumn && (
          <NewsColumn
            {...columnProps}
            hasStatistics={has.hasStatistics}
            hasBoost={has.hasBoost}
            hasObjectives={has.hasAnyObjectives}
          />
        )}
        {hasNews && !hasColumn && isLandscape && (
          <View style={styles.newsBeside}>
            <TRPNews />
          </View>
        )}
        <View style={hasColumn ? styles.besideColumn : styles.content} testID="home-screen-home-list">
          {hasNews && !isLandscape && !hasList && (
            <View style={styles.newsAbove}>
              <TRPNews />
            </View>
          )}
          {hasList ? <HomeListContainer {...listProps} /> : <EmptyPage />}
        </View>
      </View>
      <UserConsentRequest {...consent} />
      {!isLoading && <FeedbackRequest about="global" show={isAsking} onClose={endQuestion} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: defaultColors.foundations.white },
  content: { flex: 1 },
  sideBySide: { flexDirection: 'row' },
  besideColumn: { flex: 1.8 },
  newsAbove: { marginTop: Spacing.NORMAL_PADDING },
  newsBeside: { alignSelf: 'center', marginStart: DeviceInsets.getHorizontalSpace() },
});
