import { entriesOf, isObject } from './records';

/** A field without a value is as good as none: what was saved and restored lacks it. */
const fieldsOf = (record: object) => entriesOf(record).filter(([, value]) => value !== undefined);

/** Compares plain data field by field, at every depth. */
export function deepEqual(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (!isObject(a) || !isObject(b) || Array.isArray(a) !== Array.isArray(b)) return false;
  const fields = fieldsOf(a);
  return (
    fields.length === fieldsOf(b).length && fields.every(([name, value]) => deepEqual(value, Reflect.get(b, name)))
  );
}
