import type { ViewStyle } from 'react-native';
import { toFormData } from './formData';
import { merge } from './merge';
import { cleanEmptyFields, filterEmptyValues } from './records';
import { shallowEqual } from './shallowEqual';
import { combineStyles } from './styles';

test.each([
  [{ a: '', b: { c: null }, d: [], e: 0 }, { e: 0 }],
  [{ a: { b: [{ c: '' }], d: false } }, { a: { d: false } }],
  // biome-ignore lint/suspicious/noSparseArray: in a list the others keep their places
  [{ a: [1, '', 2] }, { a: [1, , 2] }],
])('blank entries are removed from %j itself', (record, cleaned) => {
  expect(cleanEmptyFields(record)).toBe(record);
  expect(record).toStrictEqual(cleaned);
});

test('filled entries go into a new record, nested ones as they are', () => {
  const record = { a: 0, b: {}, c: [], d: { e: '' }, f: 'x' };
  expect(filterEmptyValues(record)).toStrictEqual({ d: record.d, f: 'x' });
  expect(record).toHaveProperty('a', 0);
});

test('nested values become form fields named by their path', () => {
  const file = new Blob(['x']);
  const form = toFormData({ a: { b: [1, 2] }, c: null, d: new Date(0), e: false, f: [file], g: {} });
  expect([...form.keys()]).toEqual(['a[b][0]', 'a[b][1]', 'd', 'e', 'f[0]']);
  expect(form.get('d')).toBe('1970-01-01T00:00:00.000Z');
  expect(form.get('e')).toBe('false');
  expect(form.get('f[0]')).toBeInstanceOf(Blob);
});

describe('merge', () => {
  test.each([
    [{ t: { list: [1, 2, 3], x: 1 } }, { t: { list: [9] } }, { t: { list: [9], x: 1 } }],
    [
      { a: 1, b: [1] },
      { a: undefined, b: undefined, c: undefined },
      { a: 1, b: [1], c: undefined },
    ],
    [
      { a: 1, b: { c: 1 } },
      { a: { d: 1 }, b: null },
      { a: { d: 1 }, b: null },
    ],
    [{ a: { x: 1 } }, { a: [{ y: 1 }] }, { a: [{ y: 1 }] }],
  ])('%j with %j', (target, source, result) => {
    expect(merge(target, source)).toBe(target);
    expect(target).toStrictEqual(result);
  });

  test('what comes from the source is changed by no later merge', () => {
    const source = { a: { b: { c: 1 } } };
    merge(merge({}, source), { a: { b: { c: 2 } } });
    expect(source.a.b.c).toBe(1);
  });

  test('an answer cannot reach into other objects', () => {
    merge({}, JSON.parse('{"__proto__": {"admin": 1}, "constructor": {"prototype": {"admin": 1}}}'));
    expect({}).not.toHaveProperty('admin');
  });
});

test.each([
  [{ a: 1, b: [1, Number.NaN] }, { a: 1, b: [1, Number.NaN] }, true],
  [{ a: {} }, { a: {} }, false],
  [{ a: undefined }, { b: undefined }, false],
  [{ a: 1 }, { a: 1, b: 2 }, false],
  [{ a: [1] }, { a: [1, 2] }, false],
  [null, {}, false],
  [0, -0, false],
])('shallowEqual(%j, %j) is %p', (a, b, equal) => {
  expect(shallowEqual(a, b)).toBe(equal);
});

test('later styles win, and what is no style is skipped', () => {
  const style: ViewStyle = { width: 1, height: 1 };
  expect(combineStyles(style, null, [{ width: 2 }, false, { top: 3 }])).toEqual({ width: 2, height: 1, top: 3 });
  expect(style.width).toBe(1);
});
