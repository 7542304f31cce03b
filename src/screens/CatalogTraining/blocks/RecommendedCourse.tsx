import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { t } from '@/i18n/i18n';
import { PimIcon } from '@/illustrations/PimIcon';
import type { RecommendationAnswer } from '@/modules/catalog/answers';
import { recommendedCoursesSelector } from '@/modules/catalogTraining/selectors';
import { device } from '@/platform/device';
import { AnalyticsService } from '@/services/AnalyticsService';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';

type Reason = RecommendationAnswer['reasons'][number];

/** Takes the place of the page: the way back leads to the one before it. */
function open({ trainingId, trainingTitle }: Reason): void {
  AnalyticsService.logEvent('AiRecommendedInfoPress', { trainingId });
  NavigationService.replace('CatalogTraining', { title: trainingTitle, trainingTitle, trainingId });
}

/** Why the company's helper thinks that the course suits the learner. */
export function RecommendedCourse({ trainingId, onShowInfo }: { trainingId: number; onShowInfo: () => void }) {
  const recommendation = useSelector((state: RootState) => recommendedCoursesSelector(state, trainingId));
  const [reason, ...others] = recommendation?.reasons ?? [];
  if (!reason || !recommendation?.isRecommended) return null;

  return (
    <View style={[cardButtonStyles.card, styles.card]} testID="ai_recommended_info">
      <View style={styles.title}>
        <PimIcon {...(device.isTablet() ? { width: 32, height: 24 } : { width: 24, height: 20 })} />
        <TRStyledText type="title6" role="heading" numberOfLines={2} style={styles.text}>
          {t('selected_by_pim_for_you')}
        </TRStyledText>
        <TRTouchableOpacity role="button" aria-label={t('informations')} onPress={onShowInfo}>
          <TRIcon name="fa-solid fa-circle-info" size={16} color={defaultColors.grey.medium} />
        </TRTouchableOpacity>
      </View>
      <Sentence reason={reason} hasOthers={others.length > 0} />
    </View>
  );
}

/** Pressed as a whole: in a browser no key reaches a part of a text. */
function Sentence({ reason, hasOthers }: { reason: Reason; hasOthers: boolean }) {
  // The platform may know reasons that this version has no words for.
  const beginning = t(`because_you_${reason.reason}_the_course`, { defaultValue: '' });
  const course = <TRStyledText type="title6">{reason.trainingTitle}</TRStyledText>;
  return (
    <TRTouchableOpacity role="button" activeOpacity={1} onPress={() => open(reason)} testID="ai-reason">
      {beginning ? (
        <TRStyledText type="regular">
          {beginning} {course}
          {hasOthers && ` ${t('and_other_similar_courses')}`}.
        </TRStyledText>
      ) : (
        course
      )}
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: { gap: Metrics.GRIDx2, padding: Metrics.CARD_PADDING },
  title: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  text: { flex: 1 },
});
