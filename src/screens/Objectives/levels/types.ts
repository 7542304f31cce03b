import type { ViewStyle } from 'react-native';

/** What lets the carousel come to rest with a level in its middle. */
export interface Snapping {
  /** Of the view that scrolls. */
  scroller: { style?: ViewStyle; snapToInterval?: number; decelerationRate?: 'fast' };
  /** Of each level. */
  level: ViewStyle;
}
