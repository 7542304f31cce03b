const FORM = /^application\/x-www-form-urlencoded\b/i;

/** Clients send JSON under any content type: a body is JSON if it can be, else a form's fields, else its text. */
export function readBody(contentType: string | undefined, text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return contentType && FORM.test(contentType) ? readForm(text) : text;
  }
}

/** A field that comes several times is a list. */
function readForm(text: string): Record<string, string | string[]> {
  const form = new URLSearchParams(text);
  return Object.fromEntries(
    [...form.keys()].map((name) => {
      const [first = '', ...others] = form.getAll(name);
      return [name, others.length > 0 ? [first, ...others] : first];
    }),
  );
}
