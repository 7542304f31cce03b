import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

/** Repeats a text with the expected words below the one with the learner's. */
export function CorrectedText({ children }: { children: ReactNode }) {
  const title = t('correction');
  return (
    <View style={styles.correction}>
      <TRStyledText type="title4" role="heading" aria-label={title}>
        {toCapitals(title)}
      </TRStyledText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  correction: {
    gap: Metrics.GRIDx2,
    paddingTop: Metrics.GRIDx3,
    borderTopWidth: 1,
    borderTopColor: defaultColors.foundations.outlineCards,
  },
});
