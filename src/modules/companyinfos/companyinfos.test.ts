import { formatSetting } from './selectors';

test.each([
  [{ activated: false, norating: true }, null],
  [{ activated: 0, norating: 1 }, 1],
  [{ norating: 0 }, null],
  [{ norating: '' }, null],
  [undefined, null],
])('of the section %p the setting is %p', (catalog, value) => {
  expect(formatSetting({ catalog }, 'catalog', 'norating')).toBe(value);
});

test('without a key the setting is the whole section, unless it is switched off', () => {
  const settings = { catalog: { norating: 0 }, skills: { activated: false } };
  expect(formatSetting(settings, 'catalog')).toBe(settings.catalog);
  expect(formatSetting(settings, 'skills')).toBeNull();
  expect(formatSetting(null, 'catalog')).toBeNull();
});
