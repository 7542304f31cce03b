const FORM = /^application\/x-www-form-urlencoded\b/i;
const FORM_OF_PARTS = /^multipart\/form-data\b.*;\s*boundary="?([^";]+)/i;

/** A file that a form brings. */
export interface UploadedFile {
  filename: string;
  type: string;
  content: Buffer;
}

type Field = [name: string, value: string | UploadedFile];

/** Clients send JSON under any content type: a body is JSON if it can be, else a form's fields, else its text. */
export function readBody(contentType = '', bytes: Buffer): unknown {
  const text = bytes.toString();
  try {
    return JSON.parse(text);
  } catch {
    const [, boundary] = FORM_OF_PARTS.exec(contentType) ?? [];
    const fields = boundary ? readParts(bytes, boundary) : FORM.test(contentType) && [...new URLSearchParams(text)];
    return fields ? toRecord(fields) : text;
  }
}

/** None when the form is cut off. */
function readParts(bytes: Buffer, boundary: string): Field[] | undefined {
  // With one character for each byte, files come through whole.
  const [, ...parts] = `\r\n${bytes.toString('latin1')}`.split(`\r\n--${boundary}`);
  return parts.pop()?.startsWith('--') ? parts.map(readPart) : undefined;
}

function readPart(part: string): Field {
  const headEnd = part.indexOf('\r\n\r\n');
  const head = Buffer.from(part.slice(0, headEnd), 'latin1').toString();
  const content = Buffer.from(part.slice(headEnd + 4), 'latin1');

  const [, name = ''] = /;\s*name="([^"]*)"/i.exec(head) ?? [];
  const [, filename] = /;\s*filename="([^"]*)"/i.exec(head) ?? [];
  const [, type = ''] = /^content-type:\s*(.*)$/im.exec(head) ?? [];
  return [name, filename === undefined ? content.toString() : { filename, type, content }];
}

/** A field that comes several times is a list. */
function toRecord(fields: Field[]): Record<string, unknown> {
  const values = new Map<string, unknown[]>(fields.map(([name]) => [name, []]));
  for (const [name, value] of fields) values.get(name)?.push(value);
  return Object.fromEntries([...values].map(([name, all]) => [name, all.length > 1 ? all : all[0]]));
}

export type Texts = Record<string, string | undefined>;

/** Schema of a form without files. */
export const TEXTS = { type: 'object', additionalProperties: { type: 'string' } };

/** A form or a query gives a list, one text, or nothing. */
export const toIds = (field: string | string[] | undefined): number[] =>
  field === undefined ? [] : [field].flat().map(Number);

const IN_LIST = /^\[(\d+)\](?:\[(\w+)\])?(.*)$/;

/** The records of a list: the field "answers[0][id]" is the "id" of the first of "answers", and "words[0]" its "". */
export function recordsOf(fields: Texts, list: string): Texts[] {
  const records = new Map<string, Texts>();
  for (const [name, value] of Object.entries(fields)) {
    const [, place, field = '', rest = ''] = (name.startsWith(list) && IN_LIST.exec(name.slice(list.length))) || [];
    if (place) records.set(place, { ...records.get(place), [field + rest]: value });
  }
  return [...records.values()];
}

/** Schema of a form whose text fields must all be there. */
export const textFields = (...names: string[]) => ({
  type: 'object',
  required: names,
  properties: Object.fromEntries(names.map((name) => [name, { type: 'string' }])),
});
