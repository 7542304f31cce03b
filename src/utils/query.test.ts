import { prepareUrl, stripQueryString } from './addresses';
import { Helpers } from './Helpers';
import { objectToQueryString, parseUrlParams } from './query';

test.each([
  [{ ids: [1, 2], q: 'a b' }, 'ids[0]=1&ids[1]=2&q=a%20b', '?ids[]=1&ids[]=2&q=a b', 'ids[]=1&ids[]=2&q=a%20b'],
  [{ a: 1, e: [], b: 2 }, 'a=1&&b=2', '?a=1&b=2', 'a=1&b=2'],
  [{ a: undefined }, 'a=undefined', '?a=undefined', ''],
  [{ a: { 'b c': 1 } }, 'a[b c]=1', '?a=[object Object]', 'b%20c=1'],
  [{}, '', '', ''],
])('each server gets its own form of %j', (params, indexed, plain, encoded) => {
  expect(objectToQueryString(params)).toBe(indexed);
  expect(Helpers.objectToQueryParams(params)).toBe(plain);
  expect(Helpers.objectToQueryString(params)).toBe(encoded);
});

test.each([
  ['sort=asc&filters[level]=2&empty=', { sort: 'asc', filters: { level: 2 }, empty: 0 }],
  ['?q=a+b%26c&q=1e3&ids[]=7', { q: 1000, 'ids[]': 7 }],
  ['a=1&a[b]=2&a[c]=3', { a: { b: 2, c: 3 } }],
  ['a[b]=2&a=1', { a: 1 }],
  ['__proto__[admin]=1&a[__proto__]=2&constructor[prototype]=3&a[b]=4', { a: { b: 4 } }],
])('parseUrlParams(%p)', (query, params) => {
  expect(parseUrlParams(query)).toEqual(params);
  expect({}).not.toHaveProperty('admin');
});

test.each([
  ['/x/{id}/{id}', { page: 2 }, { id: 'a/b' }, 'B/x/a%2Fb/{id}?page=2'],
  ['/x?sort=asc', { page: 2 }, {}, 'B/x?sort=asc&page=2'],
  ['/x/{id}', undefined, undefined, 'B/x/{id}'],
])('prepareUrl("B", %p, %j, %j) is %p', (endpoint, params, routeParameters, address) => {
  expect(prepareUrl('B', endpoint, params, routeParameters)).toBe(address);
});

test.each([
  ['https://acme.example:8443/a/b?x=1#y', 'https://acme.example/a/b'],
  ['https://user:secret@acme.example/a?x=https://other.example', 'https://acme.example/a'],
  ['https://acme.example?x=1', 'https://acme.example'],
  ['/a/b:1?x=1', '/a/b:1'],
  [undefined, ''],
])('stripQueryString(%p) is %p', (url, address) => {
  expect(stripQueryString(url)).toBe(address);
});
