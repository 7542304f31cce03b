import { getFormattedData } from './lists';

test('elements learn their place, and keep a key of their own', () => {
  expect(getFormattedData([{ title: 'a' }, { title: 'b', key: 'own' }])).toEqual([
    { key: 0, title: 'a' },
    { key: 'own', title: 'b' },
  ]);
  expect(getFormattedData({ first: { title: 'a' }, second: { title: 'b' } })).toEqual([
    { key: 'first', title: 'a' },
    { key: 'second', title: 'b' },
  ]);
});
