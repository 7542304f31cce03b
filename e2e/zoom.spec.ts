import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

/** Where the picture lies in its frame of 300 × 200, and how large it is. */
const getPlace = (frame: Locator) =>
  frame.evaluate((element) => {
    const outer = element.getBoundingClientRect();
    const { x, y, width, height } = element.querySelector('img')?.getBoundingClientRect() ?? new DOMRect();
    return [x - outer.x, y - outer.y, width, height].map(Math.round);
  });

const FITTED = [0, 0, 300, 200];

/** Puts fingers on the frame, moves each by its way, and lifts them. */
async function touch(page: Page, frame: Locator, fingers: { from: [number, number]; to: [number, number] }[]) {
  const session = await page.context().newCDPSession(page);
  const box = await frame.boundingBox();
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', share?: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints:
        share === undefined
          ? []
          : fingers.map(({ from, to }, id) => ({
              id,
              x: (box?.x ?? 0) + from[0] + (to[0] - from[0]) * share,
              y: (box?.y ?? 0) + from[1] + (to[1] - from[1]) * share,
            })),
    });
  await send('touchStart', 0);
  for (const share of [0, 0.25, 0.5, 0.75, 1]) await send('touchMove', share);
  await send('touchEnd');
}

test('the wheel enlarges what lies under it, the mouse moves it up to its edge, a double click changes back', async ({
  page,
}) => {
  await page.goto('/specimens/zoom');
  const frame = page.getByTestId('free');
  await frame.hover({ position: { x: 0, y: 100 } });
  // On a sharp screen the browser tells the page of half the way when a test turns the wheel.
  await page.mouse.wheel(0, -600);
  const [left, top = 0, width = 0, height = 0] = await getPlace(frame);
  expect(width).toBeGreaterThan(500);
  expect(left).toBe(0);
  // The frame may stand between two pixels.
  expect(Math.abs(top + (height - 200) / 2)).toBeLessThan(2);

  await page.mouse.down();
  await page.mouse.move(300, 600, { steps: 4 });
  await page.mouse.up();
  expect(await getPlace(frame)).toEqual([0, 0, width, height]);

  await frame.dblclick({ position: { x: 10, y: 10 } });
  expect(await getPlace(frame)).toEqual(FITTED);
});

test('two fingers enlarge up to the limit, a press still reaches what lies inside, and a move is no press', async ({
  page,
}) => {
  await page.goto('/specimens/zoom');
  const frame = page.getByTestId('limited');
  await frame.scrollIntoViewIfNeeded();
  await touch(page, frame, [
    { from: [140, 100], to: [100, 100] },
    { from: [160, 100], to: [200, 100] },
  ]);
  const [left = 0, top = 0, ...size] = await getPlace(frame);
  expect(size).toEqual([900, 600]);
  await frame.getByRole('button').tap();
  await expect(page.getByText('Presses: 1')).toBeVisible();

  await touch(page, frame, [{ from: [100, 100], to: [160, 70] }]);
  const [nextLeft, nextTop] = await getPlace(frame);
  expect(nextLeft).toBeGreaterThan(left + 40);
  expect(nextTop).toBeLessThan(top - 20);
  await expect(page.getByText('Presses: 1')).toBeVisible();
});

test('one finger scrolls the page as long as nothing is enlarged', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 400 });
  await page.goto('/specimens/zoom');
  const frame = page.getByTestId('free');
  const before = await frame.boundingBox();
  await touch(page, frame, [{ from: [150, 150], to: [150, 20] }]);
  await expect.poll(async () => (await frame.boundingBox())?.y).toBeLessThan((before?.y ?? 0) - 50);
  expect(await getPlace(frame)).toEqual(FITTED);
});
