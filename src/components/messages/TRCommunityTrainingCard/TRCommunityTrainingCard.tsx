import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRItemHeading } from '@/components/cards/TRItemHeading/TRItemHeading';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';

interface TRCommunityTrainingCardProps {
  title: string;
  /** What kind of course it is. */
  subtitle: string;
  /** Its address. */
  image: string;
  /** HTML. */
  message?: string;
  trainingId: number | string;
}

/** A course that somebody has shared. A press anywhere leads to it. */
export const TRCommunityTrainingCard = memo(function TRCommunityTrainingCard({
  title,
  subtitle,
  image,
  message,
  trainingId,
}: TRCommunityTrainingCardProps) {
  const open = () =>
    NavigationService.navigate('CatalogTraining', { trainingTitle: title, trainingId: Number(trainingId) });
  return (
    <TRTouchableOpacity role="link" onPress={open} testID="message-course">
      <TRHtmlRenderer html={message || `<p style="margin-bottom:0;">${t('training_published')}</p>`} hidesFrames />
      <TRItemHeading imageSource={{ uri: image }} title={title} subtitle={subtitle} containerStyle={styles.heading} />
    </TRTouchableOpacity>
  );
});

const styles = StyleSheet.create({
  heading: {
    marginTop: Metrics.GRIDx2,
    padding: Metrics.GRIDx2,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.background,
  },
});
