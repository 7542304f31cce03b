import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import type { TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { downloadSessions } from '@/modules/sessions/actions';
import { downloadAllSteps, downloadStep } from '@/modules/steps/actions';
import { FLAGS as STEPS_FLAGS, StepStatus } from '@/modules/steps/constants';
import type { StepsTabItem } from '@/modules/steps/types';
import { refreshTraining } from '@/modules/trainings/actions';
import { FLAGS } from '@/modules/trainings/flags';
import { downloadableStepsListGenerator, trainingStepsGenerator } from '@/modules/trainings/selectors';
import type { StepsTabSection } from '@/modules/trainings/types';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { useTrainingSelector } from '../useTrainingSelector';
import { TRTrainingStepItem } from './TRTrainingStepItem';

interface TRTrainingStepsTabProps {
  trainingId: number;
  /** Makes the first download control a zone of a product tour. */
  offlineTourGuideProps?: TRTourGuideZoneProps;
}

type Row = { key: string; title: string; isFirst: boolean } | { key: string; item: StepsTabItem };

/** A step and a classroom module can have the same id. */
const toRows = (sections: readonly StepsTabSection[]): Row[] =>
  sections.flatMap(({ title, data }, index) => [
    { key: `module-${index}`, title, isFirst: index === 0 },
    ...data.map((item) => ({ key: `${item.type}-${item.id}`, item })),
  ]);

const getKey = ({ key }: Row) => key;

const ModuleTitle = ({ title, isFirst }: { title: string; isFirst: boolean }) => (
  <TRStyledText type="title2" role="heading" style={[styles.module, !isFirst && styles.laterModule]}>
    {toCapitals(title || t('module'))}
  </TRStyledText>
);

/** What the course is made of, and how far the learner has come with it. */
export function TRTrainingStepsTab({ trainingId, offlineTourGuideProps }: TRTrainingStepsTabProps) {
  const dispatch = useDispatch();
  const sections = useTrainingSelector(trainingStepsGenerator, trainingId);
  const downloadable = useTrainingSelector(downloadableStepsListGenerator, trainingId);
  const isDownloadingAll = useLocalFlag(STEPS_FLAGS.STEPS_OFFLINE_DOWNLOADING);
  const isRefreshing = useLocalFlag(FLAGS.TRAINING_REFRESHING);
  const isConnected = useIsConnected();
  const firstItem = sections[0]?.data[0];

  const open = ({ id, type, title, moduleTitle, status }: StepsTabItem) => {
    if (type === 'sessions') NavigationService.push('Sessions', { trainingId, moduleId: id, title: moduleTitle });
    else {
      const isDone = status === StepStatus.Success;
      NavigationService.push('Step', { trainingId, stepId: id, title, stepType: type, isDone, status });
    }
  };
  const download = ({ id, type }: StepsTabItem) =>
    dispatch(type === 'sessions' ? downloadSessions(id) : downloadStep(trainingId, id, type, true));

  const renderRow = ({ item: row }: { item: Row }) =>
    'item' in row ? (
      <TRTrainingStepItem
        item={row.item}
        onPress={open}
        onDownload={download}
        offlineTourGuideProps={row.item === firstItem ? offlineTourGuideProps : undefined}
      />
    ) : (
      <ModuleTitle title={row.title} isFirst={row.isFirst} />
    );

  return (
    <View style={styles.tab} testID="training-steps-tab">
      <TRFlatList
        data={toRows(sections)}
        renderItem={renderRow}
        keyExtractor={getKey}
        withBottomSpace={isConnected}
        paddingHorizontal={Metrics.PAGE_PADDING}
        paddingVertical={Metrics.PAGE_PADDING}
        refreshControl={
          <TRRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(refreshTraining(trainingId))} />
        }
        ListHeaderComponent={
          <TRButton
            text={t('download_all')}
            iconName="fa-solid fa-cloud-arrow-down"
            buttonTextProps={SMALL_TEXT}
            isLoading={isDownloadingAll}
            disabled={isDownloadingAll || downloadable.length === 0}
            onPress={() => dispatch(downloadAllSteps(trainingId, downloadable, sections))}
            style={styles.downloadAll}
            testID="training_download_all_steps_button"
          />
        }
        testID="training_steps_list_section_list"
      />
    </View>
  );
}

const SMALL_TEXT = { type: 'sBold' } as const;

const styles = StyleSheet.create({
  tab: { flex: 1 },
  downloadAll: { alignSelf: 'center', marginBottom: Metrics.GRIDx4 },
  module: { marginBottom: Metrics.GRIDx2 },
  laterModule: { marginTop: Metrics.GRIDx6 },
});
