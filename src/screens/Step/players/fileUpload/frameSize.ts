import type { ReactNode } from 'react';
import { Spacing } from '@/theme/Spacing';

export interface FoldingFrameProps {
  /** Of the open frame, in points. */
  height: number;
  isOpen: boolean;
  children: ReactNode;
}

/** In milliseconds. */
export const FOLDING_TIME = 300;

export const getFrame = ({ height, isOpen }: Omit<FoldingFrameProps, 'children'>) => ({
  height: isOpen ? height : 0,
  marginTop: isOpen ? Spacing.NORMAL_PADDING : 0,
});
