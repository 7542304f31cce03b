import type { Page } from '@playwright/test';
import type { steer } from '../server/steer';

/** The platform knows the learner's language. The device may have another. */
export const speak = (platform: ReturnType<typeof steer>, locale: string): Promise<unknown> =>
  platform.addFault({
    method: 'GET',
    path: '/mw/mobiles/getCurrentUserLocale',
    status: 200,
    body: JSON.stringify(locale),
    times: 99,
  });

export const speakFrench = (platform: ReturnType<typeof steer>): Promise<unknown> => speak(platform, 'fr-FR');

/** From any tab, in every language. */
export const openProfile = (page: Page): Promise<void> => page.getByTestId('navbar_menu_item_ProfileTabs').click();

/** To what the company knows of the user. */
export async function openInformation(page: Page): Promise<void> {
  await openProfile(page);
  await page.getByTestId('ProfileTabs_Settings_Icon').click();
}

/** To what they decide themselves. */
export async function openSettings(page: Page): Promise<void> {
  await openInformation(page);
  await page.getByTestId('settings-screen-tab-settings_tab_button').click();
}

/** For what happens before the app starts anew. */
export async function pressLanguage(page: Page, name: string): Promise<void> {
  await openSettings(page);
  await page.getByTestId('SettingsScreen_ScrollView').getByRole('combobox').selectOption({ label: name });
  await page.getByRole('alertdialog').getByRole('button').last().click();
}

/**
 * By its own name, until the app has started anew. The tabs change their language before that, and browsers may lose a close
 * that comes in between.
 */
export async function chooseLanguage(page: Page, name: string): Promise<void> {
  const restart = page.waitForEvent('load');
  await pressLanguage(page, name);
  await restart;
}

export async function logOut(page: Page): Promise<void> {
  await openSettings(page);
  await page.getByTestId('SettingsScreen_LogoutButton').click();
}
