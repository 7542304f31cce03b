/*
 * Presents the information of a course: figures first, then description, objectives and designers.
 * Everything comes from the store by id, and nothing is drawn until the course is there. Tablets
 * put the figures beside the texts, phones above them, and the limit for media in the texts
 * follows the same split.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { trainingDesignersGenerator, trainingInfoGenerator } from '@/modules/trainings/selectors';
import { device } from '@/platform/device';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { useTrainingSelector } from '../useTrainingSelector';
import { Designers } from './Designers';
import { TRStatistics } from './TRStatistics';
import { TRTrainingTrainingSection } from './TRTrainingTrainingSection';

const isTablet = device.isTablet();

function RichText({ html }: { html: string }) {
  const { width } = useWindowDimensions();
  // On a tablet 1000 wide, media get at most 500, as the figures share the row. On phones the
  // texts have the full width less the padding on both sides.
  const mediaMaxWidth = isTablet ? width / 2 : width - 2 * Metrics.PAGE_PADDING;
  return <TRHtmlRenderer html={html} shouldAdjustImages mediaMaxWidth={mediaMaxWidth} />;
}

/** What the course is about. */
export function TRTrainingInfosTab({ trainingId }: { trainingId: number }) {
  const training = useTrainingSelector(trainingInfoGenerator, trainingId);
  const designers = useTrainingSelector(trainingDesignersGenerator, trainingId);
  const isConnected = useIsConnected();
  // Stays below the hooks, which have to run in each render.
  if (!training) return null;

  // With a connection, the content also clears the space at the lower edge of the device. Offline,
  // the plain page padding applies.
  return (
    <TRScrollView
      contentContainerStyle={[
        styles.content,
        isConnected && { paddingBottom: Metrics.PAGE_PADDING + DeviceInsets.getBottomSpace() },
      ]}
      testID="training-info-tab"
    >
      <TRStatistics
        nbRegisteredText={training.nbRegisteredUsers}
        durationText={training.trainingDuration}
        nbCommentsText={training.nbComments}
      />
      <View style={styles.texts}>
        <TRTrainingTrainingSection
          title={t('description')}
          content={<RichText html={training.trainingDescription} />}
        />
        <TRTrainingTrainingSection title={t('objectives')} content={<RichText html={training.trainingObjective} />} />
        <Designers designers={designers} />
      </View>
    </TRScrollView>
  );
}

/**
 * In the row, flex-start keeps the box of figures at its own height instead of stretching it along
 * the texts. The texts may shrink, so long lines wrap rather than widen the row.
 */
const styles = StyleSheet.create({
  content: {
    flexDirection: isTablet ? 'row' : 'column',
    alignItems: isTablet ? 'flex-start' : 'stretch',
    gap: Metrics.ELEMENTS_SPACING,
    padding: Metrics.PAGE_PADDING,
  },
  texts: { flexGrow: 1, flexShrink: 1, gap: Metrics.ELEMENTS_SPACING },
});
