import type { RefObject } from 'react';
import type { BlurEvent, FocusEvent, View, ViewProps, ViewStyle } from 'react-native';

export interface Focus {
  /**
   * Moves keyboard and screen reader into the view. The result brings them back to where they were, unless they have
   * gone elsewhere by themselves.
   */
  enter(view: RefObject<View | null>): () => void;
  /**
   * After a change of page: moves them to the new page's heading, as soon as it is there, unless a field takes them. Back
   * on an earlier page, they are where they left it.
   */
  enterPage(): void;
  /** To a control, or to the first one in a view. The one that was pressed may be gone. */
  moveTo(view: RefObject<View | null>): void;
  /** Whether what has just lost the focus gave it to something else in the view. */
  staysWithin(event: BlurEvent, view: RefObject<View | null>): boolean;
  /** Whether what has just lost or got the focus keeps it all the time, and only its page is left or entered again. */
  isKept(): boolean;
  /** Whether a key has given the focus, and no press. */
  isByKeyboard(event: FocusEvent): boolean;
  /**
   * Properties of a control that is covered by its picture, or of the view right around such a control and its picture:
   * what shows that a key has reached the control lies above both.
   */
  ringProps: object;
  /** Properties of a view that touches, keyboard and screen readers do not reach. */
  coveredProps: ViewProps;
  /** Of a view that cuts off what stands outside of it: the focus does not scroll that into view. */
  steadyFrame: ViewStyle;
}
