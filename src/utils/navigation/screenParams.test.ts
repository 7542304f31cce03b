import { getAllParams, getParam, getParamFromRoute, getRoute, getRouteName } from './screenParams';

test.each([
  [null, 'none'],
  [undefined, 'none'],
  [false, false],
  [0, 0],
  ['', ''],
])('a parameter of %p is read as %p', (value, expected) => {
  const route = { params: { value } };
  expect(getParam({ route }, 'value', 'none')).toBe(expected);
  expect(getParamFromRoute(route, 'value', 'none')).toBe(expected);
});

test('getters do without a screen', () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  expect(getParam<{ id: number }, 'id', number>(undefined, 'id', 7)).toBe(7);
  expect(getAllParams(null)).toEqual({});
  expect(warn).toHaveBeenCalledTimes(2);
  expect(getRouteName(undefined)).toBe('');
  expect(getRoute({})).toEqual({});
});
