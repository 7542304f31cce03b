type Fields = Record<string, unknown>;

const kindOf = (value: unknown): string => (Array.isArray(value) ? 'list' : typeof value);

/** Null stands for a value that is still to come. */
const isAbsent = (value: unknown): boolean => value === null || value === undefined;

/**
 * A saved slice with all fields that the slice has today. What an older version of the app has saved in another kind,
 * a text where there is a list now, is dropped: whoever reads it would fail.
 */
export function layOver(initial: object, saved: object): { whole: object; isAsSaved: boolean } {
  const today: Fields = { ...initial };
  const isUsable = ([name, value]: [string, unknown]) =>
    isAbsent(value) || isAbsent(today[name]) || kindOf(value) === kindOf(today[name]);
  const entries = Object.entries(saved);
  const usable = entries.filter(isUsable);
  return { whole: { ...today, ...Object.fromEntries(usable) }, isAsSaved: usable.length === entries.length };
}
