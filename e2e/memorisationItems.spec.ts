/*
 * Tests how memorisation items are answered, corrected and laid out, on a specimen page in a
 * viewport the size of a phone. Each test loads the page anew and so begins without answers. Most
 * find elements by role and accessible name, which checks at the same time what a screen reader is
 * told. The radio buttons of the page itself switch between answering and correction and between
 * kinds of items.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

test.use({ viewport: { width: 390, height: 844 } });

test.beforeEach(({ page }) => page.goto('/specimens/memorisationItems'));

const getItem = (page: Page) => page.getByRole('group', { name: 'The item' });

/**
 * `String.raw` keeps the backslash; in a plain string `\f` would be a form feed. The source of a
 * formula serves as its accessible name, so it finds the choice, the filled hole and the corrected
 * answer.
 */
const QUARTER = String.raw`\frac{1}{4}`;
const THIRD = String.raw`\frac{1}{3}`;

test('holes are answered by keyboard alone, and the help leaves them as they are', async ({ page }) => {
  const item = getItem(page);
  const score = page.getByTestId('score');
  // The name joins the text around the hole with the prompt to choose. Once a choice is made the
  // name holds the formula instead, so this locator no longer fits and the button is looked up
  // anew below.
  const list = item.getByRole('button', { name: 'Three of twelve are … in words one, Choose an answer' });
  await list.press('Enter');
  await page.getByRole('radio', { name: QUARTER }).press('Enter');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(item.getByRole('button', { name: QUARTER })).toBeFocused();
  // One of two holes is filled, and there is no score before both are.
  await expect(score).toHaveText('Score: none');

  await page.keyboard.press('Tab');
  const field = item.getByRole('textbox', { name: 'in words one …' });
  await expect(field).toBeFocused();
  await page.keyboard.type('FOURTH');
  await expect(field).toHaveValue('FOURTH');
  // Capitals count as right, yet the field and later the correction keep them as typed.
  await expect(score).toHaveText('Score: 100');

  await item.getByRole('button', { name: 'Information' }).press('Enter');
  await expect(page.getByRole('dialog')).toContainText('Twelve divided by four is three.');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(field).toHaveValue('FOURTH');

  await page.getByRole('radio', { name: 'Corrected' }).click();
  await expect(item.getByRole('img', { name: `${QUARTER}, Good answer` })).toBeVisible();
  await expect(item.getByRole('img', { name: 'FOURTH, Good answer' })).toBeVisible();
});

test('the correction shows the last complete answer as it was typed, and what was expected', async ({ page }) => {
  const item = getItem(page);
  await item.getByTestId('hole-select').click();
  await page.getByRole('radio', { name: THIRD }).click();
  const field = item.getByRole('textbox');
  await field.fill('<b>half</b>');
  // With a third chosen and `<b>half</b>` typed, the answer was complete. Emptying the field makes
  // it incomplete, so the correction has to fall back on the one before.
  await field.fill('');
  await page.getByRole('radio', { name: 'Corrected' }).click();

  // Tags that show up as text prove that the answer was not taken for markup.
  await expect(item.getByRole('img', { name: '<b>half</b>, Wrong answer' })).toHaveText('<b>half</b>');
  await expect(item.getByRole('img', { name: 'quarter / fourth, Correction' })).toBeVisible();
  await expect(item.getByRole('img', { name: `${QUARTER}, Correction` })).toBeVisible();
  // The parts filled with `currentColor` take the CSS colour of the text, so that colour tells how
  // the formula is drawn.
  const wrong = item.getByRole('img', { name: `${THIRD}, Wrong answer` }).locator('svg > [fill=currentColor]');
  await expect(wrong).toHaveCSS('color', 'rgb(255, 0, 0)');
  // High contrast has a ground of its own.
  await page.emulateMedia({ forcedColors: 'active', colorScheme: 'dark' });
  await expect(wrong).toHaveCSS('color', 'rgb(255, 255, 255)');
});

test('a picture fills the screen, and Escape or the cross closes it alone', async ({ page }) => {
  const picture = page.getByRole('group', { name: 'A question' }).getByRole('button', { name: 'A first-aid kit' });
  const viewer = page.getByRole('dialog', { name: 'A first-aid kit' });
  await picture.press('Enter');
  await expect(viewer.getByRole('img', { name: 'A first-aid kit' })).toBeInViewport();
  await page.keyboard.press('Escape');
  await expect(viewer).toHaveCount(0);
  // Focus has to return to the picture, or keyboard users would lose their place.
  await expect(picture).toBeFocused();

  await picture.click();
  await viewer.getByRole('button', { name: 'Close' }).click();
  await expect(viewer).toHaveCount(0);
});

test('formulas stand on their line, and what is none or too long for one stays a text', async ({ page }) => {
  const text = page.getByRole('group', { name: 'Formulas in the line' });
  // `all()` does not wait. Without this count the loop could run over no formulas at all and pass.
  await expect(text.getByRole('img')).toHaveCount(5);
  for (const formula of await text.getByRole('img').all()) {
    // Compares the room that the image takes in the line with what is drawn in it: 20 and 22 px
    // pass, 20 and 25 px do not.
    const [box, drawing] = [await formula.boundingBox(), await formula.locator('svg > g').boundingBox()];
    // What it draws has the size that it takes.
    expect(Math.abs((box?.height ?? 0) - (drawing?.height ?? 0))).toBeLessThan(4);
  }
  const broken = page.getByRole('group', { name: 'No formulas' });
  // An unfinished fraction, a link command and a sum stay as their source. Only a part of the text
  // is compared, so the sum may go on after this.
  await expect(broken).toContainText(String.raw`\frac{1}{ and \href{https://acme.example}{x} and a+a+`);
  await expect(broken.getByRole('link')).toHaveCount(0);
});

test.describe('while the typesetter cannot be had', () => {
  // With a service worker the typesetter might come from its cache, and the aborted route would
  // have no effect.
  test.use({ serviceWorkers: 'block' });

  test('a formula shows its source, and is typeset as soon as it can be', async ({ page }) => {
    await page.route(/\/Formula-/, (route) => route.abort());
    // The page was already loaded before the test, so the route takes effect only with a new load.
    await page.reload();
    const text = page.getByRole('group', { name: 'A list' });
    await expect(text).toContainText(String.raw`\frac{1}{2} litre`);
    await page.unroute(/\/Formula-/);
    // There is no second reload: the page itself has to try again.
    await expect(text.getByRole('img')).toBeVisible();
  });
});

test('nothing leaves its card on a small phone, and formulas and English texts stay as they are in Arabic', async ({
  page,
}) => {
  await switchToArabic(page);
  await page.setViewportSize({ width: 320, height: 640 });
  const item = getItem(page);
  const before = await item.getByText('in words one').boundingBox();
  const after = await item.getByRole('textbox').boundingBox();
  // The words before the hole must begin higher than the field. A missing box fails the test, too.
  expect(before?.y).toBeLessThan(after?.y ?? 0);
  await expect(page.getByRole('group', { name: 'A list' }).getByRole('img')).toBeVisible();
  await page.getByRole('radio', { name: 'Long holes' }).click();
  await item.getByTestId('hole-select').click();
  await page.getByRole('radio', { name: 'Hold it' }).click();
  await item.getByRole('textbox').fill('Nobodyhaseverwrittensuchalongwordintoafieldofthese');
  for (const display of ['Answering', 'Corrected']) {
    await page.getByRole('radio', { name: display }).click();
    // Comparing with an empty list, rather than counting, makes a failure show the elements that
    // stick out.
    for (const card of await page.getByRole('group').all()) expect(await card.evaluate(findOutside)).toEqual([]);
  }
  for (const name of ['One choice', 'Several choices']) {
    await page.getByRole('radio', { name }).click();
    // `evaluate` measures at once, so the new kind of item has to be there first.
    await expect(item.getByRole(name === 'One choice' ? 'radio' : 'checkbox').first()).toBeVisible();
    expect(await item.evaluate(findOutside)).toEqual([]);
  }
});

/** Runs in the page. */
function findOutside(card: Element): string[] {
  const { left, right } = card.getBoundingClientRect();
  const isOutside = (element: Element) => {
    const box = element.getBoundingClientRect();
    // Only the sides count, as a card may grow in height. In a card from 16 to 304, an element
    // that ends at 310 is outside. Elements without width show nothing and are skipped.
    return box.width > 0 && (box.left < left || box.right > right);
  };
  return [...card.querySelectorAll('*')].filter(isOutside).map(({ outerHTML }) => outerHTML.slice(0, 200));
}
