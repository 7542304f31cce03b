import { getScreenTitle } from './screenTables';

test.each([
  ['Reviews', 'Reviews'],
  ['Training', 'Mine'],
])('the header of %s reads %s', (name, title) => {
  expect(getScreenTitle({ name, params: { title: 'Mine' } })).toBe(title);
  expect(getScreenTitle({ name: 'Training' })).toBe('');
});
