import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { LANGUAGES } from '../../../server/subjects/languages';
import { i18n, type Table, t } from '../i18n';
import { allowedLocales } from '../locales';
import en from './en.json';

interface Peculiarities {
  /** Texts whose placeholders are not those of the English text. */
  placeholders: Record<string, string[]>;
  /** Texts that the language writes as English does. Any other such text was left untranslated. */
  likeEnglish: string[];
}

const readJson = (name: string) => JSON.parse(readFileSync(path.join(__dirname, `${name}.json`), 'utf8'));

/** By the names of their tables. `first` is a part of the English one. */
const languages = readdirSync(__dirname)
  .filter((file) => file.endsWith('.json') && file !== 'first.json')
  .map((file) => path.basename(file, '.json'));

/** Each language has a file of its own, so that nobody meets in the same lines. */
function readPeculiarities(language: string): Peculiarities {
  if (language === 'en') return { placeholders: {}, likeEnglish: Object.keys(english) };
  const name = `peculiarities/${language}`;
  return existsSync(path.join(__dirname, `${name}.json`)) ? readJson(name) : { placeholders: {}, likeEnglish: [] };
}

/** Texts that name a button or a page, with the keys of what they name. */
const citations = {
  by_clicking_on_open_settings: ['app_notif_settings_redirection'],
  'tour.catalog.list_navigation.description': ['see_more'],
  'tour.dashboard.my_courses.description': ['see_more'],
  'tour.downloads.downloads_main.description': ['downloads.title', 'my_learning'],
};

const toEntries = (table: Table, group = ''): [string, string][] =>
  Object.entries(table).flatMap(([key, entry]) =>
    typeof entry === 'string' ? [[group + key, entry]] : toEntries(entry ?? {}, `${group}${key}.`),
  );
const toTexts = (table: Table): Record<string, string> => Object.fromEntries(toEntries(table));

/** The forms of each plural group, as "one,other". */
const toPluralShapes = (table: Table): string[] => {
  const names = Object.keys(table).join();
  if (/^(zero,)?(one,)?other$/.test(names)) return [names];
  return Object.values(table).flatMap((entry) => (typeof entry === 'object' ? toPluralShapes(entry) : []));
};

const toPlaceholders = (text: string) => Array.from(text.matchAll(/\{\{(\w+)\}\}/g), ([, name = '']) => name).sort();

const mapValues = <Value>(texts: Record<string, string>, toValue: (text: string) => Value): Record<string, Value> =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, toValue(text)]));

const english = toTexts(en);

const values = Object.values(english);
const placeholders = values.map(toPlaceholders).filter(({ length }) => length);
const shapes = toPluralShapes(en);

/** New texts come all the time. Fewer than these mean that some got lost. */
test.each([
  ['entries', Object.keys(en), 841],
  ['texts', values, 1415],
  ['texts with placeholders', placeholders, 165],
  ['names of placeholders', [...new Set(placeholders.flat())], 65],
  ['texts with line breaks', values.filter((text) => text.includes('\n')), 4],
  ['plurals with zero and one', shapes.filter((shape) => shape === 'zero,one,other'), 10],
  ['plurals with zero', shapes.filter((shape) => shape === 'zero,other'), 3],
  ['plurals with one', shapes.filter((shape) => shape === 'one,other'), 43],
])('English has all its %s', (_, found, least) => {
  expect(found.length).toBeGreaterThanOrEqual(least);
});

test('the local platform offers all languages', () => {
  expect(LANGUAGES.map(({ culture }) => culture)).toEqual(allowedLocales);
});

test.each(languages)('%s is a whole translation', async (language) => {
  const texts = toTexts(readJson(language));
  const keys = Object.keys(texts);
  const { placeholders, likeEnglish } = readPeculiarities(language);

  expect(keys).toEqual(Object.keys(english));
  expect(mapValues(texts, toPlaceholders)).toEqual({ ...mapValues(english, toPlaceholders), ...placeholders });
  expect(keys.filter((key) => !texts[key] || texts[key] !== texts[key].trim())).toEqual([]);
  // Text typed on some systems has its accents apart. It looks the same, and a search misses it.
  expect(keys.filter((key) => texts[key] !== texts[key]?.normalize())).toEqual([]);
  expect(keys.filter((key) => texts[key] === english[key])).toEqual(likeEnglish);

  // The sign-up form tells its two links apart by their text.
  expect(texts.terms_of_use).not.toBe(texts.privacy_policy);
  for (const [key, cited] of Object.entries(citations)) {
    for (const name of cited) expect(texts[key]).toContain(texts[name]);
  }

  expect(allowedLocales).toContainEqual(expect.stringMatching(`^${language}(?:-|$)`));
  await i18n.load(language);
  expect(t('password', { locale: language })).toBe(texts.password);
});
