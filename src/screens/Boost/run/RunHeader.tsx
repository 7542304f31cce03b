import { StyleSheet, View } from 'react-native';

import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRProgressBar } from '@/components/status/TRProgressBar/TRProgressBar';
import { t } from '@/i18n/i18n';
import { boostScoreSelector } from '@/modules/boost/selectors';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { TRItemHeading4 } from './TRItemHeading4';
import { useRunSelector } from './useRunSelector';

/** Tells the score so far. */
export function RunHeader() {
  const score = useRunSelector(boostScoreSelector) ?? 0;
  const { primary } = useCustomizationColors();
  return (
    <View testID="boost_question_header">
      <View style={styles.header}>
        <TRItemHeading4>
          <View style={styles.score}>
            <TRStyledText type="bold" aria-live="polite">{`${t('score')} ${score}%`}</TRStyledText>
            <TRProgressBar progress={score} height={Metrics.GRIDx1} rounded customBarColor={primary} />
          </View>
        </TRItemHeading4>
      </View>
      <TRSeparator />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingVertical: Spacing.NORMAL_PADDING },
  score: { gap: Spacing.SMALLER_PADDING },
});
