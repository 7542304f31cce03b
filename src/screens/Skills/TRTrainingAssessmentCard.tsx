import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useCustomizationColors } from '@/modules/customization/selectors';
import type { AssessmentCardData } from '@/modules/skills/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { TRUserInfoHeader } from './TRUserInfoHeader';

interface TRTrainingAssessmentCardProps {
  assessment: AssessmentCardData;
  /** The latest one of a skill. */
  isHighlighted?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** What somebody says of a learner's skill. */
export const TRTrainingAssessmentCard = memo(function TRTrainingAssessmentCard({
  assessment: { firstName, lastName, userDisplayName, imageUrl, date, criteria, content },
  isHighlighted = false,
  containerStyle,
}: TRTrainingAssessmentCardProps) {
  const { primary } = useCustomizationColors();
  const mark = { borderStartWidth: 5, borderStartColor: primary };
  return (
    <View style={[styles.card, isHighlighted && mark, containerStyle]}>
      <TRUserInfoHeader
        firstName={firstName}
        lastName={lastName}
        userDisplayName={userDisplayName}
        imageUrl={imageUrl}
        extraInfo={date}
      />
      {(criteria || content) && (
        <View style={styles.texts}>
          {criteria && (
            <TRStyledText type="mSemiBold" useDefaultLineHeight>
              {criteria}
            </TRStyledText>
          )}
          {content && <TRStyledText useDefaultLineHeight>{content}</TRStyledText>}
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    padding: Metrics.GRIDx4,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.background,
  },
  texts: { marginTop: Metrics.GRIDx3, gap: 1.2 * Metrics.GRIDx1 },
});
