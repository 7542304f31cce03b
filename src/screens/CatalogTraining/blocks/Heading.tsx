import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRItemHeading } from '@/components/cards/TRItemHeading/TRItemHeading';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { trainingHeadingGenerator } from '@/modules/catalogTraining/selectors';
import { isTrainingDeadlineActivatedSelector } from '@/modules/trainings/selectors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { Statistics } from './Statistics';

export function Heading({ trainingId }: { trainingId: number }) {
  const heading = useOwnSelector(trainingHeadingGenerator, trainingId);
  const hasDeadlines = useSelector(isTrainingDeadlineActivatedSelector);
  if (!heading) return null;

  const { bannerImage, image, title = '', type, deadline, ...figures } = heading;
  return (
    <View style={styles.heading}>
      {WhiteLabelConfig.modules.catalog.displayBanner && (
        <TRImage source={bannerImage} width="100%" ratio={4} borderRadius={Spacing.BORDER_RADIUS} />
      )}
      <TRItemHeading
        imageSource={{ uri: image }}
        title={title}
        titleNumberOfLines={0}
        subtitle={type}
        testID="catalog-training-heading"
      />
      <Statistics {...figures} deadline={hasDeadlines ? deadline : null} />
    </View>
  );
}

const styles = StyleSheet.create({ heading: { gap: Metrics.GRIDx4 } });
