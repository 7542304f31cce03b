import { hasAppDirection } from './direction';

test.each([
  ['28/12/2026، 09:00', true],
  ['80%', false],
  ['18 / 20', false],
  ['+33 1 99 00 12 34', false],
  ['Room 3', false],
])('%s is written from where the app begins: %s', (text, isSo) => {
  expect(hasAppDirection(text)).toBe(isSo);
});
