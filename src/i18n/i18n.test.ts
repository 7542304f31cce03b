import { i18n, type TranslationOptions, t } from './i18n';

beforeAll(async () => {
  await i18n.load('fr-FR');
  i18n.locale = 'fr-FR';
});

const cases: [string, TranslationOptions, string][] = [
  ['sessions_planned', { count: 0 }, 'Aucune session planifiée'],
  ['sessions_planned', { count: 1 }, '1 session planifiée'],
  ['sessions_planned', { count: 2 }, '2 sessions planifiées'],
  ['sessions_planned', {}, '{{count}} sessions planifiées'],
  ['notification.today', { time: '$& {{count}}' }, "Aujourd'hui, $& {{count}}"],
  ['restart', { count: 3 }, 'Redémarrer'],
  ['restart', { locale: 'en-US' }, 'Restart'],
  ['restart', { locale: 'hu-HU' }, 'Restart'],
  ['step_types.takeaway', { defaultValue: '' }, ''],
  ['boards.constructor', { defaultValue: '{{name}}', name: 'x' }, '{{name}}'],
];

test.each(cases)('t(%p, %j) is %p', (key, options, text) => {
  expect(t(key, { defaultValue: key, ...options })).toBe(text);
});

test('a language without a table shows English', async () => {
  await i18n.load('hu-HU');
  expect(t('restart', { locale: 'hu-HU' })).toBe('Restart');
});
