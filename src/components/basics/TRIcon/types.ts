import type { Outline } from '@/theme/icons/outlines';

export interface DrawingProps {
  outline: Outline;
  color: string;
}
