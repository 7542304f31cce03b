/** Names that reach into every object when something from outside is stored under them. */
const RESERVED_KEYS = new Set(['__proto__', 'constructor', 'prototype']);

export const isReservedKey = (key: string): boolean => RESERVED_KEYS.has(key);

export const entriesOf = (record: object): [string, unknown][] => Object.entries(record);

export const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

const isEmptyObject = (value: unknown): boolean => isObject(value) && Object.keys(value).length === 0;

/** A line of a table, which may have none for a key from outside. */
export const getOwn = <Table extends object, Key extends keyof Table>(
  table: Table,
  key: Key,
): Table[Key] | undefined => (Object.hasOwn(table, key) ? table[key] : undefined);

/** Removes blank entries at any depth, from the record itself. 0, false and NaN are not blank. */
export function cleanEmptyFields<Fields extends object>(record: Fields): Partial<Fields> {
  const fields: Partial<Fields> = record;
  for (const key in fields) {
    if (!Object.hasOwn(fields, key)) continue;
    const value: unknown = fields[key];
    if (isObject(value)) cleanEmptyFields(value);
    if (value === null || value === undefined || value === '' || isEmptyObject(value)) delete fields[key];
  }
  return fields;
}

/** A new record without what is false in a test, and without empty lists and records. Looks one level deep. */
export function filterEmptyValues<Fields extends object>(record: Fields): Partial<Fields> {
  const fields: Partial<Fields> = { ...record };
  for (const key in fields) {
    if (!fields[key] || isEmptyObject(fields[key])) delete fields[key];
  }
  return fields;
}

export const objectIntoArray = <Value>(record: Record<string, Value>): Value[] => Object.values(record);
