import { breaksWord } from './breaksWord';

test.each([
  [['Χρόνος ', 'ενασχόλησ', 'ης'], true],
  [['01h02m0', '5s'], true],
  [['Χρόνος ', 'ενασχόλησης'], false],
  [['E-', 'Learning'], false],
  [['トレーニ', 'ング'], false],
  [['ผลลัพธ์', 'ของฉัน'], false],
  [['Ergebnis'], false],
])('of the lines %j one ends within a word: %s', (lines, isBroken) => {
  expect(breaksWord(lines)).toBe(isBroken);
});
