import type { Locator, Page } from '@playwright/test';
import { lessonOf, offlinePackage } from './cranes';
import { waitUntilKept } from './cutNetwork';
import { downloadButton } from './downloadButton';
import { expect, test } from './journey';
import { expectToPlay } from './playing';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const BEFORE_THE_RIDE = ['Map', 'Ride', 'Timetable', 'Ticket', 'Announcement'];
const ON_THE_TRAIN = ['Signals', 'Doors', 'Safety', 'Lost and found'];
const STEPS = [...BEFORE_THE_RIDE, ...ON_THE_TRAIN];

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function openCourse(page: Page): Promise<void> {
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await page.getByRole('button', { name: /^Courses/ }).click();
  await page.getByRole('tab', { name: 'Not started' }).click();
  await press(page, 'Underground');
  await page.getByRole('tab', { name: 'Steps' }).click();
}

/** At the station, where there is a network: on the steps of the course. */
async function arrive(page: Page): Promise<void> {
  await signInAndSkipTours(page);
  await openCourse(page);
}

const stepOf = (page: Page, name: string) =>
  page.getByTestId('training_step_touchable').filter({ has: page.getByText(name, { exact: true }) });

async function expectOnDevice(page: Page, names: string[]): Promise<void> {
  for (const name of names)
    await expect(downloadButton(page, name).locator('path')).toHaveCSS('fill', 'rgb(0, 200, 81)');
}

async function download(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) {
    await downloadButton(page, name).click();
    await expectOnDevice(page, [name]);
  }
}

/** The browser's own copies of the app's files last only as long as it pleases. */
async function loseNetwork(page: Page): Promise<void> {
  await waitUntilKept(page);
  const browser = await page.context().newCDPSession(page);
  await browser.send('Network.clearBrowserCache');
  await browser.detach();
  await page.context().setOffline(true);
}

async function openDownloads(page: Page): Promise<void> {
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await page.getByRole('button', { name: /^Downloads/ }).click();
}

const filesBelow = (page: Page, folder: string) =>
  page.evaluate(async (names) => {
    let place = await navigator.storage.getDirectory();
    for (const name of names) place = await place.getDirectoryHandle(name);
    return Array.fromAsync(place.keys());
  }, folder.split('/'));

const widthsOf = (pictures: Locator) =>
  pictures.evaluateAll((all) => all.map((picture) => (picture as HTMLImageElement).naturalWidth));

test('a course is downloaded at the station, and learned from its first step to its last without a network', async ({
  page,
  platform,
}) => {
  test.setTimeout(180_000);
  await arrive(page);
  await press(page, 'Download all');
  const pressed = Date.now();
  await expect(page.getByText(/^Steps are being downloaded, please wait/)).toBeVisible();
  await expectOnDevice(page, STEPS);
  await expect(page.getByRole('button', { name: 'Download all' })).toHaveAttribute('aria-busy', 'false');
  await expect(page.getByText('The selected steps couldn’t be downloaded')).toBeHidden();
  const steps = (await platform.requests()).filter(({ path }) => path.includes('/getTrainingViewStepDetails/160/'));
  expect(steps.map(({ path }) => path.slice(-1)).join('')).toBe('123456789');
  // Nobody leaves the page before having read that it is better to stay.
  expect(Date.parse(steps[0]?.time ?? '') - pressed).toBeGreaterThan(5500);

  await loseNetwork(page);
  await page.reload();
  await openDownloads(page);
  await expect(page.getByText('1 download', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: /^Underground.*9 steps available offline$/ }).click();
  await page.getByRole('button', { name: /^Map/ }).click();

  const next = (name: string) =>
    test.step(name, async () => {
      await page.getByTestId('step-navigation-next').click();
      await expect(page.getByRole('heading', { name: `Title ${name}` })).toBeVisible();
    });
  const text = page.getByTestId('read_step_screen_html_renderer');
  await expect.poll(() => widthsOf(text.locator('img'))).toEqual([600, 600]);
  await expectToPlay(text.locator('video'));

  await next('Ride');
  const film = page.locator('video');
  await expectToPlay(film);
  await film.evaluate((video: HTMLVideoElement) => video.pause());
  await page.getByRole('button', { name: 'Video settings' }).click();
  await page.getByRole('button', { name: 'Current subtitle: Deactivated' }).click();
  await page.getByRole('radio', { name: 'Français / Québec' }).click();
  await film.evaluate((video: HTMLVideoElement) => {
    video.currentTime = 2;
  });
  await expect(page.getByTestId('video-subtitles-text')).toHaveText('Bienvenue dans la cour.');

  await next('Timetable');
  await expect(page.locator('canvas').first()).toBeVisible();
  await next('Ticket');
  await expect.poll(() => widthsOf(page.getByTestId('picture-zoom').locator('img'))).toEqual([600]);
  await next('Announcement');
  await press(page, 'Play button');
  await expect(page.getByTestId('audio-player-times')).toHaveText(/^00:0[1-9] \/ 00:30$/);

  await next('Signals');
  await press(page, "Let's go!");
  await expect.poll(() => widthsOf(page.locator('img[src*="/quiz-1606-"]'))).toEqual([200, 200, 1200]);
  await press(page, 'Back');

  await next('Doors');
  await expectToPlay(film);
  await next('Safety');
  await expect(lessonOf(offlinePackage(page)).getByRole('heading', { name: 'Begin and end' })).toBeVisible();
  await next('Lost and found');
  await expect.poll(() => widthsOf(text.locator('img'))).toEqual([600]);
  await press(page, 'Finish');
  await expect(page.getByRole('main').getByText('9 steps available offline')).toBeVisible();
});

test('a film that was watched in the tunnel counts behind it', async ({ page }) => {
  await arrive(page);
  await download(page, 'Ride');
  await loseNetwork(page);
  await stepOf(page, 'Ride').click();
  const film = page.locator('video');
  await expect.poll(() => film.evaluate(({ duration }: HTMLVideoElement) => duration)).toBe(20);
  await film.evaluate(async (video: HTMLVideoElement) => {
    video.currentTime = 19;
    await video.play();
  });
  await expect.poll(() => film.evaluate(({ ended }: HTMLVideoElement) => ended)).toBe(true);
  await press(page, 'Back');
  await page.context().setOffline(false);
  await expect(stepOf(page, 'Ride')).toContainText('Completed');
});

test('one step that fails leaves the others on the device', async ({ page, platform }) => {
  await arrive(page);
  const path = '/mw/trainings/Training/getTrainingViewStepDetails/160/1603';
  await platform.addFault({ method: 'GET', path, status: 500 });
  await press(page, 'Download all');
  await expect(page.getByText('The selected steps couldn’t be downloaded, please try again.')).toHaveCount(1);
  await expectOnDevice(
    page,
    STEPS.filter((name) => name !== 'Timetable'),
  );
  await download(page, 'Timetable');
});

test('a step that is downloaded again takes the place of its former copy', async ({ page }) => {
  await arrive(page);
  for (const _ of [1, 2]) {
    await downloadButton(page, 'Ride').click();
    await expect(page.getByText('Step successfully downloaded')).toBeVisible();
    await expect(page.getByText('Step successfully downloaded')).toBeHidden();
  }
  expect(await filesBelow(page, 'videos/step')).toHaveLength(1);
});

test('a picture or film stays as long as one of the downloaded steps shows it', async ({ page, context }) => {
  await arrive(page);
  await download(page, 'Map', 'Doors', 'Lost and found');
  await press(page, 'Back');
  await press(page, 'Back');
  await openDownloads(page);
  await page.getByRole('button', { name: /^Underground/ }).click();
  const remove = async (...names: string[]) => {
    await press(page, 'Edit');
    for (const name of names) await page.getByRole('checkbox', { name, exact: true }).click();
    await press(page, `Delete (${names.length})`);
  };
  await remove('Doors', 'Lost and found');
  await expect(page.getByRole('main').getByText('1 step available offline')).toBeVisible();

  await press(page, 'Cancel');
  await loseNetwork(page);
  await page.getByRole('button', { name: /^Map/ }).click();
  const text = page.getByTestId('read_step_screen_html_renderer');
  await expect.poll(() => widthsOf(text.locator('img'))).toEqual([600, 600]);
  await expectToPlay(text.locator('video'));

  await context.setOffline(false);
  await press(page, 'Back');
  await remove('Map');
  await expect(page.getByText('1 step have been deleted')).toBeVisible();
  expect([await filesBelow(page, 'images/step'), await filesBelow(page, 'videos/step')]).toEqual([[], []]);
});

const textPage = (page: Page) => page.getByTestId('read_step_screen_webview').locator('iframe').contentFrame();

/** Until it is whole, nobody can press anything in it, and a tunnel puts the device's own text in its place. */
async function expectWhole(page: Page, widths: number[]): Promise<void> {
  await expect.poll(() => widthsOf(textPage(page).locator('img'))).toEqual(widths);
  await expect(page.getByRole('progressbar')).toHaveCount(0);
}

async function crossTunnel(page: Page, look: () => Promise<void>): Promise<void> {
  const notice = page.getByText('No internet connection');
  await page.context().setOffline(true);
  await expect(notice).toBeVisible();
  await look();
  await page.context().setOffline(false);
  await expect(notice).toBeHidden();
}

for (const isKept of [true, false]) {
  test(`a text that is ${isKept ? '' : 'not '}on the device keeps its place and its pictures in tunnels`, async ({
    page,
    platform,
  }) => {
    await arrive(page);
    if (isKept) await download(page, 'Map');
    await page.setViewportSize({ width: 390, height: 500 });
    await platform.addFault({ method: 'GET', path: '/pictures/acme/metro-map.png', status: 503 });
    await stepOf(page, 'Map').click();

    const text = textPage(page);
    const widths = () => widthsOf(text.locator('img'));
    await expectWhole(page, [0, 600]);
    const line = text.getByText('What others have found');
    await line.evaluate((element) => element.scrollIntoView());
    const getPlace = async () => (await line.boundingBox())?.y ?? 0;
    const place = await getPlace();
    const expectPlace = async () => expect(Math.abs((await getPlace()) - place)).toBeLessThan(2);

    await crossTunnel(page, async () => {
      if (isKept) await expect.poll(widths).toEqual([600, 600]);
      await expectPlace();
    });
    await expect.poll(widths).toEqual([600, 600]);
    await expectPlace();
    await crossTunnel(page, expectPlace);
    await expectPlace();
    expect(await widths()).toEqual([600, 600]);
  });
}

test('a film of a text that has not come yet plays from the device', async ({ page, platform }) => {
  await arrive(page);
  await download(page, 'Map');
  await platform.addFault({ method: 'GET', path: '/demo/film.mp4', status: 503, times: 9 });
  await stepOf(page, 'Map').click();
  await expectWhole(page, [600, 600]);
  await crossTunnel(page, async () => {
    await textPage(page).locator('video').click();
    await expect(page.getByTestId('video-attachment')).toBeVisible();
    await expect(page).toHaveTitle('Map');
    await expectToPlay(page.getByTestId('video-attachment').locator('video'));
  });
});

test('what a text shows from elsewhere comes behind the tunnel', async ({ page, platform, address }) => {
  await page
    .context()
    .route('http://film.example/', (route) => route.fulfill({ contentType: 'text/html', body: '<h1>Elsewhere</h1>' }));
  // The editor leaves out the protocol of films that are not the company's.
  const film = `${address.replace('http:', '')}/demo/film.mp4`;
  const content = `<video src="${film}"></video><iframe src="http://film.example/"></iframe>`;
  await platform.addFault({ method: 'GET', path: '/mw/step_text/1601', status: 200, body: { content }, times: 9 });
  await arrive(page);
  await download(page, 'Map');
  await loseNetwork(page);
  await stepOf(page, 'Map').click();
  const text = page.getByTestId('read_step_screen_html_renderer');
  await expect(text.getByText('Something went wrong')).toHaveCount(2);
  await page.context().setOffline(false);
  await expect(text.locator('iframe').contentFrame().getByText('Elsewhere')).toBeVisible();
  await expectToPlay(text.locator('video'));
});
