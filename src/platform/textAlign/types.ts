import type { TextStyle } from 'react-native';

/** "left" and "right" mean the sides where reading starts and ends. */
export type ToTextAlign = (align: TextStyle['textAlign']) => TextStyle['textAlign'];
