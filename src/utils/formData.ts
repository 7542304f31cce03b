import { entriesOf, isObject } from './records';

/** Nested values go under names such as "answers[0][id]"; absent ones are left out. */
export function toFormData(data: object, formData: FormData = new FormData(), prefix = ''): FormData {
  for (const [key, value] of entriesOf(data)) {
    const name = prefix ? `${prefix}[${key}]` : key;
    if (value === null || value === undefined) continue;
    if (value instanceof Date) formData.append(name, value.toISOString());
    else if (value instanceof Blob) formData.append(name, value);
    else if (isObject(value)) toFormData(value, formData, name);
    else formData.append(name, String(value));
  }
  return formData;
}
