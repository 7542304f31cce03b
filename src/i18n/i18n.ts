import en from './tables/en.json';

/** A text, a group of keys, or a plural group: forms `zero`, `one` and `other`. */
type Entry = string | undefined | Table;

export interface Table {
  [key: string]: Entry;
}

export interface TranslationOptions {
  /** Chooses the form of a plural group and fills "{{count}}". */
  count?: number;
  /** Looks the key up in this locale, not in the current one. */
  locale?: string;
  /** The result when no table has the key. */
  defaultValue?: string;
  /** Everything else fills the placeholder of its name. */
  [placeholder: string]: string | number | null | undefined;
}

const PLACEHOLDER = /\{\{(\w+)\}\}/g;

function find(table: Table | undefined, key: string): Entry {
  let entry: Entry = table;
  for (const name of key.split('.')) {
    // Some keys are made from data: "constructor" must not find what every object has.
    if (typeof entry !== 'object' || !Object.hasOwn(entry, name)) return undefined;
    entry = entry[name];
  }
  return entry;
}

function toText(entry: Entry, count?: number): string | undefined {
  if (typeof entry !== 'object') return entry;
  const exact = count === 0 ? entry.zero : count === 1 ? entry.one : undefined;
  const text = exact ?? entry.other;
  return typeof text === 'string' ? text : undefined;
}

/** The text of a dotted key. A key that no table has, and that has no default, shows as itself. */
export function t(key: string, options: TranslationOptions = {}): string {
  const { count, locale = i18n.locale, defaultValue = key } = options;
  for (const code of [locale, locale.slice(0, 2), 'en']) {
    const text = toText(find(i18n.tables[code], key), count);
    if (text !== undefined) return text.replace(PLACEHOLDER, (_, name: string) => String(options[name] ?? ''));
  }
  return defaultValue;
}

const tables: Record<string, Table> = { en };

export const i18n = {
  locale: 'en-US',
  /** By language, or by whole tag as "pt-BR". English is always there, the others join when they are loaded. */
  tables,
  t,
};
