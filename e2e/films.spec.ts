import type { Locator, Page } from '@playwright/test';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 }, missingFiles: /\/none\.mp4$/ });

/** The page names each of its films. */
async function open(page: Page, name: string) {
  await page.goto('/specimens/films');
  const box = page.getByRole('group', { name, includeHidden: true });
  return { film: box.locator('video'), button: box.getByRole('button', { name: 'Play button' }) };
}

const read = (film: Locator) =>
  film.evaluate((video: HTMLVideoElement) => ({ time: video.currentTime, isPaused: video.paused }));
const getTime = async (film: Locator) => (await read(film)).time;
const isPaused = async (film: Locator) => (await read(film)).isPaused;

test('a film shows a still picture until a press plays it, and stands still while another screen covers it', async ({
  page,
}) => {
  const { film, button } = await open(page, 'On a press');
  await expect(film).toHaveAttribute('poster', /^data:image\/jpeg/);
  await button.click();
  await expect.poll(() => getTime(film)).toBeGreaterThan(1);
  await expect(button).toBeHidden();

  await page.getByRole('button', { name: 'Another screen' }).click();
  await expect(film).toBeHidden();
  const left = await read(film);
  expect(left.isPaused).toBe(true);
  await page.getByRole('button', { name: 'Back' }).click();
  await expect.poll(() => getTime(film)).toBeGreaterThan(left.time);
  expect(await isPaused(film)).toBe(false);

  await page.getByRole('button', { name: 'Stop all films' }).click();
  expect(await read(film)).toEqual({ time: 0, isPaused: true });
});

test('a film that is loaded after its screen was left waits for a press', async ({ page }) => {
  const sendFilm = await holdCalls(page, '**/film.mp4');

  const { film, button } = await open(page, 'On a press');
  await button.click();
  await page.getByRole('button', { name: 'Another screen' }).click();
  await expect(film).toBeHidden();
  sendFilm();
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.duration)).toBe(20);
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(button).toBeVisible();
  expect(await read(film)).toEqual({ time: 0, isPaused: true });
  await button.click();
  await expect.poll(() => getTime(film)).toBeGreaterThan(0);
});

test('a restricted film begins where it was left, and lets nobody jump ahead', async ({ page }) => {
  const { film } = await open(page, 'Restricted');
  await expect.poll(() => getTime(film)).toBeGreaterThan(5.5);
  expect(await getTime(film)).toBeLessThan(10);

  for (const target of ['To 15 s', 'To 20 s']) {
    await page.getByRole('button', { name: target }).click();
    await expect.poll(() => getTime(film)).toBeLessThan(10);
    await expect.poll(() => isPaused(film)).toBe(false);
  }
  await page.getByRole('button', { name: 'To 2 s' }).click();
  await expect.poll(() => getTime(film)).toBeLessThan(4);
  await expect(page.getByText(/^[23] s, not finished$/)).toBeVisible();
});

/** It plays streams by itself, and knows their size only once they play. */
function pretendSafari(): void {
  Object.defineProperty(navigator, 'vendor', { value: 'Apple Computer, Inc.' });
  const { prototype } = HTMLVideoElement;
  const { get } = Object.getOwnPropertyDescriptor(prototype, 'videoWidth') ?? {};
  const playing = new WeakSet();
  document.addEventListener('playing', ({ target }) => target && playing.add(target), true);
  Object.defineProperty(prototype, 'videoWidth', {
    get() {
      return playing.has(this) ? get?.call(this) : 0;
    },
  });
}

for (const [player, address] of [
  ['Safari', /film\.m3u8$/],
  ['a player of our own', /^blob:/],
] as const) {
  test(`${player} plays a stream`, async ({ page }) => {
    if (player === 'Safari') await page.addInitScript(pretendSafari);
    const { film } = await open(page, 'Stream');
    await expect.poll(() => getTime(film)).toBeGreaterThan(0);
    await expect(page.getByText('00:20')).toBeVisible();
    expect(await film.evaluate((video: HTMLVideoElement) => video.currentSrc)).toMatch(address);
  });
}

test('a film that is missing says so in its place', async ({ page }) => {
  await page.goto('/specimens/films');
  await expect(page.getByText('Something went wrong, please try again later')).toBeVisible();
});

test('where no sound starts by itself, a press plays the film, which then waits at its start', async ({ page }) => {
  // As for people. What a test asks a page counts as a press.
  await page.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype;
    let isPressed = false;
    addEventListener('pointerdown', () => {
      isPressed = true;
    });
    HTMLMediaElement.prototype.play = function () {
      return isPressed || this.muted ? play.call(this) : Promise.reject(new DOMException('', 'NotAllowedError'));
    };
  });
  const { film, button } = await open(page, 'Back to the start');
  const end = film.evaluate(
    (video: HTMLVideoElement) =>
      new Promise<number>((resolve) => {
        // Heard before the app, which then goes back.
        document.addEventListener('ended', () => resolve(video.currentTime), { capture: true, once: true });
      }),
  );
  await button.click();
  expect(await end).toBeGreaterThan(19);
  await expect(button).toBeVisible();
  expect(await read(film)).toEqual({ time: 0, isPaused: true });
});

test('a small film opens on the whole screen, and pauses when that closes', async ({ page }) => {
  const { film } = await open(page, 'Whole screen');
  const isWhole = () => film.evaluate((video) => document.fullscreenElement === video);
  for (const _ of ['first time', 'second time']) {
    await page.getByRole('button', { name: 'Activate full screen' }).click();
    await expect.poll(isWhole).toBe(true);
    await film.evaluate((video: HTMLVideoElement) => video.play());
    await page.evaluate(() => document.exitFullscreen());
    await expect.poll(isWhole).toBe(false);
    await expect.poll(() => isPaused(film)).toBe(true);
  }
});

test('a film leaves a clear band for its close button: above it, and beside it once the phone is turned', async ({
  page,
}) => {
  await page.goto('/specimens/films');
  const button = page.getByRole('button', { name: 'A page of its own' });
  await button.click();
  const film = page.getByTestId('fullscreen-video-page');
  await expect(film.locator('iframe')).toBeVisible();
  expect(await film.boundingBox()).toEqual({ x: 0, y: 52, width: 390, height: 792 });
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(() => film.boundingBox()).toEqual({ x: 52, y: 0, width: 740, height: 390 });

  await page.getByRole('button', { name: 'Close' }).click();
  await expect(button).toBeVisible();
  await expect(film).toHaveCount(0);
});
