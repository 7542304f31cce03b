import { StyleSheet, View } from 'react-native';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { defaultColors } from '@/theme/colors';

/** Another answer is on its way. Drawn over the top of what follows, which keeps its place. */
export const SearchIndicator = () => (
  <View style={styles.line}>
    <TRActivityIndicator size="small" color={defaultColors.default.blue.secondary900} />
  </View>
);

const styles = StyleSheet.create({ line: { height: 0, zIndex: 1, pointerEvents: 'none' } });
