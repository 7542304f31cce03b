import type { ComponentType } from 'react';
import type { View, ViewProps } from 'react-native';

export interface DraggableProps extends ViewProps {
  /** While another one is dragged, this one stays. */
  isEnabled: boolean;
  onLift: () => void;
  /** Called with the points that it has come down since it was lifted. */
  onMove: (way: number) => void;
  onDrop: (way: number) => void;
}

export interface Dragging {
  /**
   * A view that follows a finger up and down, once that has rested on it. All others scroll the page. A mouse lifts it
   * as well when it moves at once.
   */
  Draggable: ComponentType<DraggableProps>;
  /** Scrolls to where a key has moved something. */
  follow(place: View | null | undefined): void;
}
