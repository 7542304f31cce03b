import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TRStepNavigation } from '@/components/courses/TRStepNavigation/TRStepNavigation';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { useSinglePress } from '@/components/overlays/Layers/useSinglePress';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { TRSessionItem } from '@/components/sessions/TRSessionItem/TRSessionItem';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { moduleNameSelector } from '@/modules/courseModules/selectors';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import {
  addSessionToCalendar,
  fetchSessions,
  refreshSessions,
  subscribeSession,
  unsubscribeSession,
} from '@/modules/sessions/actions';
import { getModuleFlag } from '@/modules/sessions/constants';
import { sessionsListGenerator, usePendingStateSelector } from '@/modules/sessions/selectors';
import type { SessionView } from '@/modules/sessions/types';
import { goToNextElement, goToPreviousElement } from '@/modules/steps/elementActions';
import { focus } from '@/platform/focus';
import { AnalyticsService } from '@/services/AnalyticsService';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { DescriptionDialog } from './DescriptionDialog';
import { neighboursGenerator } from './neighbours';

type Params = RouteParams['Sessions'];

const keyOf = ({ sessionId }: SessionView): string => String(sessionId);

const Gap = () => <View style={styles.gap} />;

/** The route "Sessions": the dates of a classroom module, of which the learner chooses one. */
export function SessionsScreen({ route: { params } }: { route: { params: Params } }) {
  const { moduleId } = params;
  const dispatch = useDispatch();
  // An absent flag: the first fetch has not begun.
  const isLoading = useSelector(createFlagSelector<boolean>(getModuleFlag(moduleId, 'LOADING'), true));
  const load = () => void dispatch(fetchSessions(moduleId, { routeName: 'Sessions', routeParams: params }, true));
  const open = useEffectEvent(load);
  useEffect(() => open(), []);
  // "Register" and "Unregister" take each other's place.
  const onBook = useSinglePress(isLoading);

  return (
    <View style={styles.page}>
      <Title {...params} />
      {isLoading ? (
        <TRLoader />
      ) : (
        <>
          <SessionsList {...params} onBook={onBook} onRetry={load} />
          <Neighbours {...params} />
        </>
      )}
    </View>
  );
}

function Title({ title, moduleId }: Params) {
  const name = useSelector((state: RootState) => moduleNameSelector(state, moduleId));
  return <TRHeader title={title || name} headerLeft={<TRBackButton />} />;
}

function SessionsList({ onBook, onRetry, ...params }: Params & { onBook: () => void; onRetry: () => void }) {
  const { moduleId, trainingId } = params;
  const dispatch = useDispatch();
  const [sessionsSelector] = useState(sessionsListGenerator);
  const sessions = useSelector((state: RootState) => sessionsSelector(state, params));
  const isError = useLocalFlag(getModuleFlag(moduleId, 'ERROR'));
  const isRefreshing = useLocalFlag(getModuleFlag(moduleId, 'REFRESHING'));
  const usePendingState = useSelector(usePendingStateSelector);
  const isConnected = useIsConnected();
  const [description, setDescription] = useState<string>();

  const book = (sessionId: SessionView['sessionId'], isRegistered: boolean) => {
    onBook();
    // The pressed button goes, and the whole list with it.
    focus.enterPage();
    dispatch((isRegistered ? unsubscribeSession : subscribeSession)(sessionId, moduleId, trainingId));
    const event = isRegistered ? 'UnsubscribeToSession' : 'SubscribeToSession';
    AnalyticsService.logEvent(event, { sessionId, origin: 'SessionsScreen' });
  };
  const renderSession = ({ item }: { item: SessionView }) => (
    <TRSessionItem
      item={item}
      handleSubscription={book}
      openDescription={setDescription}
      onDatePress={() => dispatch(addSessionToCalendar(moduleId, item.sessionId))}
      usePendingState={usePendingState}
      isConnected={isConnected}
    />
  );
  const refresh = () => dispatch(refreshSessions(moduleId, { routeName: 'Sessions', routeParams: params }));

  return (
    <>
      <TRFlatList
        data={isError ? [] : sessions}
        keyExtractor={keyOf}
        renderItem={renderSession}
        ItemSeparatorComponent={Gap}
        paddingHorizontal={Spacing.PADDING}
        paddingVertical={Spacing.PADDING}
        refreshControl={<TRRefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        ListEmptyComponent={
          isError ? (
            <FirstLoadFailure onRetry={onRetry} />
          ) : (
            <TREmptyContent iconName="calendar" text={t('no_sessions')} />
          )
        }
        testID="sessions-screen-flat"
      />
      <DescriptionDialog html={description} onClose={() => setDescription(undefined)} />
    </>
  );
}

function Neighbours(params: Params) {
  const { moduleId, trainingId, displayOnlyDownloadedContent } = params;
  const dispatch = useDispatch();
  const [neighboursSelector] = useState(() => neighboursGenerator(params));
  const { hasPrevious, hasNext, isLast } = useSelector(neighboursSelector, shallowEqual);
  const go = (way: typeof goToNextElement | typeof goToPreviousElement) => () =>
    void dispatch(way('sessions', moduleId, trainingId, displayOnlyDownloadedContent));
  return (
    <TRStepNavigation
      previousDisabled={!hasPrevious}
      onPreviousPress={go(goToPreviousElement)}
      nextDisabled={!hasNext}
      onNextPress={go(goToNextElement)}
      nextLabel={isLast ? t('finish') : undefined}
      isConnected={useIsConnected()}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  gap: { height: Spacing.PADDING },
});
