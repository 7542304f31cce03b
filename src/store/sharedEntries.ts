import { isObject } from '@/utils/records';

/**
 * What of a slice the other tabs write as well. Each piece is an entry of its own in the storage, so that a tab writes
 * only those that it has changed itself: the name of a map whose records are such pieces, or names of fields by piece.
 */
export type Shared = string | Record<string, readonly string[]>;

type Fields = Record<string, unknown>;
type Pieces = Record<string, object>;

const select = (slice: object, isWanted: (name: string) => boolean): Fields =>
  Object.fromEntries(Object.entries(slice).filter(([name]) => isWanted(name)));

/** The slice without them. */
export function withoutShared(slice: object, shared: Shared): object {
  const names = typeof shared === 'string' ? [shared] : Object.values(shared).flat();
  return select(slice, (name) => !names.includes(name));
}

export function readShared(slice: object, shared: Shared): Pieces {
  if (typeof shared === 'string') return (slice as Record<string, Pieces | undefined>)[shared] ?? {};
  return Object.fromEntries(
    Object.entries(shared).map(([piece, names]) => [piece, select(slice, (name) => names.includes(name))]),
  );
}

export const withShared = (slice: object, shared: Shared, pieces: Pieces): object =>
  typeof shared === 'string' ? { ...slice, [shared]: pieces } : Object.assign({}, slice, ...Object.values(pieces));

/** Pieces are small and plain. What came from the storage is never the same object. */
export const isSamePiece = (a: unknown, b: unknown): boolean =>
  a === b || (isObject(a) && isObject(b) && JSON.stringify(a) === JSON.stringify(b));

/** Every piece that differs, with its current value or none. */
export const changedPieces = (former: Pieces, current: Pieces): Record<string, object | undefined> =>
  Object.fromEntries(
    Object.keys({ ...former, ...current })
      .filter((piece) => !isSamePiece(former[piece], current[piece]))
      .map((piece) => [piece, current[piece]]),
  );

/**
 * The slice as it is after the other tabs have written: `theirs` is what the storage holds now, `held` what it held when
 * this tab looked last. What this tab has changed since then stays as it is.
 */
export function takeOver(state: object, held: object, theirs: Pieces, shared: Shared): object {
  const ours = readShared(state, shared);
  const pieces = Object.fromEntries(
    Object.entries(theirs).map(([name, piece]) => [
      name,
      isSamePiece(piece, ours[name]) ? (ours[name] ?? piece) : piece,
    ]),
  );
  for (const [name, piece] of Object.entries(changedPieces(readShared(held, shared), ours))) {
    if (piece) pieces[name] = piece;
    else delete pieces[name];
  }
  const isUnchanged =
    Object.keys(ours).length === Object.keys(pieces).length &&
    Object.keys(pieces).every((name) => pieces[name] === ours[name]);
  return isUnchanged ? state : withShared(state, shared, pieces);
}
