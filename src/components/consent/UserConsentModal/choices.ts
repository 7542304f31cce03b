import type { Cookie, CookieCategory } from '@/modules/profile/cookies';
import type { CookiePreferences } from '@/modules/profile/types';

const setAll = (category: CookieCategory, checked: boolean): CookieCategory => ({
  ...category,
  checked,
  cookies: category.cookies.map((cookie) => ({ ...cookie, checked })),
});

/** Its cookies go with it. */
export const switchCategory = (list: CookieCategory[], switched: CookieCategory): CookieCategory[] =>
  list.map((category) => (category === switched ? setAll(category, !category.checked) : category));

/** A category goes with its cookies where none of them is as it is. */
function follow(category: CookieCategory): CookieCategory {
  const isAlone = category.cookies.every(({ checked }) => checked !== category.checked);
  return isAlone ? { ...category, checked: !category.checked } : category;
}

export const switchCookie = (list: CookieCategory[], switched: Cookie): CookieCategory[] =>
  list.map((category) => {
    if (!category.cookies.includes(switched)) return category;
    const cookies = category.cookies.map((cookie) =>
      cookie === switched ? { ...cookie, checked: !cookie.checked } : cookie,
    );
    return follow({ ...category, cookies });
  });

/** What the user has no choice about stays on. */
export const switchAll = (list: CookieCategory[], checked: boolean): CookieCategory[] =>
  list.map((category) => (checked || !category.disabled ? setAll(category, checked) : category));

export const areAllOn = (list: CookieCategory[]): boolean => list.every(({ checked }) => checked);

/** The answer, in the app's spelling. */
export const toPreferences = (list: CookieCategory[]): CookiePreferences =>
  Object.fromEntries(
    list
      .flatMap((category) => [...category.cookies, category])
      .flatMap(({ db_column, checked }) => (db_column ? [[db_column, checked]] : [])),
  );
