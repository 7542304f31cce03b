import { type StyleProp, StyleSheet } from 'react-native';

/** One new style; later ones win, and whatever is no style is skipped. */
export const combineStyles = <Style>(...styles: StyleProp<Style>[]) => StyleSheet.flatten(styles);
