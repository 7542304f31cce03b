import { StyleSheet, View } from 'react-native';
import type { TagProps } from '../types';

/** No system raises a text within its line. */
export const Superscript = ({ original }: TagProps) => <View style={styles.row}>{original}</View>;

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'flex-start', height: 16 } });
