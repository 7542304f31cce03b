import { type Browser, expect, type Page } from '@playwright/test';
import { learnTours } from './learnTours';

/** On the page that asks for it. */
export async function fillInCompany(page: Page, company = 'acme'): Promise<void> {
  const field = page.getByPlaceholder('What is your platform URL?');
  // The company of the last time can come just as the field is filled, and then both stand there.
  await expect(async () => {
    await field.fill(company);
    await expect(field).toHaveValue(company, { timeout: 1000 });
  }).toPass();
  await page.keyboard.press('Enter');
}

export async function enterCompany(page: Page, company?: string, address = '/'): Promise<void> {
  await page.goto(address);
  await fillInCompany(page, company);
}

export async function sendForm(page: Page, username = 'learner', password = 'learner-1'): Promise<void> {
  await page.getByPlaceholder('Login').fill(username);
  await page.getByPlaceholder('Password').fill(password);
  await page.getByRole('button', { name: 'Connection' }).click();
}

/** As the learner of "acme", up to the tabs. */
export async function signIn(page: Page): Promise<void> {
  await enterCompany(page);
  await sendForm(page);
}

/** The same, past the introduction: other pages show the learner around. */
export async function signInForFirstTime(page: Page): Promise<void> {
  await signIn(page);
  await page.getByRole('button', { name: 'Skip' }).click();
}

/** As the learner or a colleague, whom no page shows around any more. */
export async function signInAndSkipTours(page: Page, username = 'learner'): Promise<void> {
  await enterCompany(page);
  await learnTours(new URL(page.url()).origin, username);
  await sendForm(page, username, `${username}-1`);
  // Another address would come too early before that.
  await page.getByTestId('navbar_menu_item_Home').waitFor();
}

/** A colleague in a browser of their own. */
export async function signInOther(browser: Browser, address: string): Promise<Page> {
  const context = await browser.newContext({ baseURL: address, viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  await signInAndSkipTours(page, 'discreet');
  return page;
}
