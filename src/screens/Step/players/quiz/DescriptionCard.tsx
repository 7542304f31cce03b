import { StyleSheet, View } from 'react-native';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

/** What the authors say about the questions. Nothing without a text. */
export const DescriptionCard = ({ html }: { html?: string | null }) =>
  html ? (
    <View style={styles.card}>
      <TRHtmlRenderer html={html} testID="step-description" />
    </View>
  ) : null;

const styles = StyleSheet.create({
  card: {
    padding: Metrics.GRIDx3,
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Spacing.BORDER_RADIUS,
  },
});
