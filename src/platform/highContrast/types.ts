import type { ViewStyle } from 'react-native';

/** Windows' high contrast takes grounds away, and gives texts, icons and lines the colours of the system. */
export interface HighContrast {
  /** A line that shows only there, for what only its ground sets apart. */
  hiddenEdge: ViewStyle;
  /** For icons that another colour would make unseen, or the same as their neighbours. */
  ownColors: object;
  /** For drawings, which would keep their own. What they draw has `currentColor`. */
  colorsOfTexts: object;
}
