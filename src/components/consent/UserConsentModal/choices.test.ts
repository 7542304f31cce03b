import { type Cookie, type CookieCategory, getCookiesListDefault } from '@/modules/profile/cookies';
import { areAllOn, switchAll, switchCategory, switchCookie, toPreferences } from './choices';

const isOn = (list: CookieCategory[]) =>
  list.map(({ checked, cookies }) => [checked, ...cookies.map((c) => c.checked)]);

const ALL_ON = { session: true, cnil: true, external: true, pendo: true, performance: true };
const REFUSED = { ...ALL_ON, pendo: false, performance: false };

test('whoever refuses everything still allows what the platform cannot do without', () => {
  const none = switchAll(getCookiesListDefault(), false);
  expect([areAllOn(none), toPreferences(none)]).toEqual([false, REFUSED]);
  const all = switchAll(none, true);
  expect([areAllOn(all), toPreferences(all)]).toEqual([true, ALL_ON]);
});

test('a category goes with its cookies, and they with it', () => {
  const cookie = (name: string): Cookie => ({
    name,
    description: '',
    db_column: name,
    checked: true,
    disabled: false,
  });
  const start = [{ category: 'Two', checked: true, disabled: false, cookies: [cookie('a'), cookie('b')] }];
  const press = (list: CookieCategory[], index: number) => switchCookie(list, list[0]?.cookies[index] as Cookie);

  const one = press(start, 0);
  const two = press(one, 1);
  expect([one, two, press(two, 0)].map(isOn)).toEqual([
    [[true, false, true]],
    [[false, false, false]],
    [[false, true, false]],
  ]);
  expect(isOn(switchCategory(two, two[0] as CookieCategory))).toEqual([[true, true, true]]);
});
