import type { Labels } from './types';

export const NO_LABELS: Labels = { keywords: [], skills: [], languages: [], groups: [] };
