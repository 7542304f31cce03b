import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { ignoreSecondPress, LATE_SECOND_PRESS } from '@/components/overlays/Layers/secondPress';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { TRSessionItem } from '@/components/sessions/TRSessionItem/TRSessionItem';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { t } from '@/i18n/i18n';
import { useLocalFlag } from '@/modules/flags/selectors';
import { unsubscribeSession } from '@/modules/sessions/actions';
import { getSessionFlag } from '@/modules/sessions/constants';
import { usePendingStateSelector } from '@/modules/sessions/selectors';
import { checkPendingSignature } from '@/modules/sessions/signatures/actions';
import { getSignaturesFlagKey } from '@/modules/sessions/signatures/constants';
import { addUpcomingSessionToCalendar, fetchUpcomingSessions } from '@/modules/sessions/upcoming/actions';
import { FLAGS } from '@/modules/sessions/upcoming/constants';
import { upcomingSessionDetailGenerator } from '@/modules/sessions/upcoming/selectors';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { DescriptionDialog } from '@/screens/Sessions/DescriptionDialog';
import { AnalyticsService } from '@/services/AnalyticsService';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

type Params = RouteParams['SessionDetail'];

/** Gives the place back, and then leaves the page: once it is in front, for a link may have opened another one above. */
function useWithdrawal(sessionId: Params['sessionId']) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const isWithdrawing = useLocalFlag(getSessionFlag(sessionId, 'UNSUBSCRIBE_LOADING'));
  const [isLeaving, setLeaving] = useState(false);
  if (isWithdrawing && !isLeaving) setLeaving(true);
  useEffect(() => {
    if (!isLeaving || isWithdrawing || !isFocused) return;
    // A card of another session lies beneath.
    ignoreSecondPress(LATE_SECOND_PRESS);
    NavigationService.goBack();
  }, [isLeaving, isWithdrawing, isFocused]);

  return {
    isLeaving,
    withdraw: () => {
      dispatch(unsubscribeSession(sessionId));
      AnalyticsService.logEvent('UnsubscribeToSession', { sessionId, origin: 'SessionDetailScreen' });
    },
  };
}

/** The route "SessionDetail": a session that the learner has booked. A sheet that is to be signed takes its place. */
export function SessionDetailScreen({ route: { params } }: { route: { params: Params } }) {
  const { sessionId, title, origin } = params;
  const dispatch = useDispatch();
  const [sessionSelector] = useState(upcomingSessionDetailGenerator);
  const session = useSelector((state: RootState) => sessionSelector(state, params));
  const usePendingState = useSelector(usePendingStateSelector);
  const isLandscape = useIsLandscape();
  const isChecking = useLocalFlag(getSignaturesFlagKey('FETCH_LOADING', sessionId));
  const isFetching = useLocalFlag(FLAGS.LOADING);
  const { isLeaving, withdraw } = useWithdrawal(sessionId);
  const [isPulled, setPulled] = useState(false);
  const [description, setDescription] = useState<string>();

  if (isPulled && !isChecking) setPulled(false);

  const check = () =>
    void dispatch(checkPendingSignature(sessionId, { routeName: 'SessionDetail', routeParams: params }));
  const load = useEffectEvent((shown: typeof session) => {
    if (isLeaving) return;
    if (!shown) dispatch(fetchUpcomingSessions());
    check();
  });
  // Before the first paint, or the page of a session that is missing flashes.
  useLayoutEffect(() => load(session), [session]);
  useNetworkReturn(() => load(session));

  // Whoever has followed a link has come to sign, and not to see what is held.
  const isAwaited = !session || origin === 'deepLink';
  const header = <TRHeader title={title || session?.moduleTitle} headerLeft={<TRBackButton />} />;
  if (isLeaving || (isAwaited && (isFetching || isChecking))) {
    return (
      <View style={styles.page}>
        {header}
        <TRLoader />
      </View>
    );
  }
  if (!session) {
    return (
      <TREmptyContentWithButton
        iconName="fa-solid fa-face-frown"
        text={t('something_went_wrong')}
        buttonText={t('back')}
        onPress={NavigationService.goBack}
        style={styles.page}
      />
    );
  }
  const refresh = () => {
    check();
    setPulled(true);
  };
  return (
    <View style={styles.page} testID="session-detail-screen-container">
      {header}
      <TRScrollView
        style={isLandscape && styles.besideNotch}
        contentContainerStyle={styles.content}
        refreshControl={<TRRefreshControl refreshing={isPulled} onRefresh={refresh} />}
      >
        <TRSessionItem
          item={session}
          handleSubscription={withdraw}
          openDescription={setDescription}
          onDatePress={() => dispatch(addUpcomingSessionToCalendar(sessionId))}
          usePendingState={usePendingState}
        />
      </TRScrollView>
      <DescriptionDialog html={description} onClose={() => setDescription(undefined)} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  besideNotch: { marginHorizontal: DeviceInsets.getHorizontalSpace() },
  content: { padding: Spacing.PADDING, paddingBottom: Spacing.PADDING + DeviceInsets.getBottomSpace() },
});
