import type { StoredValue } from '@/platform/storage/types';
import { NB_PARTS, partOf } from '@/utils/parts';
import { changedPieces, isSamePiece, readShared, withoutShared, withShared } from './sharedEntries';
import type { SavedSlice } from './types';

/**
 * How a slice lies in the storage. Most take one entry under their name. A slice with a large map keeps that map in
 * parts beside it ("community/0" to "community/63"), so that one changed message writes a sixty-fourth of them.
 */
export type Entries = Record<string, StoredValue | undefined>;

type Fields = Record<string, unknown>;

/** Begins the storage key of every entry; the app's other values lie beside them. */
export const PREFIX = 'root:';
export const VERSION_ENTRY = 'version';
/** Of the slices that are read later, as long as they have yet to be migrated. */
export const REST_VERSION_ENTRY = `${VERSION_ENTRY}/rest`;

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const sliceOf = (entry: string): string => entry.split('/', 1)[0] ?? entry;

function read(value: unknown, path: string[]): Fields {
  const found = path.reduce<unknown>((inner, name) => (isRecord(inner) ? inner[name] : undefined), value);
  return isRecord(found) ? found : {};
}

function replace(value: unknown, [name, ...rest]: string[], map: Fields): Fields {
  if (name === undefined) return map;
  const fields = isRecord(value) ? value : {};
  return { ...fields, [name]: replace(fields[name], rest, map) };
}

/** True when the two differ anywhere but in the map at the path. */
function differBeside(former: unknown, current: unknown, [name, ...rest]: string[]): boolean {
  if (former === current || name === undefined) return false;
  if (!isRecord(former) || !isRecord(current)) return true;
  const names = new Set([...Object.keys(former), ...Object.keys(current)]);
  names.delete(name);
  return (
    [...names].some((other) => former[other] !== current[other]) || differBeside(former[name], current[name], rest)
  );
}

/** Every part with a change, whole. All of them when it is not known what the storage holds. */
function changedParts(former: Fields | undefined, current: Fields): Map<number, Fields> {
  const parts = new Map<number, Fields>();
  if (!former) for (let part = 0; part < NB_PARTS; part++) parts.set(part, {});
  // One after the other: a map of both would take longer than all the rest.
  for (const map of former ? [former, current] : []) {
    for (const key of Object.keys(map)) if (former?.[key] !== current[key]) parts.set(partOf(key), {});
  }
  for (const key of parts.size > 0 ? Object.keys(current) : []) {
    const part = parts.get(partOf(key));
    if (part) part[key] = current[key];
  }
  return parts;
}

/** The same of a map that the state holds in parts. */
function changedHeldParts(former: Fields | undefined, current: Fields): Map<number, unknown> {
  const parts = Array.from({ length: NB_PARTS }, (_, part) => part);
  return new Map(
    parts.filter((part) => !former || former[part] !== current[part]).map((part) => [part, current[part]]),
  );
}

/**
 * What has to be written so that the storage holds the current slice where it holds the former one,
 * or anything at all when there is no former one.
 */
export function toEntries(
  name: string,
  former: object | undefined,
  current: object = {},
  { inParts, holdsParts, shared }: SavedSlice = {},
): Entries {
  if (shared) {
    const own = withoutShared(current, shared);
    const entries: Entries = former && isSamePiece(withoutShared(former, shared), own) ? {} : { [name]: own };
    const pieces = changedPieces(former ? readShared(former, shared) : {}, readShared(current, shared));
    for (const [piece, value] of Object.entries(pieces)) entries[`${name}/${piece}`] = value;
    return entries;
  }
  if (inParts === undefined) return { [name]: current };

  const path = inParts.split('.');
  const entries: Entries = {};
  if (former === undefined || differBeside(former, current, path)) entries[name] = replace(current, path, {});
  const findChanged = holdsParts ? changedHeldParts : changedParts;
  for (const [part, fields] of findChanged(former && read(former, path), read(current, path))) {
    entries[`${name}/${part}`] = isRecord(fields) && Object.keys(fields).length > 0 ? fields : undefined;
  }
  return entries;
}

/** What lies beside the slice's own entry, without the slice's name. */
export const toPieces = (name: string, entries: Entries): Record<string, object> =>
  Object.fromEntries(
    Object.entries(entries).flatMap(([entry, piece]) =>
      isRecord(piece) ? [[entry.slice(name.length + 1), piece]] : [],
    ),
  );

/** The slice out of its entries. */
export function fromEntries(name: string, entries: Entries, { inParts, holdsParts, shared }: SavedSlice = {}): object {
  const { [name]: slice = shared && {}, ...parts } = entries;
  if (!isRecord(slice)) throw new Error(`The saved slice "${name}" holds no record`);
  if (shared) return withShared(slice, shared, toPieces(name, parts));
  if (inParts === undefined || Object.keys(parts).length === 0) return slice;
  const map = holdsParts ? toPieces(name, parts) : Object.assign({}, ...Object.values(parts));
  return replace(slice, inParts.split('.'), map);
}

/** True for a slice that was saved before it was kept in parts. */
export function isStillWhole(name: string, entries: Entries, { inParts, shared }: SavedSlice = {}): boolean {
  if (Object.keys(entries).length > 1) return false;
  if (typeof shared === 'object') return true;
  return inParts !== undefined && Object.keys(read(entries[name], inParts.split('.'))).length > 0;
}
