import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

const PHONE = { width: 390, height: 844 };
const TURNED_PHONE = { width: 844, height: 390 };
const TABLET = { width: 768, height: 1024 };
const TURNED_TABLET = { width: 1024, height: 768 };

test.use({ viewport: PHONE });

async function getBox(locator: Locator) {
  const box = await locator.boundingBox();
  if (!box) throw new Error(`${locator} is not in the page`);
  return box;
}

/** In a card's list, from one edge of the screen to the other. */
const getCards = (page: Page, cardType: string) =>
  Promise.all([1, 2, 3, 4, 5].map((id) => getBox(page.getByTestId(`${cardType}-${id}`))));

test('a card is pressed anywhere but at its heart, a locked one nowhere', async ({ page }) => {
  await page.goto('/specimens/cards');
  const pressed = page.getByRole('status').filter({ hasText: 'Pressed' });
  const card = page.getByTestId('untouched');

  // On the picture, and where nothing is.
  await card.click({ position: { x: 30, y: 30 } });
  await card.click();
  await card.click({ delay: 700 });
  await card.getByRole('button', { name: 'Untouched' }).press('Enter');
  const presses = 'Pressed: untouched; untouched; untouched, long; untouched';
  await expect(pressed).toHaveText(presses);

  const locked = page.getByTestId('locked');
  await expect(locked).toHaveCSS('opacity', '0.6');
  await expect(page.getByTestId('locked-sequential').locator('svg')).toBeVisible();
  await locked.click({ force: true });
  await locked.click({ force: true, delay: 700 });

  const heart = await getBox(page.getByTestId('favorite-favorite'));
  await page.mouse.click(heart.x - 14, heart.y + 8);
  await expect(pressed).toHaveText(`${presses}; favorite`);
  await page.mouse.click(heart.x - 8, heart.y + 8);
  await expect(pressed).toHaveText(`${presses}; favorite`);
});

test('cards of a list are equally wide, those of an incomplete row too', async ({ page }) => {
  await page.setViewportSize(TURNED_PHONE);
  await page.goto('/specimens/cards');
  const inTwoColumns = await getCards(page, 'card-training-catalog-landscape');
  expect(inTwoColumns.map(({ width }) => width)).toEqual([418, 418, 418, 418, 418]);

  await page.setViewportSize(TURNED_TABLET);
  await page.reload();
  const inThreeColumns = await getCards(page, 'card-training-catalog-tablet');
  expect(new Set(inThreeColumns.map(({ width }) => Math.round(width)))).toEqual(new Set([339]));
  // Beside each other, however long their titles are.
  expect(new Set(inThreeColumns.slice(0, 3).map(({ y, height }) => y + height)).size).toBe(1);
});

test('the pictures of cards stand where reading ends, in Arabic mirrored', async ({ page }) => {
  await page.goto('/specimens/cards');
  await switchToArabic(page);
  const card = page.getByTestId('CardImage');
  const picture = card.locator('img');
  expect((await getBox(picture)).x).toBeCloseTo((await getBox(card)).x + 1, 0);
  const transforms = await picture.evaluate((image) => {
    const elements = [...document.querySelectorAll('div')].filter((element) => element.contains(image));
    return elements.map((element) => getComputedStyle(element).transform);
  });
  expect(transforms).toContain('matrix(-1, 0, 0, 1, 0, 0)');
});

test('a heart takes its course out of the favourites, on a locked card too', async ({ page, platform }) => {
  // That page signs in.
  await page.goto('/specimens/lists');
  await expect(page.getByText('40 courses')).toBeVisible();

  await page.goto('/');
  await page.getByRole('radiogroup', { name: 'CardTraining' }).getByRole('radio').click();
  await page.getByRole('tab', { name: 'Knobs' }).click();
  await page.getByRole('switch', { name: 'Disabled' }).click();
  const card = page.getByRole('main');
  await expect(card.getByText('Recommended')).toBeVisible();
  await expect(card.getByText('30%')).toBeHidden();

  const heart = card.getByRole('button', { name: 'Remove from favourites' });
  await heart.click();
  const deletions = async () =>
    (await platform.requests()).filter(({ method }) => method === 'DELETE').map(({ path }) => path);
  await expect.poll(deletions).toEqual(['/api-mobile/catalog/remove-favorite-training/789']);

  await page.getByRole('radio', { name: 'CARD_TRAINING_DASHBOARD', exact: true }).click();
  await expect(card.getByText('30%')).toBeVisible();
  await expect(card.getByText('50%')).toBeVisible();
  await expect(heart).toBeHidden();
});

for (const { screen, fontSize } of [
  { screen: PHONE, fontSize: '20px' },
  { screen: TABLET, fontSize: '28px' },
]) {
  test(`a page's title measures ${fontSize} on a screen of ${screen.width} points`, async ({ page }) => {
    await page.setViewportSize(screen);
    await page.goto('/specimens/headings');
    await expect(page.getByTestId('quiz-title')).toHaveCSS('font-size', fontSize);
  });
}
