import { type ReactNode, useId, useLayoutEffect } from 'react';
import { type LayerName, layers } from './layers';

interface LayerProps {
  name: LayerName;
  /**
   * Makes it a window: what lies beneath is out of reach, and Escape or the back button call this. A window that
   * they must not close gives a function that does nothing.
   */
  onBack?: () => void;
  /** The window's name for screen readers. */
  label?: string;
  children: ReactNode;
}

/** Draws its children above the screens. They see the store and the safe area, but no context of their owner. */
export function Layer({ name, onBack, label, children }: LayerProps) {
  const id = useId();

  useLayoutEffect(() => layers.show({ id, layer: name, content: children, onBack, label }));
  useLayoutEffect(() => () => layers.remove(id), [id]);

  return null;
}
