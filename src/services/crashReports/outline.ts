import { isSecretName, type Limits } from './secrets';

export type OutlineLimits = Omit<Limits, 'length'>;

/** Records are also kept by addresses, or by what somebody has typed. */
const FIELD_NAME = /^[\w-]+$/;

const getFieldNames = (record: object): string[] =>
  Object.keys(record).filter((name) => FIELD_NAME.test(name) && !isSecretName(name));

/** What tells nothing of a person: names of fields, numbers, true and false. A text becomes its length. */
function outline(value: unknown, { depth, entries, values }: OutlineLimits): unknown {
  let left = values;

  function drawObject(original: object, levels: number): unknown {
    if (levels === 0 || left <= 0) return '…';
    if (Array.isArray(original)) return original.slice(0, entries).map((element) => draw(element, levels - 1));
    const names = getFieldNames(original).slice(0, entries);
    return Object.fromEntries(names.map((name) => [name, draw(Reflect.get(original, name), levels - 1)]));
  }

  function draw(original: unknown, levels: number): unknown {
    left -= 1;
    if (typeof original === 'string') return original.length;
    if (typeof original === 'number' || typeof original === 'boolean' || original === null) return original;
    if (typeof original !== 'object') return undefined;
    try {
      return drawObject(original, levels);
    } catch {
      // A property that throws when it is read must not keep the report back.
      return '[unreadable]';
    }
  }

  return draw(value, depth);
}

/** The same for each field of a record; every one may take up all that the limits allow. */
export const outlineFields = (record: object, limits: OutlineLimits): Record<string, unknown> =>
  Object.fromEntries(getFieldNames(record).map((name) => [name, outline(Reflect.get(record, name), limits)]));
