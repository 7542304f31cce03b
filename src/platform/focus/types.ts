import type { RefObject } from 'react';
import type { View, ViewProps } from 'react-native';

export interface Focus {
  /** Moves keyboard and screen reader into the view. The result brings them back to where they were. */
  enter(view: RefObject<View | null>): () => void;
  /** Properties of a view that touches, keyboard and screen readers do not reach. */
  coveredProps: ViewProps;
}
