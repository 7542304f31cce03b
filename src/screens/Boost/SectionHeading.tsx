import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { toCapitals } from '@/i18n/letterCase';
import { defaultColors } from '@/theme/colors';

interface SectionHeadingProps {
  text: string;
  hasBolt?: boolean;
  testID?: string;
}

const { medium } = defaultColors.grey;

export const SectionHeading = ({ text, hasBolt = false, testID }: SectionHeadingProps) => (
  <View style={styles.row}>
    {hasBolt && <TRIcon name="fa-solid fa-bolt" size={14} color={medium} />}
    <TRStyledText type="sBold" role="heading" color={medium} style={styles.text} testID={testID}>
      {toCapitals(text)}
    </TRStyledText>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flexShrink: 1, lineHeight: 18.2 },
});
