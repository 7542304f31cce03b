/** What everybody has and can change. All other names in a form are ids of the company's own fields. */
const EMPTY = { email: '', firstname: '', lastname: '', timezone: '', phonenumber: '', description: '' };

export type UserTexts = typeof EMPTY;

/** The platform answers without the company's own fields. */
export type UpdatedUserAnswer = { [Name in keyof UserTexts]?: string | null };

const isUserField = (name: string): name is keyof UserTexts => Object.hasOwn(EMPTY, name);

const NAMES = Object.keys(EMPTY).filter(isUserField);

/** What is not there stays absent. */
export function pickUserFields(source: UpdatedUserAnswer): Partial<UserTexts> {
  const texts: Partial<UserTexts> = {};
  for (const name of NAMES) texts[name] = source[name] ?? undefined;
  return texts;
}

/** The same with an empty text for what is not there. */
export function readUserTexts(source: UpdatedUserAnswer): UserTexts {
  const texts = { ...EMPTY };
  for (const name of NAMES) texts[name] = source[name] ?? '';
  return texts;
}

export const pickCompanyFields = <Value>(form: Record<string, Value>): Record<string, Value> =>
  Object.fromEntries(Object.entries(form).filter(([name]) => !isUserField(name)));
