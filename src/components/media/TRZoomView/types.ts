import type { View } from 'react-native';
import type { Point } from './place';

interface MouseListener {
  /** Answers whether the wheel has done its work here. Otherwise it scrolls what lies around the frame. */
  onWheel: (factor: number, focus: Point) => boolean;
  onDoubleClick: (focus: Point) => void;
  /** Browsers tell of a click also where the mouse has moved the content. */
  isClick: () => boolean;
}

/** The result ends it. */
export type WatchMouse = (frame: View | null, listener: MouseListener) => () => void;
