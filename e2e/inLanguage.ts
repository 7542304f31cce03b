import arabic from '@/i18n/tables/ar.json';
import english from '@/i18n/tables/en.json';

interface Table {
  [key: string]: string | Table;
}

const TABLES: Record<string, Table> = { en: english, ar: arabic };

const flatten = (table: Table, path = ''): [key: string, text: string][] =>
  Object.entries(table).flatMap(([key, entry]) =>
    typeof entry === 'string' ? [[path + key, entry]] : flatten(entry, `${path}${key}.`),
  );

const ENGLISH = flatten(english);

/** Placeholders stand for anything. */
const toPattern = (text: string): string =>
  text.replace(/[.*+?^$()|[\]\\]/g, String.raw`\$&`).replace(/\{\{\w+\}\}/g, '.+');

/**
 * Finds names in another language by how they read in English. Those of some controls join several texts by ": ", and "…"
 * leaves out how one begins or ends. What people have written, as the title of a course, is the same everywhere.
 */
export function inLanguage(language: string): (name: string) => RegExp {
  const texts = new Map(flatten(TABLES[language] ?? english));
  const translate = (text: string): string => {
    // Several texts can read alike in English only.
    const keys = ENGLISH.filter(([, own]) => own.toLowerCase() === text.toLowerCase()).map(([key]) => key);
    const found = keys.map((key) => texts.get(key) ?? text);
    return `(${[text, ...found].map(toPattern).join('|')})`;
  };
  return (name) => {
    const [, start, text = '', end] = /^(…?)(.*?)(…?)$/.exec(name) ?? [];
    return new RegExp(`${start ? '' : '^'}${text.split(': ').map(translate).join(': ')}${end ? '' : '$'}`, 'i');
  };
}
