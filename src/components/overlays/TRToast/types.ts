import type { ReactNode } from 'react';
import type { ToastOptions } from './options';

export interface SlideProps {
  /** While it leaves, it is still drawn. */
  isVisible: boolean;
  edge: ToastOptions['position'];
  /** Kept free between the edge and the children. */
  offset: number;
  /** How far a finger has moved it. */
  drag?: { x: number; y: number };
  children: ReactNode;
}

export interface ShrinkingBarProps {
  /** Milliseconds from the full width to nothing, also where the system asks for less motion. */
  duration: number;
  color: string;
}
