import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

test.use({ viewport: { width: 360, height: 740 } });

test.beforeEach(({ page }) => page.goto('/specimens/slides'));

async function open(page: Page) {
  await page.getByRole('button', { name: 'Open' }).click();
  const pager = page.getByRole('dialog', { name: 'Introduction' });
  const indicator = pager.getByTestId('sliding_dot_indicator');
  return {
    pager,
    next: pager.getByTestId('sliding_page_button_next'),
    done: pager.getByTestId('sliding_page_button_done'),
    skip: pager.getByTestId('sliding_page_button_skip'),
    getIndicatorPlace: async () => (await indicator.boundingBox())?.x ?? Number.NaN,
  };
}

test('three presses lead to the last slide, whose button ends the introduction', async ({ page }) => {
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));

  const { pager, next, done, skip, getIndicatorPlace } = await open(page);
  const pictures = pager.locator('svg[viewBox^="0 0 333 "]');
  await expect(pictures).toHaveCount(4);
  for (const picture of await pictures.all()) {
    expect(await picture.boundingBox()).toMatchObject({ width: 317, height: 269 });
  }

  const start = await getIndicatorPlace();
  await expect(next).toHaveText('NEXT');
  await next.click();
  await expect.poll(getIndicatorPlace).toBe(start + 16);
  await next.click();
  await next.click();
  await expect.poll(getIndicatorPlace).toBe(start + 48);

  await expect(skip).toBeHidden();
  await expect(done).toHaveText("LET'S GO");
  await done.click();
  await expect(page.getByTestId('finishes')).toHaveText('Finished: 1');
  expect(errors).toEqual([]);
});

test('whoever knows it already skips the slides', async ({ page }) => {
  const { skip } = await open(page);
  await expect(skip).toHaveText('SKIP');
  await skip.click();
  await expect(page.getByTestId('finishes')).toHaveText('Finished: 1');
});

test('Arabic goes on to the left', async ({ page }) => {
  await switchToArabic(page);
  const { next, getIndicatorPlace } = await open(page);
  const start = await getIndicatorPlace();
  await next.click();
  await expect.poll(getIndicatorPlace).toBe(start - 16);
});

test('a phone that is turned stays on its slide, and the picture leaves room for the rest', async ({ page }) => {
  const { pager, next, done } = await open(page);
  for (let press = 1; press <= 3; press += 1) await next.click();
  const title = pager.getByText('Bite-size content');
  await expect(title).toBeInViewport({ ratio: 1 });

  await page.setViewportSize({ width: 740, height: 360 });
  const text = pager.getByText(/^A few minutes are enough/);
  for (const part of [title, text, done]) await expect(part).toBeInViewport({ ratio: 1 });
});

/** The colour that the page shows at a place of the picture. */
async function readColor(picture: Locator, x: number, y: number) {
  const screenshot = (await picture.screenshot({ scale: 'css' })).toString('base64');
  return picture.evaluate(
    async (_, place) => {
      const image = new Image();
      image.src = `data:image/png;base64,${place.screenshot}`;
      await image.decode();
      const context = new OffscreenCanvas(image.width, image.height).getContext('2d');
      context?.drawImage(image, 0, 0);
      return [...(context?.getImageData(place.x, place.y, 1, 1).data ?? [])];
    },
    { screenshot, x, y },
  );
}

const RED = [255, 0, 0];

/** Of the pictures at their own size, on a red ground. The faint one is white, on black. */
const COLORS = [
  { picture: 0, x: 165, y: 107, color: [251, 145, 163] },
  { picture: 1, x: 165, y: 200, color: [204, 227, 255] },
  { picture: 2, x: 255, y: 130, color: [255, 227, 128] },
  { picture: 2, x: 292, y: 134, color: [243, 209, 88] },
  { picture: 3, x: 250, y: 160, color: [204, 227, 255] },
  { picture: 3, x: 290, y: 179, color: [221, 230, 255] },
  { picture: 3, x: 200, y: 60, color: RED },
  { picture: 3, x: 6, y: 270, color: RED },
  { picture: 3, x: 332, y: 20, color: RED },
  { picture: 'faint', x: 155, y: 155, color: [26, 26, 26] },
  { picture: 'faint', x: 30, y: 155, color: [5, 5, 5] },
];

test.describe('the pictures', () => {
  test.use({ viewport: { width: 390, height: 844 } });

  test('are painted where they should be, and nowhere else', async ({ page }) => {
    for (const { picture, x, y, color } of COLORS) {
      const seen = await readColor(page.getByTestId(`picture-${picture}`), x, y);
      const distance = Math.max(...color.map((part, index) => Math.abs(part - (seen[index] ?? Number.NaN))));
      expect(distance, `picture ${picture} at ${x}, ${y}: ${seen}`).toBeLessThanOrEqual(3);
    }
  });
});
