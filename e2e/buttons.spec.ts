import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

test.use({ viewport: { width: 390, height: 844 } });

test.beforeEach(({ page }) => page.goto('/specimens/buttons'));

const getButton = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function getBox(page: Page, testId: string) {
  const box = await page.getByTestId(testId).boundingBox();
  if (!box) throw new Error(`${testId} is not in the page`);
  return box;
}

/** Where the press lies, from the upper end of a control's frame; negative values lie outside. */
const PRESSES = [
  { control: 'dot', x: -8, y: -8, pressed: 'dot' },
  { control: 'dot', x: 28, y: 10, pressed: 'dot' },
  { control: 'dot', x: -12, y: 10, pressed: '' },
  { control: 'star', x: -8, y: 10, pressed: 'star' },
  { control: 'star', x: -12, y: 10, pressed: 'card' },
  { control: 'second', x: 60, y: -4, pressed: 'first' },
  { control: 'second', x: 60, y: 4, pressed: 'second' },
];

test('a press counts beside a control too, unless it lies on a neighbour', async ({ page }) => {
  for (const { control, x, y, pressed } of PRESSES) {
    const box = await getBox(page, control);
    await page.mouse.move(box.x + x, box.y + y);
    await page.mouse.down();
    if (pressed) await expect(page.getByTestId(pressed)).toHaveCSS('opacity', '0.6');
    await page.mouse.up();
  }
  const expected = PRESSES.flatMap(({ pressed }) => pressed || []);
  await expect(page.getByTestId('pressed')).toHaveText(expected.join(' '));
});

test('the room around the last control of a list adds nothing to scroll', async ({ page }) => {
  const list = page.getByTestId('list');
  expect(await list.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight)).toBe(0);
});

test('progress takes the place of label and fill', async ({ page }) => {
  const send = page.getByTestId('send');
  const pill = send.locator('> div');
  await expect(send.locator('circle')).toHaveCount(2);
  await expect(send).toHaveText('');
  await expect(pill).toHaveCSS('background-color', 'rgba(0, 0, 0, 0)');

  await send.click();
  await expect(send).toHaveText('SEND');
  await expect(send.locator('circle')).toHaveCount(0);
  await expect(pill).toHaveCSS('background-color', 'rgb(230, 15, 125)');
});

test('the ring glides to its new value', async ({ page }) => {
  const ring = page.getByTestId('ring');
  await expect(ring).toHaveText('20%');
  // However busy the machine is, none of the texts goes unseen.
  const texts = ring.evaluate(
    (element) =>
      new Promise<(string | null)[]>((resolve) => {
        const seen: (string | null)[] = [];
        new MutationObserver(() => {
          seen.push(element.textContent);
          if (element.textContent === '80%') resolve(seen);
        }).observe(element, { subtree: true, characterData: true });
      }),
  );
  await getButton(page, 'To 80').click();
  expect((await texts).length).toBeGreaterThan(5);
  await expect(ring.locator('circle').last()).toHaveAttribute('stroke-dashoffset', '20');
});

test("only what has the company's colour shows its gradient", async ({ page }) => {
  await page.getByTestId('look-bar').getByText('acme', { exact: true }).click();
  const gradients = (name: string) => getButton(page, name).locator('[style*="linear-gradient"]');
  await expect(gradients('Start')).toHaveCount(1);
  await expect(gradients('Remove')).toHaveCount(0);
  await expect(gradients('Not now')).toHaveCount(0);

  const wire = getButton(page, 'Delete');
  await expect(wire.locator('> div')).toHaveCSS('border-color', 'rgb(0, 170, 85)');
  await expect(wire.getByText('DELETE')).toHaveCSS('color', 'rgb(238, 50, 26)');
});

test('choices follow mouse and keyboard', async ({ page }) => {
  const terms = page.getByRole('checkbox', { name: 'I have read the terms of use' });
  await terms.press('Space');
  await expect(terms).not.toBeChecked();
  await terms.press('Enter');
  await expect(terms).toBeChecked();

  await page.getByRole('radio', { name: 'Test' }).click();
  await expect(page.getByRole('radio', { name: 'Test' })).toBeChecked();
  await expect(page.getByRole('radio', { name: 'Production' })).not.toBeChecked();
});

test('a keyboard on the screen is noticed, and closes when asked to', async ({ page }) => {
  const changeSight = (height: number) =>
    page.evaluate((visible) => {
      Object.defineProperty(visualViewport, 'height', { value: visible, configurable: true });
      visualViewport?.dispatchEvent(new Event('resize'));
    }, height);
  const field = page.getByRole('textbox', { name: 'field' });
  const keyboard = page.getByTestId('keyboard');

  await changeSight(500);
  await expect(keyboard).toHaveText('closed, 0');
  await field.focus();
  await changeSight(500);
  await expect(keyboard).toHaveText('open, 344');
  await getButton(page, 'Close the keyboard').click();
  await expect(field).not.toBeFocused();
  await changeSight(844);
  await expect(keyboard).toHaveText('closed, 344');
});

test('Arabic mirrors what has a side', async ({ page }) => {
  await switchToArabic(page);
  // The button at the end of its parent, and a label after its mark.
  expect((await getBox(page, 'fab')).x).toBeLessThan(100);
  const room = await page.getByText('I have read the terms of use').evaluate((label) => {
    const row = label.parentElement ?? label;
    return row.getBoundingClientRect().right - label.getBoundingClientRect().right;
  });
  expect(room).toBe(35);
});
