import { StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { Metrics } from '@/theme/Metrics';

/** Stands above the control of a filter block. */
export const FilterTitle = ({ text }: { text: string }) => (
  <TRStyledText type="title2" role="heading" useDefaultLineHeight style={styles.title}>
    {text}
  </TRStyledText>
);

const styles = StyleSheet.create({ title: { marginBottom: Metrics.GRIDx2 } });
