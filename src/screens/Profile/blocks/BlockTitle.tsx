import { StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { type TranslationKey, t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { Spacing } from '@/theme/Spacing';

export const BlockTitle = ({ text }: { text: TranslationKey }) => (
  <TRStyledText type="title1" role="heading" numberOfLines={2} style={styles.title}>
    {toCapitals(t(text))}
  </TRStyledText>
);

const styles = StyleSheet.create({ title: { marginBottom: Spacing.SPACING_TEXT_ICON } });
