import { entriesOf, isObject, isReservedKey } from './records';

function isPlainRecord(value: unknown): value is object {
  if (!isObject(value)) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === null || Object.getPrototypeOf(prototype) === null;
}

/** A list is replaced whole. No result means that the usual rule holds. */
export const mergeCustomizer = (current: unknown, incoming: unknown): unknown =>
  Array.isArray(current) ? incoming : undefined;

function toMerged(current: unknown, incoming: unknown): unknown {
  const replacement = mergeCustomizer(current, incoming);
  if (replacement !== undefined) return replacement;
  if (Array.isArray(incoming)) return incoming.map((element) => toMerged(undefined, element));
  if (isPlainRecord(incoming)) return merge(isObject(current) ? current : {}, incoming);
  return incoming === undefined ? current : incoming;
}

/** Changes and returns `target`, at any depth: state from the store has to be copied first. */
export function merge<Target extends object>(target: Target, source: object): Target {
  for (const [key, incoming] of entriesOf(source)) {
    if (isReservedKey(key)) continue;
    const current: unknown = Object.hasOwn(target, key) ? Reflect.get(target, key) : undefined;
    Object.assign(target, { [key]: toMerged(current, incoming) });
  }
  return target;
}
