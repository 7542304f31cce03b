/*
 * Opens a course and decides what stands in its place when it cannot be shown. The screen fixes
 * its parameters at the first render, requests the course whenever there is a connection, and
 * leaves the choice of view to Content. Content reads the store and goes from the most basic
 * obstacle to the normal case: not stored, session error, outside address, own page. A stored
 * course therefore stays visible during a new request and offline.
 */
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRTrainingHeader } from '@/components/courses/TRTrainingHeader/TRTrainingHeader';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { t } from '@/i18n/i18n';
import { CATALOG_NAMES } from '@/modules/catalog/constants';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { fetchTraining } from '@/modules/trainings/actions';
import { getTrainingLoadingFlag } from '@/modules/trainings/flags';
import {
  externalUrlGenerator,
  isExternalGenerator,
  trainingCachedSelector,
  trainingCatalogNameGenerator,
  trainingSessionErrorGenerator,
  trainingTitleSelector,
} from '@/modules/trainings/selectors';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { ExternalTraining } from './ExternalTraining';
import { TrainingPage } from './TrainingPage';
import { usePosition } from './usePosition';
import { useTrainingSelector } from './useTrainingSelector';

const Notice = ({ text, iconName }: { text: string; iconName: IconName }) => (
  <TREmptyContentWithButton
    text={text}
    iconName={iconName}
    buttonText={t('back')}
    onPress={NavigationService.goBack}
    testID="training-notice"
  />
);

/**
 * Chooses among three states of a course that is not in the store: no connection, still loading,
 * or failed. Only the last offers a retry, which is the same request that the screen makes on
 * opening.
 */
function Missing({ isLoading, onRetry }: { isLoading: boolean; onRetry: () => void }) {
  // Before the loader: where nothing arrives, a call goes on for long after that is known.
  if (!useIsConnected()) return <Notice text={t('training_no_offline_content')} iconName="fa-solid fa-wifi-slash" />;
  if (isLoading) {
    return (
      <>
        <TRTrainingHeader />
        <TRLoader />
      </>
    );
  }
  return (
    <LoadFailure
      onRetry={onRetry}
      secondaryButton={{ text: t('back'), type: 'wire', onPress: NavigationService.goBack }}
      testID="training-missing"
    />
  );
}

/** The address of a course that somebody else's site shows. */
function useExternalUrl(trainingId: number): string | undefined {
  const isExternal = useTrainingSelector(isExternalGenerator, trainingId);
  const catalogue = useTrainingSelector(trainingCatalogNameGenerator, trainingId);
  const url = useTrainingSelector(externalUrlGenerator, trainingId);
  // Undefined sends the course to the app's own page. That happens for courses that are not
  // external, for those of the excepted catalogue, and for external ones without an address.
  return isExternal && catalogue !== CATALOG_NAMES.GOOD_HABITZ ? url : undefined;
}

/**
 * The id is a number here, whatever form the route gave it.
 */
type Opening = RouteParams['Training'] & { trainingId: number };

function Content({ trainingId, title, onRetry, ...start }: Opening & { onRetry: () => void }) {
  const isStored = useSelector((state: RootState) => trainingCachedSelector(state, trainingId));
  const ownTitle = useSelector((state: RootState) => trainingTitleSelector(state, trainingId));
  const isLoading = useLocalFlag(getTrainingLoadingFlag(trainingId));
  const sessionError = useTrainingSelector(trainingSessionErrorGenerator, trainingId);
  const externalUrl = useExternalUrl(trainingId);
  // Must stay above the returns below, as React needs the same hooks in each render. It also keeps
  // the position in Content, so it is not tied to TrainingPage being mounted.
  const [position, setPosition] = usePosition({ trainingId, ...start });

  // First, because the checks below depend on data of a stored course.
  if (!isStored) return <Missing isLoading={isLoading} onRetry={onRetry} />;
  if (sessionError) return <Notice text={sessionError} iconName="calendar-x" />;
  // The title from the route goes before the stored one, and an empty string counts as missing in
  // both.
  if (externalUrl) return <ExternalTraining title={title || ownTitle || ''} url={externalUrl} />;
  return <TrainingPage trainingId={trainingId} position={position} onChange={setPosition} />;
}

/** The route "Training": a course that the learner follows. Later parameters change nothing. */
export function TrainingScreen(props: { route: { params: RouteParams['Training'] } }) {
  const dispatch = useDispatch();
  const isConnected = useIsConnected();
  // The initialiser runs only on the first render, which is what freezes the parameters. Number()
  // turns a textual id such as "12" into 12, so selectors, flag and request all use the same key.
  const [params] = useState<Opening>(() => ({
    ...props.route.params,
    trainingId: Number(props.route.params.trainingId),
  }));

  const load = () => void dispatch(fetchTraining(params.trainingId, params.origin));
  // Lets the effect call the current load without naming it as a dependency. Since load is a new
  // function in each render, listing it could repeat the request every time.
  const open = useEffectEvent(load);
  // Before the first paint, or the page of a course that is missing flashes.
  useLayoutEffect(() => {
    // Runs on opening and again when the connection returns, so a course opened offline loads
    // without a press on retry.
    if (isConnected) open();
  }, [isConnected]);

  return (
    <View style={styles.page}>
      <TRStatusBarSpacer color={defaultColors.foundations.white} />
      <Content {...params} onRetry={load} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.background } });
