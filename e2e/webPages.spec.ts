import type { Page } from '@playwright/test';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 } });

test.beforeEach(async ({ page }) => {
  await page.goto('/specimens');
  await page.goto('/specimens/webPages');
});

const press = (page: Page, text: string) => page.getByRole('button', { name: text, exact: true }).click();

/** A web view of the page, with its owner's controls and what the owner has heard. */
function getViewer(page: Page, name: string) {
  const viewer = page.getByRole('group', { name, exact: true });
  return {
    press: (control: string) => viewer.getByRole('button', { name: control }).click(),
    heard: page.getByTestId(`${name}-heard`),
    content: viewer.frameLocator('iframe'),
    error: viewer.getByText('Something went wrong, please try again later (Error Domain: '),
  };
}

const HEADERS = { 'client-app-id': 'com.palvex.learning', device: 'mobile', referer: 'mobile', 'x-extra': '1' };

test('a page of the platform gets its headers, and loads once however often its owner is drawn', async ({ page }) => {
  const owner = getViewer(page, 'page');
  for (const [name, value] of Object.entries(HEADERS)) {
    await expect(owner.content.getByRole('row', { name: `${name} ${value}`, exact: true })).toBeAttached();
  }
  for (let draw = 1; draw <= 10; draw += 1) await owner.press('Draw again');
  await expect(page.getByText('Draws: 11')).toBeVisible();
  await expect(owner.content.getByText('Loads: 1')).toBeVisible();
});

test('a page and its owner speak, and its links cost no press of Back', async ({ page }) => {
  const owner = getViewer(page, 'page');
  await owner.content.getByRole('link', { name: 'To the end' }).click();
  await expect(owner.content.getByText('The end', { exact: true })).toBeInViewport();
  await owner.content.getByRole('button', { name: 'Say hello' }).click();
  await expect(owner.heard).toContainText('hello');
  await owner.press('Change the title');
  await expect(owner.content.locator('title')).toHaveJSProperty('text', 'Changed by the app');

  const second = owner.content.getByRole('link', { name: 'Second page' });
  await owner.press('Refuse links');
  await second.click();
  await expect(owner.heard).toContainText('refused');
  await expect(owner.content.getByRole('heading')).toHaveText('Page 1');
  await owner.press('Allow links');
  await second.click();
  await expect(owner.content.getByRole('heading')).toHaveText('Page 2');
  await page.goBack();
  await expect(page).toHaveURL(/specimens$/);
});

test('what another site has added to the history goes with its frame, and it gets none of our headers', async ({
  page,
}) => {
  await press(page, 'Close the page');
  await press(page, 'Open the other site');
  const { content, heard } = getViewer(page, 'other site');
  await content.getByRole('link', { name: 'Second page' }).click();
  await expect(content.getByRole('heading')).toHaveText('Page 2');
  await expect(content.getByRole('rowheader', { name: 'user-agent' })).toBeAttached();
  await expect(content.getByRole('rowheader', { name: 'x-extra' })).toHaveCount(0);
  await content.getByRole('button', { name: 'Say hello' }).click();
  await expect(heard).not.toContainText('hello');

  await press(page, 'Close the other site');
  // The steps lie ahead now.
  await expect.poll(() => page.evaluate(() => navigation.canGoForward)).toBe(true);
  await page.goBack();
  await expect(page).toHaveURL(/specimens$/);
});

test('a text from outside finds nothing of the app, and moves nothing without a press', async ({ page, context }) => {
  // Here every look at the page counts as a press.
  await page.addInitScript(() => Object.defineProperty(navigator, 'userActivation', { value: { isActive: false } }));
  await page.reload();
  await press(page, 'Open the curious text');
  const { heard, content } = getViewer(page, 'curious text');
  await expect(heard).toContainText('that is all');
  await expect(heard).toContainText('the session: SecurityError');
  await expect(heard).toContainText('the address of the app: hidden');
  await expect(heard).toContainText('the place of the app: SecurityError');
  await expect(heard).toContainText('storage of its own: 1b=2');
  // It has no other address, whatever it says.
  await expect(heard).toContainText('A false name, about:blank');
  await expect(content.getByRole('heading')).toHaveText('Anything to find?');
  expect(context.pages()).toHaveLength(1);
});

test("a page on the app's own host speaks with it, and does not reach its session", async ({ page }) => {
  const name = "page of the app's own host";
  await press(page, `Open the ${name}`);
  const { content, heard } = getViewer(page, name);
  await content.getByRole('button', { name: 'Say hello' }).click();
  await expect(heard).toContainText('hello');
  const readSession = content.locator('body').evaluate(() => parent.localStorage.length);
  await expect(readSession).rejects.toThrow('Blocked a frame');
});

test('the links of a text scroll, open windows that cannot reach the app, and lead on and back', async ({ page }) => {
  await press(page, 'Open the text');
  const owner = getViewer(page, 'text');
  await owner.content.getByRole('link', { name: 'To the last line' }).click();
  await expect(owner.content.getByText('The last line', { exact: true })).toBeInViewport();

  const opened = page.waitForEvent('popup');
  await owner.content.getByRole('link', { name: 'a new window' }).click();
  const window = await opened;
  await expect(window).toHaveURL(/acme.*page=2$/);
  expect(await window.evaluate(() => opener)).toBeNull();

  await owner.content.getByRole('link', { name: 'a page of the company' }).click();
  await expect(owner.content.getByRole('heading')).toHaveText('Page 1');
  await owner.press('Back');
  await expect(owner.content.getByRole('heading')).toHaveText('First aid');
});

test('without scripts the links of a text open outside', async ({ page, context }) => {
  await press(page, 'Open the text without scripts');
  const { content } = getViewer(page, 'text without scripts');
  const opened = context.waitForEvent('page');
  await content.getByRole('link', { name: 'a page of the company' }).click();
  await expect(await opened).toHaveURL(/acme.*headers$/);
  await expect(content.getByRole('heading')).toHaveText('First aid');
});

test.describe('without a network', () => {
  test.use({ serviceWorkers: 'block' });

  test('a page that cannot be loaded says so, and is there at the next try', async ({ page, context }) => {
    const owner = getViewer(page, 'page');
    await expect(owner.content.getByRole('heading')).toBeVisible();
    await context.setOffline(true);
    await owner.press('Reload');
    await expect(owner.error).toBeVisible();
    await context.setOffline(false);
    await owner.press('Reload');
    await expect(owner.content.getByRole('heading')).toBeVisible();
    await expect(owner.error).toBeHidden();
  });
});
