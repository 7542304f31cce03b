import type { ViewProps } from 'react-native';
import type { Followed } from '@/utils/value';

/** How small the levels are, from 0 to 1. */
export type Shrunk = Followed<number>;

/** A view that changes as the levels get smaller. For that nothing is drawn anew. */
export interface ShrinkingProps extends ViewProps {
  by: Shrunk;
  /** In points, when they are small. */
  rise?: number;
  /** What is left of it then, from its upper edge on. */
  scale?: number;
  /** Of its height alone. */
  scaleY?: number;
  isFading?: boolean;
}
