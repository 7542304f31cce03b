import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLUMN_GAP } from './useColumnWidth';

/** Holds the cards of a few courses or paths, in as many columns as there is room for. */
export const CardColumns = ({ children }: { children: ReactNode }) => <View style={styles.columns}>{children}</View>;

const styles = StyleSheet.create({ columns: { flexDirection: 'row', flexWrap: 'wrap', gap: COLUMN_GAP } });
