import { placeFigures } from './figures';

const TEXTS = { nbRegisteredText: '3 participants', durationText: '', nbCommentsText: '1 comment' };

const ALL = { ...TEXTS, hasCertificate: true, deadline: '2 weeks' };

/** Their widths in percent and the lines that their texts may take. */
test.each([
  ['five on a phone', ALL, false, '50:2 50:1 30:2 35:2 30:2'],
  ['five on a tablet', ALL, true, '20:2 20:2 20:2 20:2 20:2'],
  ['four with a deadline on a phone', { ...ALL, hasCertificate: false }, false, '50:2 50:1 50:1 50:1'],
  ['four with a certificate on a phone', { ...ALL, deadline: null }, false, '50:1 50:1 50:1 50:1'],
  ['four on a tablet', { ...ALL, hasCertificate: false }, true, '25:1 25:1 25:1 25:1'],
  ['three', { ...TEXTS, hasCertificate: false }, false, '33:1 33:1 33:1'],
])('%s share the row', (_, texts, isTablet, expected) => {
  const placed = placeFigures(texts, isTablet);
  expect(placed.map(({ width, numberOfLines }) => `${parseInt(String(width), 10)}:${numberOfLines}`).join(' ')).toBe(
    expected,
  );
});
