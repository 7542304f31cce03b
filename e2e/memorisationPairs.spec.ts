/*
 * Tests the sorting of pairs, where rows are moved until each partner stands beside its match, by
 * mouse, finger and keys. Rows are told apart by the beginning of their text, and their order is
 * read from where they stand on the screen. Mouse and finger share the time of rest that decides
 * between lifting a row and scrolling the page.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';

// All rows can be seen, and yet the page can scroll.
test.use({ viewport: { width: 390, height: 940 }, hasTouch: true });

test.beforeEach(async ({ page }) => {
  await page.goto('/specimens/memorisationPairs');
  // Waits until the scores are filled in, so that no test acts on a page that is not ready.
  await expect(page.getByTestId('pairs-scores')).not.toBeEmpty();
});

/**
 * In the right order, from the first row to the last: sorting the rows like this scores 100.
 */
const PARTNERS = ['Cool water', 'Plaster', 'Ice pack', 'Shock'];
/** Milliseconds after which a row is lifted. */
const REST = 400;

/**
 * The grip's name tells its place, as in "3 out of 4". This sets it apart from a label that is a
 * button, too.
 */
const getGrip = (page: Page, partner: string) => page.getByRole('button', { name: new RegExp(`^${partner}.*out of`) });
const getRow = (page: Page, partner: string) => page.getByTestId('matching-row').filter({ hasText: partner });

/** On a row's label, which may be a button itself, once the row lies still. */
async function findLabel(row: Locator) {
  // `hover` scrolls the row into view and waits until it has stopped moving, so the box read next
  // is not one from the middle of an animation.
  await row.hover();
  const { x = 0, y = 0, height = 0 } = (await row.boundingBox()) ?? {};
  return { x: x + 40, y: y + height / 2 };
}

/** From the uppermost row on. */
async function readOrder(page: Page): Promise<string[]> {
  const rows = await page.getByTestId('matching-row').all();
  // Sorted by height on the screen, whatever the order in the document.
  const places = await Promise.all(rows.map(async (row) => ({ y: (await row.boundingBox())?.y ?? 0, row })));
  const texts = places.toSorted((a, b) => a.y - b.y).map(({ row }) => row.textContent());
  return (await Promise.all(texts)).map((text) => PARTNERS.find((partner) => text?.startsWith(partner)) ?? '');
}

async function dragByMouse(page: Page, row: Locator, target: Locator): Promise<void> {
  // Both points are found before the button goes down, because `findLabel` moves the mouse itself
  // and would drag the row. That also leaves the mouse on the target, hence the move back to the
  // start.
  const [start, end] = [await findLabel(row), await findLabel(target)];
  await page.mouse.move(start.x, start.y);
  await page.mouse.down();
  await page.waitForTimeout(REST);
  await page.mouse.move(end.x, end.y, { steps: 10 });
  await page.mouse.up();
}

async function dragByFinger(page: Page, row: Locator, way: number, rest: number): Promise<void> {
  // Playwright's touchscreen only taps, so the moves are sent through the DevTools protocol, which
  // Chromium alone offers. The end of a touch carries no points.
  const devTools = await page.context().newCDPSession(page);
  const { x, y } = await findLabel(row);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', moved?: number) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints: moved === undefined ? [] : [{ x, y: y + moved }] });
  await touch('touchStart', 0);
  await page.waitForTimeout(rest);
  // A way of -115 is gone in ten steps of 11.5 px upwards.
  for (let step = 1; step <= 10; step += 1) await touch('touchMove', (way * step) / 10);
  await touch('touchEnd');
}

test('a row follows a mouse or finger that has rested on it, and the page scrolls with any other', async ({ page }) => {
  const heading = page.getByRole('heading', { name: 'pairs' });
  // The heading moves with the page, so its height on the screen tells whether the page has
  // scrolled.
  const readScroll = async () => (await heading.boundingBox())?.y;
  const start = await readScroll();

  // To the other end, by a label that is a button.
  const order = await readOrder(page);
  const others = order.filter((partner) => partner !== 'Shock');
  const isFirst = order[0] === 'Shock';
  // Shock goes to the end that it is not at. If it is second, it is dropped on the first row and
  // the others keep their order behind it.
  const moved = isFirst ? [...others, 'Shock'] : ['Shock', ...others];
  await dragByMouse(page, getRow(page, 'Shock'), getRow(page, (isFirst ? order.at(-1) : order[0]) ?? ''));
  await expect.poll(() => readOrder(page)).toEqual(moved);
  // The drag began on a button, but must not count as a press of it.
  await expect(page.getByRole('dialog')).toBeHidden();

  const [first = '', second = '', third = '', fourth = ''] = moved;
  await dragByFinger(page, getRow(page, third), -115, REST);
  await expect.poll(() => readOrder(page)).toEqual([first, third, second, fourth]);
  expect(await readScroll()).toBe(start);

  // The same way without a rest: now the page scrolls and the order stays.
  await dragByFinger(page, getRow(page, second), -115, 0);
  await expect.poll(readScroll).not.toBe(start);
  expect(await readOrder(page)).toEqual([first, third, second, fourth]);
});

test('keys sort the rows, and the marks tell what was right', async ({ page }) => {
  for (const [place, partner] of PARTNERS.entries()) {
    const grip = getGrip(page, partner);
    await grip.focus();
    // The rows above `place` are sorted already, so the partner can only stand there or lower, and
    // ArrowUp suffices. `from` counts from 0 and the message from 1: a row at index 3 is third
    // after one press, "3 out of 4".
    for (let from = (await readOrder(page)).indexOf(partner); from > place; from -= 1) {
      await page.keyboard.press('ArrowUp');
      await expect(page.getByRole('status').first()).toContainText(`${from} out of 4`);
      await expect(grip).toBeFocused();
    }
    await expect(getRow(page, partner)).toBeInViewport({ ratio: 0.9 });
    await expect.poll(async () => (await readOrder(page)).indexOf(partner)).toBe(place);
  }
  await expect(page.getByTestId('pairs-scores')).toHaveText(/100$/);

  // As a screen reader does, which keeps the arrow keys for itself: from the last place to the first.
  await getGrip(page, 'Shock').press('Enter');
  // Shock now stands first and pushes the others down by one, so no pair is right. The new score
  // follows the former one.
  await expect(page.getByTestId('pairs-scores')).toHaveText(/100 0$/);
  // Gives Cool water, Shock, Plaster, Ice pack. Cool water is right again, while Plaster stands
  // third, beside Sprain, and belongs second, beside Cut.
  await getGrip(page, 'Shock').press('ArrowDown');
  await page.getByRole('button', { name: 'Answers of pairs' }).click();
  await expect(page.getByRole('img', { name: 'Burn, Cool water, Good answer' })).toBeVisible();
  await expect(page.getByRole('img', { name: 'Sprain, Plaster, Wrong answer' })).toBeVisible();
  await page.getByRole('button', { name: 'Correction of pairs' }).click();
  await expect(page.getByRole('img', { name: 'Cut, Plaster, Correction' })).toBeVisible();
});

test('a label that is cut off opens when it is pressed', async ({ page }) => {
  const label = getRow(page, 'Shock').getByTestId('proposition-cut');
  // A click is shorter than the rest that lifts a row, so it reaches the label.
  await label.click();
  await expect(page.getByRole('dialog').getByText('nobody give them anything to drink')).toBeInViewport({ ratio: 1 });
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(label).toBeFocused();
  // A label that fits has nothing to open. `toBeHidden` also holds when there is no such element.
  await expect(getRow(page, 'Plaster').getByTestId('proposition-cut')).toBeHidden();
});
