type Collection<Fields> = readonly Fields[] | Readonly<Record<string, Fields>>;

/** One record for each element, which tells by `key` where the element stood. */
export function getFormattedData<Fields extends object>(items: readonly Fields[]): ({ key: number } & Fields)[];
export function getFormattedData<Fields extends object>(
  items: Readonly<Record<string, Fields>>,
): ({ key: string } & Fields)[];
export function getFormattedData<Fields extends object>(items: Collection<Fields>) {
  return Object.entries(items).map(([key, fields]) => ({ key: Array.isArray(items) ? Number(key) : key, ...fields }));
}
