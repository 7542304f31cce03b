import { StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';

interface ResetFiltersProps {
  onPress: () => void;
  testID: string;
}

/** Stands above the filters of a dialog. */
export const ResetFilters = ({ onPress, testID }: ResetFiltersProps) => (
  <TRTouchableOpacity role="button" onPress={onPress} style={styles.link} testID={testID}>
    <TRStyledText type="bold" color="primary">
      {toCapitals(t('reset_filters'))}
    </TRStyledText>
  </TRTouchableOpacity>
);

const styles = StyleSheet.create({ link: { alignSelf: 'flex-end' } });
