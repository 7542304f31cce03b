import type en from './tables/en.json';

type Paths<Group, Prefix extends string = ''> = {
  [Name in keyof Group & string]: Group[Name] extends string
    ? `${Prefix}${Name}`
    : (Group[Name] extends { other: string } ? `${Prefix}${Name}` : never) | Paths<Group[Name], `${Prefix}${Name}.`>;
}[keyof Group & string];

/** Every key of the English table, which all other tables follow. */
export type TranslationKey = Paths<typeof en>;
