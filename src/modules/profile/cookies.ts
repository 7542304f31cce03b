import { createSelector } from '@reduxjs/toolkit';
import { t } from '@/i18n/i18n';
import type { FirstState } from '@/store/current';
import { isObject } from '@/utils/records';
import type { CookiePreferences } from './types';

export interface Cookie {
  name: string;
  description: string;
  /** In the app's spelling. */
  db_column: string;
  checked: boolean;
  disabled: boolean;
}

export interface CookieCategory {
  category: string;
  checked: boolean;
  /** The user has no choice. */
  disabled: boolean;
  /** Where the category is a choice of its own. */
  db_column?: string;
  cookies: Cookie[];
}

/** The server's names by those of the app. */
const SERVER_NAMES: Record<string, string> = {
  session: 'tarvionSession',
  cnil: 'tarvionCookiePolicy',
  external: 'externalContent',
  performance: 'datadog',
  pendo: 'pendo',
};

/** Understands both spellings. Nothing for other names. */
export function getCookieCorrectName(name: string, toServer = false): string | undefined {
  const [own, server] = Object.entries(SERVER_NAMES).find((names) => names.includes(name)) ?? [];
  return toServer ? server : own;
}

/** The same choices under the names of the app or of the server. Null for what is no record of choices. */
export function getCookiesListWithCorrectNames(
  preferences: CookiePreferences | null | undefined,
  toServer = false,
): CookiePreferences | null {
  if (!isObject(preferences) || Array.isArray(preferences)) return null;
  return Object.fromEntries(
    Object.entries(preferences).flatMap(([name, value]) => {
      const correctName = getCookieCorrectName(name, toServer);
      return correctName ? [[correctName, value]] : [];
    }),
  );
}

const CATEGORIES = [
  {
    key: 'mandatory_cookies',
    disabled: true,
    cookies: [
      { key: 'mandatory_cookies.cookie_tarvion_session_cookies', db_column: 'session' },
      { key: 'mandatory_cookies.cookie_tarvion_cookie_policy_acceptance_cookies', db_column: 'cnil' },
    ],
  },
  {
    key: 'third_party_cookies',
    disabled: true,
    cookies: [{ key: 'third_party_cookies.external_content_cookies', db_column: 'external' }],
  },
  {
    key: 'performance_cookies',
    disabled: false,
    db_column: 'performance',
    cookies: [{ key: 'performance_cookies.analytics_cookie', db_column: 'pendo' }],
  },
] as const;

/** All allowed, in the user's language. */
export const getCookiesListDefault = (): CookieCategory[] =>
  CATEGORIES.map(({ key: category, cookies, ...own }) => ({
    ...own,
    category: t(`analytics_alert.${category}.title`),
    checked: true,
    cookies: cookies.map(({ key, db_column }) => ({
      name: t(`analytics_alert.${key}.title`),
      description: t(`analytics_alert.${key}.description`),
      db_column,
      checked: true,
      disabled: own.disabled,
    })),
  }));

function applyPreferences(category: CookieCategory, preferences: CookiePreferences): CookieCategory {
  if (category.disabled) return category;
  const isAllowed = ({ db_column }: Cookie) =>
    Boolean(Object.entries(preferences).find(([name]) => getCookieCorrectName(name) === db_column)?.[1]);
  const cookies = category.cookies.map((cookie) => ({ ...cookie, checked: isAllowed(cookie) }));
  return { ...category, cookies, checked: cookies.every(({ checked }) => checked) };
}

/** The cookies with the user's choices. Each screen makes a selector of its own. */
export const cookiesListGenerator = () =>
  createSelector(
    (state: FirstState) => state.profile.userCookiesPreferences,
    (preferences) => {
      const list = getCookiesListDefault();
      return preferences ? list.map((category) => applyPreferences(category, preferences)) : list;
    },
  );
