import { getErrorMessage } from '@/utils/errors';
import { loadOnce } from '@/utils/loadOnce';
import type { TranslationKey } from './keys';
import first from './tables/first.json';

export type { TranslationKey } from './keys';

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

/**
 * By language, or by whole tag as "pt-BR". Of the English one the first pages' texts are always there. While the app is
 * being written it is whole, so that a changed text shows at once.
 */
const tables: Record<string, Table | undefined> = { en: __DEV__ ? require('./tables/en.json') : first };

/** The tables that are fetched when somebody chooses their language: a line for each. */
const LOADERS: Record<string, (() => Promise<{ default: Table }>) | undefined> = {
  ar: () => import('./tables/ar.json'),
  bg: () => import('./tables/bg.json'),
  cs: () => import('./tables/cs.json'),
  de: () => import('./tables/de.json'),
  el: () => import('./tables/el.json'),
  es: () => import('./tables/es.json'),
  fr: () => import('./tables/fr.json'),
  it: () => import('./tables/it.json'),
  ja: () => import('./tables/ja.json'),
  ko: () => import('./tables/ko.json'),
  nl: () => import('./tables/nl.json'),
  no: () => import('./tables/no.json'),
  pl: () => import('./tables/pl.json'),
  pt: () => import('./tables/pt.json'),
  'pt-BR': () => import('./tables/pt-BR.json'),
  ru: () => import('./tables/ru.json'),
  sr: () => import('./tables/sr.json'),
  th: () => import('./tables/th.json'),
  tr: () => import('./tables/tr.json'),
  uk: () => import('./tables/uk.json'),
  vi: () => import('./tables/vi.json'),
  zh: () => import('./tables/zh.json'),
};

/** The tables that can hold a text of the locale, English last. */
const toCodes = (locale: string): string[] => [locale, locale.slice(0, 2), 'en'];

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

/** The text of a dotted key. A key that is made from data, and that no table may have, needs a default. */
export function t(key: TranslationKey, options?: TranslationOptions): string;
export function t(key: string, options: TranslationOptions & { defaultValue: string }): string;
export function t(key: string, options: TranslationOptions = {}): string {
  const { count, locale = i18n.locale, defaultValue = '' } = options;
  for (const code of toCodes(locale)) {
    const text = toText(find(tables[code], key), count);
    if (text !== undefined) return text.replace(PLACEHOLDER, (written, name) => String(options[name] ?? written));
  }
  return defaultValue;
}

/**
 * Fetches the locale's table, so that `t` can answer at once. "pt-BR" has one of its own, and needs no other. False when
 * it cannot be had now, which leaves English; a language that has none is spoken in English for good.
 */
async function load(locale: string): Promise<boolean> {
  let isComplete = true;
  for (const code of [locale, locale.slice(0, 2)]) {
    if (tables[code]) return true;
    const loader = LOADERS[code];
    if (!loader) continue;
    try {
      tables[code] = (await loader()).default;
      return true;
    } catch (error) {
      isComplete = false;
      console.warn(`The texts of "${code}" could not be loaded:`, getErrorMessage(error));
    }
  }
  return isComplete;
}

/** Completes the English table, which holds every text. Whoever shows more than the first pages waits for it. */
const loadWhole = loadOnce(async () => {
  tables.en = (await import('./tables/en.json')).default;
});

export const i18n = {
  /** The language of all texts. To be set once its table is loaded: see `applyLanguage`. */
  locale: 'en-US',
  load,
  loadWhole,
  t,
};
