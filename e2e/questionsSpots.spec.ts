import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

async function open(page: Page) {
  await page.getByRole('radio', { name: 'Question 7' }).click();
  const card = page.getByTestId('question-card');
  return { card, picture: card.getByTestId('imagehotspot_question_item') };
}

async function getBox(view: Locator) {
  await view.scrollIntoViewIfNeeded();
  const box = await view.boundingBox();
  if (!box) throw new Error('It is not there.');
  return box;
}

/** The markers as they would be sent. */
async function readMarkers(page: Page): Promise<number[][]> {
  const record = await page.getByTestId('question-record').textContent();
  return JSON.parse(JSON.parse(record ?? '').response);
}

/** How many points the marker's middle lies beside the place on the picture. */
async function getDistance(marker: Locator, picture: Locator, [x = 0, y = 0]: number[]) {
  const [mark, frame] = [await getBox(marker), await getBox(picture)];
  return Math.hypot(
    mark.x + mark.width / 2 - frame.x - x * frame.width,
    mark.y + mark.height / 2 - frame.y - y * frame.height,
  );
}

/** Away from the marker in the middle. */
async function moveBy(page: Page, picture: Locator, way: number) {
  const { x, y, width, height } = await getBox(picture);
  const [startX, startY] = [x + 0.6 * width, y + 0.5 * height];
  await page.mouse.move(startX, startY);
  await page.mouse.down();
  await page.mouse.move(startX + way, startY, { steps: 4 });
  await page.mouse.up();
  await expect.poll(async () => (await picture.boundingBox())?.x).toBeGreaterThan(x);
}

const MIDDLE = [0.5, 0.5];
const MUG = [0.51, 0.61];

for (const language of ['English', 'العربية']) {
  test(`a marker lies where the picture is pressed, also once it is turned or enlarged (${language})`, async ({
    page,
  }) => {
    await page.goto('/specimens/questions');
    if (language !== 'English') await switchToArabic(page);
    await expect(page.locator('html')).toHaveAttribute('dir', language === 'English' ? 'ltr' : 'rtl');
    const { card, picture } = await open(page);
    const markers = card.getByTestId(/^imagehotspot-marker/);

    await picture.tap();
    await expect(card.getByText('1/3')).toBeVisible();
    const { width } = await getBox(picture);
    const [first = []] = await readMarkers(page);
    expect(Math.hypot(...first.map((share) => (share - 0.5) * width))).toBeLessThan(1);
    expect(await getDistance(markers, picture, MIDDLE)).toBeLessThan(1);

    await page.setViewportSize({ width: 844, height: 390 });
    await expect.poll(async () => (await getBox(picture)).width).toBeGreaterThan(width);
    expect(await getDistance(markers, picture, MIDDLE)).toBeLessThan(1);
    await page.setViewportSize({ width: 390, height: 844 });
    await expect.poll(async () => (await getBox(picture)).width).toBe(width);

    // Also over a marker.
    await markers.hover();
    await page.mouse.wheel(0, -400);
    await expect.poll(async () => (await picture.boundingBox())?.width).toBeGreaterThan(1.4 * width);
    // What is only moved is not marked.
    await moveBy(page, picture, 20);
    const enlarged = await getBox(picture);
    await page.mouse.click(enlarged.x + 0.51 * enlarged.width, enlarged.y + 0.61 * enlarged.height);
    await expect(markers).toHaveCount(2);
    await expect.poll(() => getDistance(markers.nth(1), picture, MUG)).toBeLessThan(1);
  });
}

test('two quick presses are two markers, and with the last one the question is answered', async ({ page }) => {
  await page.goto('/specimens/questions');
  const { card, picture } = await open(page);
  const markers = card.getByTestId(/^imagehotspot-marker/);
  const { x, y, width } = await getBox(picture);
  await page.mouse.click(x + 60, y + 30);
  await page.mouse.move(x + 64, y + 62);
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await expect(markers).toHaveCount(2);
  expect((await getBox(picture)).width).toBe(width);

  await page.mouse.click(x + 150, y + 30);
  await expect(page.getByTestId('question-answered')).toHaveText('Answered');
  await page.mouse.click(x + 200, y + 30);
  await markers.first().click();
  await expect(card.getByText('2/3')).toBeVisible();
});

test('without a pointer a marker begins in the middle, and the arrow keys move it', async ({ page }) => {
  await page.goto('/specimens/questions');
  const { picture } = await open(page);
  await picture.press('Enter');
  for (let step = 0; step < 5; step++) await page.keyboard.press('ArrowRight');
  await expect.poll(() => readMarkers(page)).toEqual([[0.6, 0.5]]);
  await page.keyboard.press('Enter');
  await expect.poll(() => readMarkers(page)).toEqual([]);
  await expect(picture).toBeFocused();
});
