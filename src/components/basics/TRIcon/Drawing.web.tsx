import { highContrast } from '@/platform/highContrast';
import type { DrawingProps } from './types';

/**
 * The browser draws by itself: nearly twice as fast in long lists, and the first page loads 12 KiB less. High contrast
 * leaves drawings as they are, but not the colour of texts, which this one therefore takes.
 */
export const Drawing = ({ outline: { viewBox, path }, color }: DrawingProps) => (
  <svg aria-hidden="true" width="100%" height="100%" viewBox={viewBox} style={{ color, ...highContrast.colorsOfTexts }}>
    <path d={path} fill="currentColor" />
  </svg>
);
