import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

test.use({ viewport: { width: 390, height: 844 } });

async function open(page: Page, text: string): Promise<Locator> {
  await page.goto('/specimens/richText');
  return page.getByTestId(text);
}

async function getBox(element: Locator) {
  const { x = 0, y = 0, width = 0, height = 0 } = (await element.boundingBox()) ?? {};
  return { x, y, width, height, end: x + width, bottom: y + height };
}

test('a text shows all that the editor can put into it', async ({ page }) => {
  const text = await open(page, 'description');
  for (const bold of [text.getByRole('heading').getByText('What you learn'), text.getByText('at once')]) {
    await expect(bold).toHaveCSS('font-family', /^archivo-font-bold, /);
    await expect(bold).toHaveCSS('font-weight', '400');
  }
  const cells = await Promise.all(['Call', '112'].map((cell) => getBox(text.getByText(cell))));
  expect(cells[0]?.y).toBe(cells[1]?.y);

  const picture = text.getByRole('img', { name: 'A first-aid kit' });
  await expect.poll(async () => (await getBox(picture)).width).toBe(300);
  expect((await getBox(text.getByText('One hangs on every floor'))).y).toBeGreaterThan((await getBox(picture)).bottom);

  await text.getByTestId('video-play-button').click();
  const film = text.locator('video');
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0);
});

test('a link and an attached file open outside, and the text stays', async ({ page }) => {
  const text = await open(page, 'description');
  for (const [name, address] of [
    ['the page of the safety team', /\/demo\/page$/],
    ['Emergency numbers.pdf', /\/demo\/headers$/],
  ] as const) {
    const opened = page.waitForEvent('popup');
    await text.getByRole('link', { name }).click();
    await expect(await opened).toHaveURL(address);
    await expect(page).toHaveURL(/richText$/);
  }
  await expect(text.getByTestId('html-attached-file')).toHaveCSS('border-width', '1px');
});

test('tags and classes look as the editor means them', async ({ page }) => {
  const tags = await open(page, 'tags');
  await expect(tags.getByRole('heading')).toHaveCount(6);
  for (const left of ['A hidden list', 'A title', 'An emoticon']) await expect(tags.getByText(left)).toBeHidden();
  expect((await getBox(tags.getByText('first line'))).height).toBeGreaterThan(25);

  // Pictures that come late move what stands below them.
  await expect(async () => {
    const line = await getBox(tags.getByText('O.', { exact: true }));
    const power = await getBox(tags.getByTestId('sup').filter({ hasText: '2' }));
    expect(power.bottom).toBeLessThan(line.bottom - 4);
    expect(power.bottom).toBeGreaterThan(line.y);
  }).toPass();

  const classes = page.getByTestId('classes');
  await expect(classes.getByText('CAFÉ IN CAPITALS')).toBeVisible();
  expect(await getBox(classes.getByRole('img', { name: 'Centred' }))).toMatchObject({ x: 155, width: 80, height: 60 });
  expect((await getBox(classes.getByRole('img', { name: 'Without a height' }))).height).toBe(100);
});

test("a frame with a page of the app's own origin has none of its rights", async ({ page }) => {
  const frames = (await open(page, 'tags')).locator('iframe');
  await expect(frames).toHaveCount(1);
  await expect(frames).not.toHaveAttribute('sandbox', /allow-same-origin/);
  await expect(frames.contentFrame().getByRole('heading')).toHaveText('Demo page');
});

test('the owner of a text hears of its links and handles them', async ({ page }) => {
  await open(page, 'tags');
  const heard = page.getByRole('status').first();
  const read = 'read https://acme.example/course/7\nread https://acme.example/plan.pdf';
  await expect(heard).toHaveText(read);

  const link = page.getByRole('link', { name: 'Fire safety' });
  await link.click();
  await link.press('Enter');
  await page.getByRole('link', { name: 'Plan.pdf' }).click();
  const [course, file] = ['pressed https://acme.example/course/7', 'pressed https://acme.example/plan.pdf'];
  await expect(heard).toHaveText([read, course, course, file].join('\n'));
});

test('a text cannot cover what stands around it', async ({ page }) => {
  await open(page, 'tags');
  await expect(page.getByText('Covering')).toBeAttached();
  const button = page.getByRole('button', { name: 'Pressed 0' });
  await button.click();
  await expect(page.getByRole('button', { name: 'Pressed 1' })).toBeVisible();
});

test('a text that its owner says is not said twice', async ({ page }) => {
  await open(page, 'tags');
  const question = page.getByRole('group', { name: 'A question' });
  await expect(question.getByText('or second?')).toBeVisible();
  expect(await question.ariaSnapshot()).toBe('- group "A question"');
});

test('a marked part of a sentence can be pressed, also by the keyboard', async ({ page }) => {
  await open(page, 'tags');
  await page.getByRole('link', { name: 'terms' }).press('Enter');
  await expect(page.getByText('Pressed: terms')).toBeVisible();
  await expect(page).toHaveURL(/richText$/);
});

test('in Arabic lists have their marks on the right', async ({ page }) => {
  await open(page, 'description');
  await switchToArabic(page);
  const items = page.getByTestId('description').getByTestId('marked-list-item');
  for (const name of ['Burns', 'small']) {
    const item = await getBox(items.filter({ hasText: name }).last());
    const text = await getBox(items.getByText(name));
    expect(item.end - text.end).toBe(30);
  }
});
