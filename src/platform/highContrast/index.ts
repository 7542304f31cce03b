import type { HighContrast } from './types';

export const highContrast: HighContrast = { hiddenEdge: {}, ownColors: {}, colorsOfTexts: {} };
