/** By the name of a field. One without an error has no entry. */
export type Errors = Record<string, string>;

export const withoutErrors = (errors: Errors, names: string[]): Errors =>
  Object.fromEntries(Object.entries(errors).filter(([name]) => !names.includes(name)));
