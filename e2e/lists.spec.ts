import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

const LIST = '/api-mobile/catalog/trainings';
const SORT = 'sort=creationDate&order=desc';
const FAR_ENOUGH = 120;

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

test.beforeEach(async ({ page }) => {
  await page.goto('/specimens/lists');
  await expect(page.getByTestId('course-1')).toBeVisible();
});

/** To the end of what is there. */
async function scrollDown(page: Page): Promise<void> {
  await page.getByTestId('catalogue').hover();
  await page.mouse.wheel(0, 10_000);
}

/** Where a press would open the first course. */
async function findFirstCard(page: Page) {
  const { x = 0, y = 0, width = 0, height = 0 } = (await page.getByTestId('course-1').boundingBox()) ?? {};
  return { x: x + width / 2, y: y + height / 2 };
}

test('pages come one after the other as the user scrolls, and none before', async ({ page, platform }) => {
  const asked = async () => (await platform.requests()).map(({ path }) => path).filter((path) => path.startsWith(LIST));
  await expect(page.getByText('40 courses')).toBeVisible();
  expect(await asked()).toEqual([`${LIST}?page=1&limit=15`]);

  for (const last of [15, 30, 40]) {
    await scrollDown(page);
    await expect(page.getByTestId(`course-${last}`)).toBeInViewport();
  }
  await expect(page.getByText('End of results')).toBeInViewport();
  expect((await asked()).slice(1)).toEqual([2, 3].map((number) => `${LIST}?page=${number}&${SORT}&limit=15`));

  await page.getByTestId('catalogue').evaluate((list) => list.scrollTo(0, 0));
  await page.getByTestId('search').pressSequentially('safety');
  await expect(page.getByText('The results of your search for "safety"')).toBeVisible();
  await expect(page.getByText('3 results')).toBeVisible();
  await expect(page.getByTestId(/^course-\d+$/)).toHaveCount(3);
  await expect(page.getByTestId('search')).toBeFocused();
  expect((await asked()).slice(3)).toEqual([`${LIST}?page=1&search=safety&${SORT}&limit=15`]);
});

for (const [language, forward] of [
  ['English', 1],
  ['العربية', -1],
] as const) {
  test(`keyboard and screen reader go from row to row, wherever a list was scrolled: ${language}`, async ({ page }) => {
    await page.getByText(language).first().click();
    for (const [name, x, y] of [
      ['many-cards', 0, 1],
      ['strip', forward, 0],
    ] as const) {
      const list = page.getByTestId(name);
      const cards = list.getByText(/^Course \d+$/);
      // A list may still be changing its rows.
      await expect(() => cards.first().scrollIntoViewIfNeeded()).toPass();
      await list.hover();
      for (const way of [900, 900, -600]) {
        const former = await cards.allTextContents();
        await page.mouse.wheel(way * x, way * y);
        await expect.poll(() => cards.allTextContents()).not.toEqual(former);
      }

      const numbers = async () => (await cards.allTextContents()).map((title) => Number(title.replace('Course ', '')));
      // The wheel turns on for a while.
      await expect(async () => {
        const order = await numbers();
        await page.waitForTimeout(200);
        expect(await numbers()).toEqual(order);
        expect(order).toEqual(order.toSorted((a, b) => a - b));
      }).toPass();
      const [first = 0] = await numbers();
      await list.getByRole('button', { name: `Course ${first}`, exact: true }).focus();
      for (let next = first + 1; next < first + 8; next += 1) {
        const card = list.getByRole('button', { name: `Course ${next}`, exact: true });
        await expect(card).toBeAttached();
        await page.keyboard.press('Tab');
        await expect(card).toBeFocused();
      }
    }
  });
}

test('a page that failed can be asked for again', async ({ page, platform }) => {
  await platform.addFault({ method: 'GET', path: LIST, status: 500, delay: 1500 });
  await scrollDown(page);
  // A click scrolls there first. So near the end that asks for the page as well, and the button goes.
  await page.getByText('+ LOAD MORE').dispatchEvent('click');
  await expect(page.getByText('+ LOAD MORE')).toBeHidden();
  await expect(page.getByTestId('course-16')).toBeVisible();
});

test('a list is loaded anew by a pull with finger or mouse, which presses no card', async ({ page, platform }) => {
  const countRequests = async () => (await platform.requests()).filter(({ path }) => path.startsWith(LIST)).length;
  const { x, y } = await findFirstCard(page);
  const devTools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', way?: number) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints: way === undefined ? [] : [{ x, y: y + way }] });

  await touch('touchStart', 0);
  for (let way = 0; way <= FAR_ENOUGH; way += 10) await touch('touchMove', way);
  await touch('touchEnd');
  await expect.poll(countRequests).toBe(2);

  // On a slow device the next press comes before the page has done what the pull has started.
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 20 });
  const second = (await page.getByTestId('course-2').boundingBox()) ?? { y: 0, height: 0 };
  expect(second.height).toBeGreaterThan(FAR_ENOUGH);
  await page.mouse.move(x, second.y + 1);
  await page.mouse.down();
  await page.mouse.move(x, second.y + FAR_ENOUGH, { steps: 10 });
  await page.mouse.up();
  await page.mouse.click(x, y);
  await expect.poll(countRequests).toBe(3);
  await expect(page.getByText('Pressed: Welcome to Acme', { exact: true })).toBeVisible();
});

test('from right to left, lists and scroll views count from where reading starts', async ({ page }) => {
  await switchToArabic(page);
  await page.reload();
  const cards = page.getByTestId('strip');
  // The list comes after the buttons.
  await expect(cards.getByText('Course 1', { exact: true })).toBeVisible();
  await page.getByText('Card 5').click();
  await expect(cards.getByText('Course 5')).toBeInViewport({ ratio: 1 });
  await page.getByRole('button', { name: 'Box 3' }).click();
  await expect(page.getByTestId('offset')).toHaveText('480');
  await expect(page.getByTestId('boxes').getByText('Box 3')).toBeInViewport({ ratio: 1 });
});
