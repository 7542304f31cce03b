/*
 * Draws the label of a field in capitals, under an id by which the field can refer to it.
 */
import { StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { toCapitals } from '@/i18n/letterCase';
import { Metrics } from '@/theme/Metrics';

interface FormLabelProps {
  label: string;
  /** By which a field names it as its label. */
  nativeID?: string;
}

/**
 * The capitals are made for display here, so callers pass the label in its normal spelling.
 */
export const FormLabel = ({ label, nativeID }: FormLabelProps) => (
  <TRStyledText type="label" nativeID={nativeID} style={styles.label}>
    {toCapitals(label)}
  </TRStyledText>
);

const styles = StyleSheet.create({ label: { marginBottom: Metrics.GRIDx2 } });
