import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { TRTrainingResultItem } from './TRTrainingResultItem';

/** Leads to the skills that a course teaches. */
export const AssessmentRedirection = memo(function AssessmentRedirection({
  nbSkills,
  onPress,
}: {
  nbSkills: number;
  onPress: () => void;
}) {
  const { primary } = useCustomizationColors();
  return (
    <TRTouchableOpacity
      role="button"
      onPress={onPress}
      style={[cardButtonStyles.card, styles.card]}
      testID="training-results-assessments"
    >
      <View style={[styles.bar, { backgroundColor: primary }]} />
      <TRTrainingResultItem
        iconName="fa-solid fa-chart-user"
        description={t('my_assessments')}
        extraDescription={t('nb_skills', { count: nbSkills, nb: nbSkills })}
        data={toCapitals(t('see_more'))}
      />
    </TRTouchableOpacity>
  );
});

const styles = StyleSheet.create({
  card: { marginTop: Metrics.GRIDx6 },
  bar: {
    position: 'absolute',
    start: 0,
    top: 0,
    bottom: 0,
    width: 5,
    borderTopStartRadius: Spacing.BORDER_RADIUS,
    borderBottomStartRadius: Spacing.BORDER_RADIUS,
  },
});
