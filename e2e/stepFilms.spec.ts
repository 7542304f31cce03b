import type { Locator, Page } from '@playwright/test';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';
import { setVisibility } from './setVisibility';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const openStep = (page: Page, step: string) =>
  page.getByTestId('training_step_touchable').filter({ hasText: step }).click();

async function signInToCourse(page: Page): Promise<void> {
  await signInAndSkipTours(page);
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await page.getByText('Courses', { exact: true }).click();
  await page.getByRole('tab', { name: 'Not started' }).click();
  await page.getByRole('button', { name: 'Lift trucks', exact: true }).click();
  await page.getByRole('tab', { name: 'Steps' }).click();
}

/** By a link, which ends what the page has shown before. */
const openAnew = (page: Page) => page.goto('/training/view/180/step/1801');

const film = (page: Page) => page.locator('video');
const position = (page: Page) => page.getByTestId('video-player-position');
const play = (page: Page) => page.getByTestId('video-player-bar-play');
const read = (video: Locator) =>
  video.evaluate(({ currentTime, paused, playbackRate, preservesPitch }: HTMLVideoElement) => ({
    time: currentTime,
    isPaused: paused,
    playbackRate,
    preservesPitch,
  }));
const getTime = async (page: Page) => (await read(film(page))).time;

const expectPosition = (page: Page, time: number) =>
  expect.poll(async () => Math.abs((await getTime(page)) - time)).toBeLessThan(0.1);

/** A button of a film that plays: it goes after some seconds, and comes back at a tap. */
async function press(page: Page, name: string): Promise<void> {
  const controls = page.getByTestId('video-player-controls');
  await expect(async () => {
    const opacity = await controls.evaluate((layer) => getComputedStyle(layer).opacity);
    if (opacity === '0') await page.getByTestId('video-player-picture').click({ position: { x: 195, y: 100 } });
    // As long as they come, a press only shows them.
    await expect(controls).toHaveCSS('opacity', '1', { timeout: 1000 });
    await page.getByRole('button', { name }).click({ timeout: 1000 });
  }).toPass();
}

async function pause(page: Page): Promise<void> {
  // On its way to another place it stands for a moment, and the same press would start it.
  await expect.poll(async () => (await read(film(page))).isPaused).toBe(false);
  await press(page, 'Pause button');
  await expect(page.getByRole('button', { name: 'Play button' })).toBeVisible();
}

const FILMS = { company: 'acme', section: 'mytrainings' };

const tapTwice = (page: Page, side: 'left' | 'right') => page.getByTestId(`video-player-${side}-edge`).dblclick();

/** To a share of a film that stands still, which then plays. */
async function slideTo(page: Page, share: number): Promise<void> {
  await expect(page.getByTestId('video-player-duration')).not.toHaveText('00:00');
  const { x, y, width, height } = (await page.getByTestId('video-player-slider').boundingBox()) ?? {
    x: 0,
    y: 0,
    width: 0,
    height: 0,
  };
  await page.mouse.move(x, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + share * width, y + height / 2, { steps: 4 });
  await page.mouse.up();
}

test('a film goes on where the learner has stopped, and from the start after its end', async ({ page, platform }) => {
  await signInToCourse(page);
  // To the platform the step is not started yet when the learner returns.
  await platform.addFault({ method: 'POST', path: '/mw/userstepstates/UniqueUSS/1801', delay: 10_000 });
  await openStep(page, 'Tour');
  await expect(page.getByTestId('video-player-duration')).toHaveText('02:00');
  await expect(film(page)).toHaveAttribute('poster', /^data:image\/jpeg/);
  await slideTo(page, 0.6);
  await pause(page);
  const left = await getTime(page);
  expect(Math.abs(left - 72)).toBeLessThan(4);

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await openStep(page, 'Tour');
  await expectPosition(page, left - 5);

  await slideTo(page, 0.6);
  await pause(page);
  const reloaded = await getTime(page);
  await openAnew(page);
  await openStep(page, 'Tour');
  await expectPosition(page, reloaded - 5);

  await slideTo(page, 1);
  await expect(page.getByTestId('video-player-back')).toBeHidden();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await openStep(page, 'Tour');
  await expect(page.getByTestId('video-player-duration')).toHaveText('02:00');
  await expect(position(page)).toHaveText('00:00');
});

test('a film has subtitles and speeds, and remembers the language', async ({ page }) => {
  await signInToCourse(page);
  await openStep(page, 'Tour');
  const choose = async (setting: string, choice: string) => {
    await page.getByRole('button', { name: 'Video settings' }).click();
    await page.getByRole('button', { name: setting }).click();
    await page.getByRole('radio', { name: choice }).click();
    await expect(page.getByRole('radio', { name: choice })).toBeHidden();
  };
  const seek = (time: number) =>
    film(page).evaluate((video: HTMLVideoElement, seconds) => {
      video.currentTime = seconds;
    }, time);
  const subtitle = page.getByTestId('video-subtitles-text');

  await expect(page.getByTestId('video-player-duration')).toHaveText('02:00');
  await choose('Current subtitle: Deactivated', 'English');
  await seek(2);
  await expect(subtitle).toHaveText('Welcome to the yard.\nLook both ways.');
  await seek(8);
  await expect(subtitle).toBeHidden();
  await choose('Current video speed rate: Normal', 'x 1.5');
  expect(await read(film(page))).toMatchObject({ playbackRate: 1.5, preservesPitch: true });

  await choose('Current subtitle: English', 'Français');
  await seek(2);
  await expect(subtitle).toHaveText('Bienvenue dans la cour.');
  await openAnew(page);
  await openStep(page, 'Tour');
  await expect(page.getByTestId('video-player-duration')).toHaveText('02:00');
  await seek(2);
  await expect(subtitle).toHaveText('Bienvenue dans la cour.');
});

test('a film that waits for the rest of its file says so, and goes on with it', async ({ page }) => {
  const sendRest = await holdCalls(page, /film-[1-3]\.m4s$/);
  await signInToCourse(page);
  await openStep(page, 'Tour');
  await play(page).click();
  const controls = page.getByTestId('video-player-controls');
  await expect(controls).toHaveCSS('opacity', '0');
  await expect(controls).toHaveCSS('opacity', '1');
  await expect(controls.getByRole('progressbar')).toBeVisible();
  const stopped = await getTime(page);
  sendRest();
  await expect.poll(() => getTime(page)).toBeGreaterThan(stopped + 1);
  await expect(controls).toHaveCSS('opacity', '0');
});

test('double taps go on and back', async ({ page }) => {
  await signInToCourse(page);
  await openStep(page, 'Tour');
  await expect(page.getByTestId('video-player-duration')).toHaveText('02:00');
  await page.getByTestId('video-player-forward').click();
  await page.getByTestId('video-player-forward').click();
  await expect(position(page)).toHaveText('00:20');
  await tapTwice(page, 'right');
  await expect(position(page)).toHaveText('00:30');
  await tapTwice(page, 'left');
  await expect(position(page)).toHaveText('00:20');
});

test('where nobody may jump ahead, the film only goes back', async ({ page, platform }) => {
  await platform.changeSetting({ ...FILMS, key: 'forward', value: true });
  await signInToCourse(page);
  await openStep(page, 'Tour');
  await expect(page.getByTestId('video-player-duration')).toHaveText('02:00');
  await play(page).click();
  await expect.poll(() => getTime(page)).toBeGreaterThan(1);
  await pause(page);
  await slideTo(page, 0.5);
  await tapTwice(page, 'right');
  expect(await getTime(page)).toBeLessThan(20);
  await expect(page.getByTestId('video-player-forward')).toBeHidden();
  await tapTwice(page, 'left');
  await expect(position(page)).toHaveText('00:00');

  await page.getByRole('button', { name: 'Video settings' }).click();
  await page.getByRole('button', { name: 'Current video speed rate: Normal' }).click();
  await expect(page.getByRole('radio')).toHaveText(['x 0.75', 'Normal']);
});

test('a film fills the screen without a break, and Back leads out of that first', async ({ page }) => {
  await signInToCourse(page);
  await openStep(page, 'Tour');
  await play(page).click();
  await expect.poll(() => getTime(page)).toBeGreaterThan(1);
  const element = await film(page).elementHandle();
  await press(page, 'Activate full screen');
  await expect(page.getByTestId('step-navigation')).toBeHidden();
  await expect(page.getByTestId('step-options-button')).toBeHidden();
  const isWhole = () => page.evaluate(() => document.fullscreenElement === document.documentElement);
  await expect.poll(isWhole).toBe(true);
  expect(await film(page).evaluate((video, former) => video === former, element)).toBe(true);
  expect(await read(film(page))).toMatchObject({ isPaused: false });

  await page.goBack();
  await expect(page.getByTestId('step-navigation')).toBeVisible();
  await expect.poll(isWhole).toBe(false);
  expect(await film(page).evaluate((video, former) => video === former, element)).toBe(true);

  // As the browser's own keys do it.
  await press(page, 'Activate full screen');
  await expect.poll(isWhole).toBe(true);
  await page.evaluate(() => document.exitFullscreen());
  await expect(page.getByTestId('step-navigation')).toBeVisible();

  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(async () => (await film(page).boundingBox())?.width).toBe(844);
});

test('the time of a step runs as its film does', async ({ page, platform }) => {
  await signInToCourse(page);
  await openStep(page, 'Load');
  const clock = page.getByTestId('step-navigation-timer');
  await expect(clock).toContainText('00:10');
  await play(page).click();
  await expect(clock).toContainText(/00:0[2-8]/);
  await pause(page);
  const timeLeft = await clock.textContent();
  await page.waitForTimeout(1500);
  await expect(clock).toHaveText(timeLeft ?? '');
  await play(page).click();
  await expect(clock).toBeHidden();
  const isDone = async () =>
    (await platform.requests()).some(
      ({ method, path, body }) =>
        method === 'PUT' && path.startsWith('/mw/userstepstates/') && JSON.stringify(body).includes('success'),
    );
  await expect.poll(isDone).toBe(true);
});

test('where films count at their end, a step is done only then', async ({ page, platform }) => {
  await platform.changeSetting({ ...FILMS, key: 'validated', value: true });
  await signInToCourse(page);
  const step = page.getByTestId('training_step_touchable').filter({ hasText: 'Tour' });
  await openStep(page, 'Tour');
  await play(page).click();
  await expect.poll(() => getTime(page)).toBeGreaterThan(1);
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(step).toBeVisible();
  await expect(step).not.toContainText('Completed');

  await openStep(page, 'Tour');
  await expect(page.getByTestId('video-player-duration')).toHaveText('02:00');
  await slideTo(page, 1);
  const findActivities = async () =>
    (await platform.requests())
      .filter(({ path }) => path === '/mw/stepdatas/addStepData/1801')
      .map(({ body }) => JSON.stringify(body));
  await expect.poll(findActivities).toContainEqual(expect.stringContaining('complete'));
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(step).toContainText('Completed');
});

test('a film of which the browser plays the sound alone, or nothing, says so, and no other try is offered', async ({
  page,
}) => {
  await signInToCourse(page);
  for (const film of [{ path: 'e2e/files/foreign.mp4' }, { body: 'RIFF', contentType: 'video/x-msvideo' }]) {
    await page.route('**/film.mp4', (route) => route.fulfill(film));
    await openStep(page, 'On the screen');
    await expect(page.getByText('This type of file is not supported yet… (mp4)')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Retry' })).toBeHidden();
    await page.getByRole('button', { name: 'Back', exact: true }).click();
  }
});

test('recorded talks, screencasts and films of other sites play, one after the other', async ({ page }) => {
  await signInToCourse(page);
  await openStep(page, 'Elsewhere');
  const framed = page.frameLocator('iframe').locator('video');
  await framed.evaluate((video: HTMLVideoElement) => video.play());
  for (const [state, isPaused] of [
    ['hidden', true],
    ['visible', false],
  ] as const) {
    await setVisibility(page, state);
    await expect.poll(async () => (await read(framed)).isPaused).toBe(isPaused);
  }
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  for (const step of ['Yard', 'On the screen']) {
    await openStep(page, step);
    await expect(page.getByTestId('video-player-duration')).toHaveText('00:20');
    await play(page).click();
    await expect.poll(() => getTime(page)).toBeGreaterThan(0.5);
    await page.getByRole('button', { name: 'Back', exact: true }).click();
  }
});
