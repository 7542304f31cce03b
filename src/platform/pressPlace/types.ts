import type { GestureResponderEvent } from 'react-native';

/** Shares of a view's width and height, from its upper left corner. */
export interface Place {
  x: number;
  y: number;
}

/**
 * Where a press hits the view that takes it, however much that is enlarged. Nothing for a press without a place: by a
 * key or a screen reader. The size is the one that the view has when nothing enlarges it.
 */
export type GetPressPlace = (
  event: GestureResponderEvent | undefined,
  size: { width: number; height: number },
) => Place | undefined;
