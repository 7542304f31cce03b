import { getBinaryFromBase64 } from './base64';
import { getErrorMessage } from './errors';
import { generateUniqueId } from './identifiers';
import { compareVersions } from './versions';

test.each([
  ['2.56.5', '2.56.10', -1],
  ['version 2.5 beta', '2.5.0', 0],
  ['3', '2.9.9', 1],
  ['2.56.5', undefined, 1],
  [undefined, '2.56.5', -1],
  [undefined, undefined, 0],
])('compareVersions(%p, %p) is %p', (a, b, order) => {
  expect(compareVersions(a, b)).toBe(order);
});

test('a text without a version number cannot be compared', () => {
  expect(() => compareVersions('beta', '2.5.0')).toThrow('beta');
});

const cycle: Record<string, unknown> = {};
cycle.self = cycle;

test.each([
  [new TypeError('failed'), 'failed'],
  ['failed', 'failed'],
  [{ code: 1 }, '{"code":1}'],
  [null, 'null'],
  [undefined, 'undefined'],
  [Symbol('s'), 'Symbol(s)'],
  [cycle, 'An error occurred that could not be serialized to JSON'],
])('the text of a thrown %p', (error, text) => {
  expect(getErrorMessage(error)).toBe(text);
});

test('Base64 gives bytes, and nothing else passes', () => {
  expect([...getBinaryFromBase64('AP+A')]).toEqual([0, 255, 128]);
  expect(() => getBinaryFromBase64('%')).toThrow();
});

test('identifiers differ', () => {
  expect(generateUniqueId()).toMatch(/^_[\da-z]{1,9}$/);
  expect(generateUniqueId()).not.toBe(generateUniqueId());
});
