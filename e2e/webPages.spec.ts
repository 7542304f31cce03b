import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 } });

test.beforeEach(async ({ page }) => {
  await page.goto('/specimens');
  await page.goto('/specimens/webPages');
});

const choose = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).click();
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
/** The link's own page goes with the press, and the browser may then never tell that the press has ended. */
const follow = (link: Locator): void => void link.click().catch(() => undefined);
/** The page in the web view, and what its owner has heard. */
const getContent = (page: Page) => page.frameLocator('iframe');
const getHeard = (page: Page) => page.getByRole('log').last();

const HEADERS = { 'client-app-id': 'com.palvex.learning', device: 'mobile', referer: 'mobile', 'x-extra': '1' };

test('a page of the platform gets its headers, and loads once however often its owner is drawn', async ({ page }) => {
  const content = getContent(page);
  for (const [name, value] of Object.entries(HEADERS)) {
    await expect(content.getByRole('row', { name: `${name} ${value}`, exact: true })).toBeAttached();
  }
  for (let draw = 1; draw <= 10; draw += 1) await press(page, 'Draw again');
  await expect(page.getByText('Draws: 11')).toBeVisible();
  await expect(content.getByText('Loads: 1')).toBeVisible();
});

test('a page and its owner speak, and its links cost no press of Back', async ({ page }) => {
  const content = getContent(page);
  await content.getByRole('link', { name: 'To the end' }).click();
  await expect(content.getByText('The end', { exact: true })).toBeInViewport();
  await content.getByRole('button', { name: 'Say hello' }).click();
  await expect(getHeard(page)).toContainText('hello');
  await press(page, 'Change the title');
  await expect(content.locator('title')).toHaveJSProperty('text', 'Changed by the app');

  const second = content.getByRole('link', { name: 'Second page' });
  await press(page, 'Refuse links');
  await second.click();
  await expect(getHeard(page)).toContainText('refused');
  await expect(content.getByRole('heading')).toHaveText('Page 1');
  await press(page, 'Allow links');
  follow(second);
  await expect(content.getByRole('heading')).toHaveText('Page 2');
  await page.goBack();
  await expect(page).toHaveURL(/specimens$/);
});

test('another site gets none of our headers and is not heard, and its steps in the history go with it', async ({
  page,
}) => {
  await choose(page, 'of another site');
  const content = getContent(page);
  await content.getByRole('link', { name: 'Second page' }).click();
  await expect(content.getByRole('heading')).toHaveText('Page 2');
  await expect(content.getByRole('rowheader', { name: 'user-agent' })).toBeAttached();
  await expect(content.getByRole('rowheader', { name: 'x-extra' })).toHaveCount(0);
  await content.getByRole('button', { name: 'Say hello' }).click();
  await expect(getHeard(page)).not.toContainText('hello');

  await choose(page, 'none');
  // The steps lie ahead now.
  await expect.poll(() => page.evaluate(() => navigation.canGoForward)).toBe(true);
  await page.goBack();
  await expect(page).toHaveURL(/specimens$/);
});

test('a text from outside finds nothing of the app, and moves nothing without a press', async ({ page, context }) => {
  // Here every look at the page counts as a press.
  await page.addInitScript(() => Object.defineProperty(navigator, 'userActivation', { value: { isActive: false } }));
  await page.reload();
  await choose(page, 'a curious text');
  const heard = getHeard(page);
  await expect(heard).toContainText('the session: SecurityError');
  await expect(heard).toContainText('the address of the app: hidden');
  await expect(heard).toContainText('the place of the app: SecurityError');
  await expect(heard).toContainText('storage of its own: 1b=2');
  // Whatever is still on its way from the script would be lost.
  await getContent(page).locator('body').dispatchEvent('takeover');
  await expect(heard).toContainText('that is all');
  // The page has no other address, whatever it says.
  await expect(heard).toContainText('A false name, about:blank');
  await expect(getContent(page).getByRole('heading')).toHaveText('Anything to find?');
  expect(context.pages()).toHaveLength(1);
});

test("a page on the app's own host speaks with it, and does not reach its session", async ({ page }) => {
  await choose(page, "on the app's host");
  const content = getContent(page);
  await content.getByRole('button', { name: 'Say hello' }).click();
  await expect(getHeard(page)).toContainText('hello');
  const readSession = content.locator('body').evaluate(() => parent.localStorage.length);
  await expect(readSession).rejects.toThrow('Blocked a frame');
});

test('the links of a text scroll, open windows that cannot reach the app, and lead on and back', async ({ page }) => {
  await choose(page, 'a text');
  const content = getContent(page);
  await content.getByRole('link', { name: 'To the last line' }).click();
  await expect(content.getByText('The last line', { exact: true })).toBeInViewport();

  const opened = page.context().waitForEvent('page');
  await content.getByRole('link', { name: 'a new window' }).click();
  const window = await opened;
  await expect(window).toHaveURL(/acme.*page=2$/);
  expect(await window.evaluate(() => opener)).toBeNull();
  await window.close();

  follow(content.getByRole('link', { name: 'a page of the company' }));
  await expect(content.getByRole('heading')).toHaveText('Page 1');
  await press(page, 'Back');
  await expect(content.getByRole('heading')).toHaveText('First aid');
});

test('without scripts the links of a text still scroll, and the others open outside', async ({ page, context }) => {
  await choose(page, 'a text without scripts');
  const content = getContent(page);
  await content.getByRole('link', { name: 'To the last line' }).click();
  await expect(content.getByText('The last line', { exact: true })).toBeInViewport();

  const opened = context.waitForEvent('page');
  await content.getByRole('link', { name: 'a page of the company' }).click();
  await expect(await opened).toHaveURL(/acme.*headers$/);
  await expect(content.getByRole('heading')).toHaveText('First aid');
});

test('a text finds nothing of the app, and the page that it leads to keeps its own storage', async ({ page }) => {
  await choose(page, 'a text that leads elsewhere');
  await expect(getHeard(page)).toContainText('the launcher: SecurityError');
  await expect(getContent(page).getByRole('heading')).toHaveText('Page 1');
  expect(
    await getContent(page)
      .locator('body')
      .evaluate(() => `${origin} ${localStorage.length}`),
  ).toMatch(/127.* \d$/);
});

test.describe('without a network', () => {
  test.use({ serviceWorkers: 'block' });

  test('a page that cannot be loaded says so, and is there at the next try', async ({ page, context }) => {
    const heading = getContent(page).getByRole('heading');
    const error = page.getByText('Something went wrong, please try again later (Error Domain: ');
    await expect(heading).toBeVisible();
    await context.setOffline(true);
    await press(page, 'Reload');
    await expect(error).toBeVisible();
    await context.setOffline(false);
    await press(page, 'Reload');
    await expect(heading).toBeVisible();
    await expect(error).toBeHidden();
  });
});
