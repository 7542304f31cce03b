/** The saved slices by name, as an older version of the app left them. */
export type SavedSlices = Record<string, object | undefined>;

/** The first slices and the others are read one after the other: it gets those of one table at a time. */
export type Migration = (saved: SavedSlices) => SavedSlices;

/** A slice that is absent starts from its initial state. */
const without =
  (...names: string[]): Migration =>
  (saved) =>
    Object.fromEntries(Object.entries(saved).filter(([name]) => !names.includes(name)));

export const VERSION = 7;

/** By the version that they lead to. */
export const migrations: Record<number, Migration> = {
  2: without('trainings', 'catalog'),
  3: without('media'),
  4: without('sprint'),
  5: without('resources'),
  // Before, this slice held only counts.
  6: without('community'),
  // This one, too.
  7: without('notifications'),
};

export const migrate = (saved: SavedSlices, from: number, steps = migrations): SavedSlices =>
  Object.keys(steps)
    .map(Number)
    .filter((version) => version > from && version <= VERSION)
    .sort((a, b) => a - b)
    .reduce((migrated, version) => steps[version]?.(migrated) ?? migrated, saved);
