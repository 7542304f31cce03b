import { entriesOf, isObject } from '@/utils/records';

const isRecord = (value: unknown): value is object => isObject(value) && !Array.isArray(value);

const kindOf = (value: unknown): string => (Array.isArray(value) ? 'list' : typeof value);

/** Null stands for a value that is still to come. */
const isAbsent = (value: unknown): boolean => value === null || value === undefined;

const areAlike = (value: unknown, other: unknown): boolean =>
  isAbsent(value) || isAbsent(other) || kindOf(value) === kindOf(other);

/**
 * A saved slice with all fields that the slice has today, at any depth. What an older version of the app has saved in
 * another kind, a text where there is a list now, is dropped: whoever reads it would fail. A slice that lacks nothing is
 * handed on as it is: it can be a map of thousands of records.
 */
export function layOver(initial: object, saved: object): { whole: object; isAsSaved: boolean } {
  const today = entriesOf(initial);
  const missing = today.filter(([name]) => !Object.hasOwn(saved, name));
  const outdated = today.filter(([name, value]) => !areAlike(value, Reflect.get(saved, name)));
  const inner = today.flatMap(([name, value]) => {
    const former: unknown = Reflect.get(saved, name);
    return isRecord(value) && isRecord(former) ? [{ name, former, ...layOver(value, former) }] : [];
  });
  const completed = inner.flatMap(({ name, former, whole }) => (whole === former ? [] : [[name, whole] as const]));
  const renewed = [...missing, ...outdated, ...completed];
  return {
    whole: renewed.length > 0 ? { ...saved, ...Object.fromEntries(renewed) } : saved,
    isAsSaved: outdated.length === 0 && inner.every(({ isAsSaved }) => isAsSaved),
  };
}
