import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

/** The route "CommunitySearch". Nothing leads here yet. */
export const CommunitySearchScreen = () => (
  <View style={styles.page}>
    <TRStyledText>Community Search Screen</TRStyledText>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, padding: Metrics.PAGE_PADDING, backgroundColor: defaultColors.foundations.white },
});
