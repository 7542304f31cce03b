/*
 * Loads one learning path from the store or the server and chooses what to show for it: loader,
 * path page, failure with a retry, or a plain message. Gaining focus or connection starts a load,
 * which is silent when the path is already there. The results come back through the store as the
 * path itself and two flags for its id. The order of the checks matters, because several of them
 * can hold at once.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRTrainingHeader } from '@/components/courses/TRTrainingHeader/TRTrainingHeader';
import { useStandingNews } from '@/components/hooks/useStandingNews';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { fetchPath, silentRefreshPath } from '@/modules/paths/actions';
import { getPathFlag } from '@/modules/paths/constants';
import { pathDetailGenerator } from '@/modules/paths/selectors';
import { defaultColors } from '@/theme/colors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { PathPage } from './PathPage';

function Content({ id, origin }: RouteParams['TrainingPathDetail']) {
  const dispatch = useDispatch();
  // The selector is built for the first id and never again, which is why the screen gives Content
  // the id as its key: a new id mounts a new Content.
  const [pathSelector] = useState(() => pathDetailGenerator(id));
  const path = useSelector(pathSelector);
  const isLoading = useLocalFlag(getPathFlag(id, 'LOADING'));
  const hasFailed = useLocalFlag(getPathFlag(id, 'ERROR_LOADING'));
  const isFocused = useIsFocused();
  const isConnected = useIsConnected();

  // A path in the store stays on the page while it is renewed. Just a missing path takes the fetch
  // that also carries the origin.
  const load = () => dispatch(path ? silentRefreshPath(id) : fetchPath(id, origin));
  // Reads the newest path when it is called, without path being a dependency of the effect. As a
  // dependency, each arriving path would start the next load.
  const open = useEffectEvent(load);
  // Before the first paint, or the page of a path that is missing flashes.
  useLayoutEffect(() => {
    // Runs on opening, on coming back to the page and on reconnecting. Offline nothing is sent,
    // and the return of the connection makes up for it.
    if (isFocused && isConnected) open();
  }, [isFocused, isConnected]);
  useStandingNews(() => dispatch(silentRefreshPath(id)));

  // Where nothing arrives, a call goes on for long after that is known.
  if (isLoading && isConnected) {
    return (
      <>
        <TRStatusBarSpacer color={defaultColors.foundations.white} />
        <TRTrainingHeader />
        <TRLoader />
      </>
    );
  }
  // Comes before the failure check, so a stored path stays readable offline or after a failed
  // load.
  if (path) return <PathPage path={path} />;
  if (hasFailed && isConnected) {
    // The path is missing here, so a retry goes through fetchPath and not through the silent
    // refresh.
    return (
      <LoadFailure
        onRetry={load}
        secondaryButton={{ text: t('back'), type: 'wire', onPress: NavigationService.goBack }}
        testID="learning-path-detail-screen-failed"
      />
    );
  }
  // Reached without a path in two cases: offline, even if an earlier load failed, or online when
  // nothing is loading and no error is set. The icon and the text tell these apart.
  return (
    <TREmptyContentWithButton
      iconName={isConnected ? 'fa-solid fa-face-frown' : 'fa-solid fa-wifi-slash'}
      text={t(isConnected ? 'no_access_to_training_path' : 'no_connection')}
      buttonText={t('back')}
      onPress={NavigationService.goBack}
      testID="learning-path-detail-screen-missing"
    />
  );
}

/** The route "TrainingPathDetail": a learning path that the learner follows. */
export function TrainingPathDetailScreen(props: { route?: { params?: RouteParams['TrainingPathDetail'] } }) {
  const id = NavigationService.getParam(props, 'id', -1);
  return (
    <View style={styles.page}>
      {/* Whoever opens another path from outside finds this page in its place. */}
      <Content key={id} id={id} origin={NavigationService.getParam(props, 'origin')} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.background } });
