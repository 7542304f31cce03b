import { getEditorLanguage } from './editorLanguage';

test.each([
  ['zh-CN', 'zh_cn'],
  ['sr-RS', 'sr'],
  ['en-US', 'en_us'],
  ['no-NO', 'en_us'],
])('the app in %s has an editor in %s', (locale, language) => {
  expect(getEditorLanguage(locale)).toBe(language);
});
