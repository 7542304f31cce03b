import type { Table } from '../src/i18n/i18n';
import ar from '../src/i18n/tables/ar.json';
import en from '../src/i18n/tables/en.json';

const TABLES = { ar, en };

export type Language = keyof typeof TABLES;

/** What the app says in a language, to find it by. Of a plural, the key names the form, too. */
export function say(language: Language, key: string): string {
  const find = (entry: Table[string], name: string) => (typeof entry === 'object' ? entry[name] : undefined);
  const text = key.split('.').reduce<Table[string]>(find, TABLES[language]);
  if (typeof text !== 'string') throw new Error(`No text has the key "${key}"`);
  return text;
}
