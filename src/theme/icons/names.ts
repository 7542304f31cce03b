import { loadOnce } from '@/utils/loadOnce';
import { FIRST } from './firstOutlines';
import type { GlyphName } from './glyphs';
import type { Outline, REGULAR, SOLID } from './outlines';

type SolidName = keyof typeof FIRST | keyof typeof SOLID;
type RegularName = keyof typeof REGULAR;

export type IconName =
  GlyphName | SolidName | `fas fa-${SolidName}` | `fa-solid fa-${SolidName}` | `fa-regular fa-${RegularName}`;

const SOLID_PREFIXES = ['', 'fas fa-', 'fa-solid fa-'];
const REGULAR_PREFIXES = ['fa-regular fa-'];

const list = (prefixes: string[], outlines: Record<string, Outline>) =>
  prefixes.flatMap((prefix) => Object.entries(outlines).map(([name, outline]) => [prefix + name, outline] as const));

const outlines = new Map<string, Outline>(list(SOLID_PREFIXES, FIRST));

/** By whole names, so that a long list of icons takes none apart. Most are there once `loadOutlines` is done. */
export const OUTLINES: ReadonlyMap<string, Outline> = outlines;

/** Fetches what the first page does without. */
export const loadOutlines = loadOnce(async () => {
  const { REGULAR, SOLID } = await import('./outlines');
  for (const [name, outline] of [...list(SOLID_PREFIXES, SOLID), ...list(REGULAR_PREFIXES, REGULAR)]) {
    outlines.set(name, outline);
  }
});
