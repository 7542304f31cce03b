import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRSwitchMenu } from '@/components/fields/TRSwitchMenu/TRSwitchMenu';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { t } from '@/i18n/i18n';
import picture from '@/images/illu/learning/results.svg';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { currentRankingGenerator, rankingTypeGenerator } from '@/modules/rankings/selectors';
import { fetchResults, refreshResults } from '@/modules/trainings/actions';
import { getTrainingFlagKey } from '@/modules/trainings/listTypes';
import { nbSkillsGenerator, trainingProgressGenerator, trainingResultsGenerator } from '@/modules/trainings/selectors';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { useTrainingSelector } from '../useTrainingSelector';
import { TRTrainingGroupRankingTab } from './TRTrainingGroupRankingTab';
import { TRTrainingMyResultsTab } from './TRTrainingMyResultsTab';

const isTablet = device.isTablet();
const PICTURE_SIZE = isTablet ? 104 : 100;
const MY_RESULTS = 0;
const { displayResultsGroupRankingTab } = WhiteLabelConfig.modules.training;

function useSideMargin(): number {
  const isLandscape = useIsLandscape();
  if (!isTablet) return Metrics.PAGE_PADDING;
  return isLandscape ? 185 : 40;
}

function MyResults({ trainingId }: { trainingId: number }) {
  const results = useTrainingSelector(trainingResultsGenerator, trainingId);
  const nbSkills = useTrainingSelector(nbSkillsGenerator, trainingId);
  return <TRTrainingMyResultsTab results={results} nbSkills={nbSkills} trainingId={trainingId} />;
}

function GroupRanking({ trainingId }: { trainingId: number }) {
  const rankingType = useTrainingSelector(rankingTypeGenerator, trainingId);
  const data = useTrainingSelector(currentRankingGenerator, trainingId);
  return <TRTrainingGroupRankingTab rankingType={rankingType} data={data} />;
}

function Body({ trainingId, position }: { trainingId: number; position: number }) {
  const isLoading = useLocalFlag(getTrainingFlagKey('FETCH_RESULTS_LOADING', trainingId));
  const isError = useLocalFlag(getTrainingFlagKey('FETCH_RESULTS_ERROR', trainingId));
  if (isLoading) return <TRLoader />;
  if (isError) return <TREmptyContent text={t('something_went_wrong')} iconName="fa-solid fa-face-frown" />;
  return position === MY_RESULTS ? <MyResults trainingId={trainingId} /> : <GroupRanking trainingId={trainingId} />;
}

/** How the learner and the groups have done in the course. */
export function ResultsTab({ trainingId }: { trainingId: number }) {
  const dispatch = useDispatch();
  const { width } = useWindowDimensions();
  const sideMargin = useSideMargin();
  const isConnected = useIsConnected();
  const isRefreshing = useLocalFlag(getTrainingFlagKey('FETCH_RESULTS_REFRESHING', trainingId));
  const [position, setPosition] = useState(MY_RESULTS);
  const isInView = useIsFocused();
  const progress = useTrainingSelector(trainingProgressGenerator, trainingId);

  // Whoever returns from a step finds it counted, as soon as the platform knows of it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the results change with the progress.
  useEffect(() => {
    if (isInView) dispatch(fetchResults(trainingId));
  }, [dispatch, trainingId, isInView, progress]);
  useNetworkReturn(() => dispatch(fetchResults(trainingId)));

  return (
    <TRScrollView
      refreshControl={
        <TRRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(refreshResults(trainingId))} />
      }
      contentContainerStyle={[
        styles.content,
        { paddingHorizontal: sideMargin },
        isConnected && { paddingBottom: Metrics.PAGE_PADDING + DeviceInsets.getBottomSpace() },
      ]}
      testID="training-results-tab"
    >
      <TRImage source={picture} width={PICTURE_SIZE} height={PICTURE_SIZE} style={styles.picture} />
      {displayResultsGroupRankingTab && (
        <TRSwitchMenu
          items={[t('my_results'), t('group_ranking')]}
          menuWidth={width - 2 * sideMargin}
          position={position}
          onPress={setPosition}
          containerStyle={styles.switch}
          testID="training-results-tab-switch-menu-item"
        />
      )}
      <Body trainingId={trainingId} position={position} />
    </TRScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingVertical: Metrics.PAGE_PADDING },
  picture: { alignSelf: 'center' },
  switch: { marginVertical: Metrics.ELEMENTS_SPACING },
});
