import { shortenExplanation } from './shortExplanation';

const LONG = `<p>${'Soap loosens fat. '.repeat(10)}</p>`;

test.each([
  ['a few words', '<p>Paper takes germs away.</p>', false],
  ['more than two lines', LONG, true],
  ['a picture alone', '<p><img src="a.png"></p>', true],
  ['a few words in several lines of HTML', '<p>Paper\ntakes\n</p>\ngerms away.', false],
  ['broken HTML', '<p>Water</b>', false],
])('%s: whether there is more to see', (_, html, isClipped) => {
  expect(shortenExplanation(html, 390).isClipped).toBe(isClipped);
});

test('the beginning grows with the screen', () => {
  const lengthAt = (width: number) => shortenExplanation(LONG, width).text.length;
  expect(lengthAt(390)).toBeGreaterThan(lengthAt(320));
});
