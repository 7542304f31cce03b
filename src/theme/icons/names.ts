import type { GlyphName } from './glyphs';
import { type Outline, REGULAR, SOLID } from './outlines';

type SolidName = keyof typeof SOLID;
type RegularName = keyof typeof REGULAR;

export type IconName =
  GlyphName | SolidName | `fas fa-${SolidName}` | `fa-solid fa-${SolidName}` | `fa-regular fa-${RegularName}`;

const STYLES = [
  { prefix: '', outlines: SOLID },
  { prefix: 'fas fa-', outlines: SOLID },
  { prefix: 'fa-solid fa-', outlines: SOLID },
  { prefix: 'fa-regular fa-', outlines: REGULAR },
];

/** By whole names, so that a long list of icons takes none apart. */
export const OUTLINES: ReadonlyMap<string, Outline> = new Map(
  STYLES.flatMap(({ prefix, outlines }) =>
    Object.entries(outlines).map(([name, outline]) => [prefix + name, outline] as const),
  ),
);
