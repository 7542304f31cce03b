import { StyleSheet, View } from 'react-native';
import type { TagProps } from '../types';

const HEIGHT = 16;

/** No system raises a text within its line: it stands at the upper edge of a box. */
export const Superscript = ({ original }: TagProps) => (
  <View style={styles.row}>
    {/* Browsers put the first thing in the box on the line, phones the box itself. */}
    <View style={styles.support} />
    {original}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', height: HEIGHT },
  support: { height: HEIGHT },
});
