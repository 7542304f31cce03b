import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

test.use({ viewport: { width: 390, height: 844 } });
test.beforeEach(({ page }) => page.goto('/specimens/fields'));

/** As password managers do it, some of which send no more than this event. */
const fillIn = (field: Locator, text: string) =>
  field.evaluate((input, value) => {
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(input, value);
    input.dispatchEvent(new Event('change', { bubbles: true }));
  }, text);

test('signing in takes what is typed and what a password manager fills in, and Enter leads on', async ({ page }) => {
  const [user, password] = [page.getByTestId('user'), page.getByTestId('password')];
  await page.getByTestId('company').pressSequentially('acme');
  await page.keyboard.press('Enter');
  await expect(user).toBeFocused();
  await fillIn(user, 'learner');
  await fillIn(password, 'secret');

  await password.focus();
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.press('ArrowLeft');
  await page.getByTestId('password_toggle_security_text_entry').click();
  await expect(password).not.toHaveAttribute('type', 'password');
  await expect(password).toBeFocused();
  await page.keyboard.type('1');

  // Whoever composes a word ends that with Enter.
  await password.dispatchEvent('keydown', { key: 'Enter', isComposing: true });
  await expect(page.getByTestId('submitted')).toHaveText('[]');
  await page.keyboard.press('Enter');
  const values = { company: 'acme', user: 'learner', password: '1secret' };
  await expect(page.getByTestId('submitted')).toHaveText(JSON.stringify([values]));
});

test('the button that clears a search is there while there is text, and leaves the keyboard in the field', async ({
  page,
}) => {
  const [search, clear] = [page.getByTestId('search'), page.getByTestId('search_clear_text')];
  await expect(clear).toHaveCount(0);
  await search.pressSequentially('abc');
  await clear.click();
  await expect(page.getByTestId('heard')).toHaveText('["a","ab","abc",""]');
  await expect(clear).toHaveCount(0);

  await page.keyboard.type('d');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await page.keyboard.type('e');
  await expect(search).toHaveValue('e');
});

test('a field of one line selects its text when it is entered, but not when the user is back from another tab', async ({
  page,
}) => {
  const [name, biography] = [page.getByTestId('first-name'), page.getByTestId('biography')];
  await name.pressSequentially('Lea');
  // The page loses the focus and gets it again, the field keeps its own.
  await name.dispatchEvent('focusout');
  await name.dispatchEvent('focusin');
  // The selection would come with a delay.
  await page.waitForTimeout(50);
  await page.keyboard.type(' Marie');
  await expect(name).toHaveValue('Lea Marie');

  await biography.pressSequentially('First');
  await name.focus();
  await expect
    .poll(() => name.evaluate((input: HTMLInputElement) => Number(input.selectionEnd) - Number(input.selectionStart)))
    .toBe(9);

  // Whoever comes back to a long text writes on.
  await biography.focus();
  await page.waitForTimeout(50);
  await page.keyboard.type(', second');
  await expect(biography).toHaveValue('First, second');
});

test("a picker is the browser's own list, in which also the first item can be chosen first", async ({ page }) => {
  const picked = page.getByTestId('picked');
  await page.getByLabel('Do you agree?').selectOption('Yes');
  await page.getByLabel('Language').selectOption('العربية');
  await expect(picked).toHaveText('[true,"ar"]');
  await expect(page.getByTestId('trigger_picker').first()).toHaveText('العربية');
  await expect(page.getByLabel('While offline')).toBeDisabled();
});

/** How far a press on the first switch moves its knob to the right. */
async function getWay(page: Page): Promise<number> {
  const control = page.getByRole('switch', { name: 'Notifications' });
  const getPlace = () =>
    control.locator('> :last-child').evaluate(async (knob) => {
      await Promise.all(knob.getAnimations().map(({ finished }) => finished));
      return knob.getBoundingClientRect().x;
    });
  const start = await getPlace();
  await control.click();
  return (await getPlace()) - start;
}

test('the knob of a switch goes to the side where reading ends', async ({ page }) => {
  expect(await getWay(page)).toBeCloseTo(21);
  await switchToArabic(page);
  expect(await getWay(page)).toBeCloseTo(-19);
});

test('a slider goes to where its track is pressed, and on by the keys, as the language reads', async ({ page }) => {
  const volume = page.getByRole('slider', { name: 'Volume' });
  const press = async (name: string) => {
    const track = page.getByTestId(name);
    await track.scrollIntoViewIfNeeded();
    const { x, y, width, height } = (await track.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
    await page.mouse.click(x + width / 4, y + height / 2);
  };
  const expectMoves = async (pressed: string, moved: string) => {
    await press('volume');
    await expect(volume).toHaveAttribute('aria-valuetext', pressed);
    await volume.press('ArrowRight');
    await expect(volume).toHaveAttribute('aria-valuetext', moved);
  };
  await expectMoves('25 %', '35 %');
  await press('fixed');
  await expect(page.getByRole('slider', { name: 'Fixed' })).toHaveAttribute('aria-valuetext', '30 %');

  await switchToArabic(page);
  await expectMoves('75 %', '65 %');
});
