import type { HighContrast } from './types';

export const highContrast: HighContrast = {
  hiddenEdge: { outlineWidth: 2, outlineStyle: 'solid', outlineColor: 'transparent' },
  ownColors: { forcedColorAdjust: 'none' },
  colorsOfTexts: { forcedColorAdjust: 'inherit' },
};
