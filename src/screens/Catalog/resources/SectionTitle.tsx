import { StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useSidePadding } from '@/components/hooks/useSidePadding';
import { toCapitals } from '@/i18n/letterCase';
import { Spacing } from '@/theme/Spacing';

/** Above a part of the library's page. */
export const SectionTitle = ({ text }: { text: string }) => (
  <TRStyledText
    type="title1"
    role="heading"
    numberOfLines={1}
    style={[styles.title, { marginHorizontal: useSidePadding() }]}
  >
    {toCapitals(text)}
  </TRStyledText>
);

const styles = StyleSheet.create({ title: { marginBottom: Spacing.SMALLER_PADDING } });
