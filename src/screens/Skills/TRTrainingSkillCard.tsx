import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import type { SkillCardData } from '@/modules/skills/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { TRTrainingAssessmentCard } from './TRTrainingAssessmentCard';

/** A skill with its latest assessment, and the way to the others. */
export const TRTrainingSkillCard = memo(function TRTrainingSkillCard({
  skill,
  containerStyle,
}: {
  skill: SkillCardData;
  containerStyle?: StyleProp<ViewStyle>;
}) {
  const { trainingId, skillId, skillName: title, nbAssessments } = skill;
  return (
    <View style={[styles.card, containerStyle]}>
      <View style={styles.heading}>
        <TRStyledText type="mSemiBold" role="heading" style={styles.name}>
          {title}
        </TRStyledText>
        {nbAssessments > 1 && (
          <TRTouchableOpacity
            role="button"
            aria-label={`${t('see_all')} (${nbAssessments}): ${title}`}
            onPress={() => NavigationService.navigate('Assessments', { trainingId, skillId, title })}
            testID="skill-see-all"
          >
            <TRStyledText type="bold" color="primary">
              {`${toCapitals(t('see_all'))} (${nbAssessments})`}
            </TRStyledText>
          </TRTouchableOpacity>
        )}
      </View>
      <TRTrainingAssessmentCard assessment={skill} isHighlighted />
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    padding: Metrics.GRIDx4,
    borderRadius: Spacing.BORDER_RADIUS,
    gap: Metrics.GRIDx3,
    backgroundColor: defaultColors.foundations.white,
  },
  heading: { flexDirection: 'row', gap: Metrics.GRIDx3 },
  name: { flex: 1 },
});
