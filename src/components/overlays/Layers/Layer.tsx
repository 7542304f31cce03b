import { createContext, type ReactNode, useContext, useId, useLayoutEffect } from 'react';
import { type LayerName, layers } from './layers';

/** False in a page that another one covers. */
export const PageInFront = createContext(true);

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

/**
 * Draws its children above the screens. They see the store and the safe area, but no context of their owner. While a
 * notification has led from the owner's page to another one, they wait unseen.
 */
export function Layer({ name, onBack, label, children }: LayerProps) {
  const id = useId();
  const isHidden = !useContext(PageInFront);

  useLayoutEffect(() =>
    layers.show({ id, layer: name, content: children, onBack: isHidden ? undefined : onBack, label, isHidden }),
  );
  useLayoutEffect(() => () => layers.remove(id), [id]);

  return null;
}
