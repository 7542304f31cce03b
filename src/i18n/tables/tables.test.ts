import type { Table } from '../i18n';
import ar from './ar.json';
import en from './en.json';
import fr from './fr.json';

/** Every language joins here. */
const tables: Record<string, Table> = { en, fr, ar };

interface Peculiarities {
  /** Texts whose placeholders are not those of the English text. */
  placeholders: Record<string, string[]>;
  /** Texts that the language writes as English does. Any other such text was left untranslated. */
  likeEnglish: string[];
}

const peculiarities: Record<string, Peculiarities> = {
  ar: {
    placeholders: {
      too_large_media: [],
      'days_to_finish_this_course.other': [],
      'courses_with_deadline.other': [],
    },
    likeEnglish: [
      'date_day_format',
      'time_format',
      'time_spent_x_duration',
      'step_types.scorm',
      'step_types.iframe',
      'step_types.h5p',
      'step_types.screencast_omatic',
      'boost',
      'domoscio.domoscio',
      'colon',
      'pim_the_bot',
      'objective_experience_points',
    ],
  },
  fr: {
    placeholders: {
      too_large_media: [],
      'days_to_finish_this_course.other': [],
      'courses_with_deadline.other': [],
      in_order_to_validate_the_step: ['timer', 'timer'],
    },
    likeEnglish: [
      'date_format',
      'date_day_format',
      'time_format',
      'sso_crendentials',
      'score',
      'image',
      'time.no_minute',
      'time.n_minutes.other',
      'time.hours_minutes',
      'time.n_min',
      'time.minutes_seconds',
      'description',
      'minutes',
      'correction',
      'questions',
      'module',
      'type',
      'time_spent_x_duration',
      'normal',
      'documents',
      'participant.one',
      'participant.other',
      'step_types.screencast',
      'step_types.webcast',
      'step_types.quiz',
      'step_types.quiz_tessaro',
      'step_types.document',
      'step_types.scorm',
      'step_types.iframe',
      'step_types.h5p',
      'step_types.screencast_omatic',
      'boost',
      'oquestion_correction',
      'total',
      'question',
      'domoscio.domoscio',
      'domoscio.base.pause',
      'domoscio.learning_session.learning_session.question',
      'domoscio.learning_session_result.correction',
      'catalog',
      'modules',
      'euros',
      'message',
      'sprint',
      'pim_the_bot',
      'objective_experience_points',
      'gamification',
      'points.one',
      'points.other',
      'version',
      'notifications',
      'email',
      'informations_plural',
      'actions',
      'languages.Hindi',
      'languages.Kazakh',
      'languages.Khmer',
      'tour.navigation.title',
      'tour.community.access_boards.title',
    ],
  },
};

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

test.each(Object.keys(tables))('%s is a whole translation', (language) => {
  const texts = toTexts(tables[language] ?? {});
  const { placeholders = {}, likeEnglish = language === 'en' ? Object.keys(english) : [] } =
    peculiarities[language] ?? {};

  expect(Object.keys(texts)).toEqual(Object.keys(english));
  expect(mapValues(texts, toPlaceholders)).toEqual({ ...mapValues(english, toPlaceholders), ...placeholders });
  expect(Object.keys(texts).filter((key) => !texts[key] || texts[key] !== texts[key].trim())).toEqual([]);
  expect(Object.keys(texts).filter((key) => texts[key] === english[key])).toEqual(likeEnglish);

  // The sign-up form tells its two links apart by their text.
  expect(texts.terms_of_use).not.toBe(texts.privacy_policy);
  for (const [key, cited] of Object.entries(citations)) {
    for (const name of cited) expect(texts[key]).toContain(texts[name]);
  }
});
