import { StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface RouteRowsProps {
  names: readonly string[];
  onPress: (name: string) => void;
}

/** Leads to routes whose own way in the app does not have yet. */
export const RouteRows = ({ names, onPress }: RouteRowsProps) =>
  names.map((name) => (
    <TRTouchableOpacity
      key={name}
      role="button"
      aria-label={name}
      onPress={() => onPress(name)}
      style={styles.row}
      testID={`route-${name}`}
    >
      <TRStyledText type="semiBold">{name}</TRStyledText>
    </TRTouchableOpacity>
  ));

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: Metrics.PAGE_PADDING,
    borderBottomWidth: 1,
    borderBottomColor: defaultColors.foundations.outlineCards,
  },
});
