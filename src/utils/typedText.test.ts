import { isSameTyping } from './typedText';

test.each([
  ['accents as characters of their own', 'cafe\u0301', 'Caf\u00E9', true],
  ['wide letters and digits', '\uFF21\uFF11\uFF12', 'a12', true],
  ['marks of a direction that were pasted along', '\u202A12\u202C\u200E', '12', true],
  // "A letter", and "names of".
  ['Persian words that only a joiner tells apart', 'نامه\u200Cای', 'نام\u200Cهای', false],
])('%s: %j reads as %j: %s', (_, typed, expected, isSame) => {
  expect(isSameTyping(typed, expected)).toBe(isSame);
});
