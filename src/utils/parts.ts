/** A large map in parts: a change copies and saves the part alone that its record lies in. */
export type Parts<Entry> = Record<string, Record<string, Entry | undefined> | undefined>;

export const NB_PARTS = 64;

/** Saved states hold their records by it. */
export function partOf(key: string | number): number {
  const text = String(key);
  let hash = 0;
  for (let index = 0; index < text.length; index++) hash = (hash * 31 + text.charCodeAt(index)) | 0;
  return Math.abs(hash) % NB_PARTS;
}

export const readEntry = <Entry>(parts: Parts<Entry>, key: string | number): Entry | undefined =>
  parts[partOf(key)]?.[key];

export function writeEntry<Entry>(parts: Parts<Entry>, key: string | number, entry: NoInfer<Entry>): void {
  const part = parts[partOf(key)] ?? {};
  part[key] = entry;
  parts[partOf(key)] = part;
}

export function removeEntry(parts: Parts<unknown>, key: string | number): void {
  delete parts[partOf(key)]?.[key];
}
