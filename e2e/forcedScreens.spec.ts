import { enterTunnel } from './enterTunnel';
import { expect, test } from './journey';
import { enterCompany, sendForm } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

test('a newcomer chooses a new password and accepts the terms before anything else, once', async ({ page }) => {
  await enterCompany(page);
  await sendForm(page, 'newcomer', 'newcomer-1');

  const title = page.getByRole('heading', { name: 'Change password' });
  const button = page.getByRole('button', { name: 'Change my password' });
  const [password, confirmation] = [
    page.getByPlaceholder('Password', { exact: true }),
    page.getByPlaceholder('Confirm password'),
  ];
  const enter = async (text: string, again = text) => {
    await password.fill(text);
    await confirmation.fill(again);
  };
  // Beside that of the toasts, which is always there.
  const alert = page.getByRole('alert').filter({ hasText: /./ });
  await expect(title).toBeVisible();
  await enter('abcdefgh', '');
  await expect(alert).toBeHidden();
  await enter('abcdefgh', 'abcdefg');
  await expect(alert).toHaveText('Passwords do not match');
  await enter('abcdefgh');
  await expect(alert).toContainText(/^Password must contain at least 8 characters\. .*special char/);
  await expect(button).toBeDisabled();

  await enter('newcomer-1');
  await button.click();
  await expect(page.getByText('You must choose a different password from your old password')).toBeVisible();
  await expect(password).toHaveValue('newcomer-1');

  await enter('N3w&pass+1');
  await enterTunnel(page, '**/putNewPassword', 3000);
  await confirmation.press('Enter');
  await expect(page.getByRole('heading', { name: 'Terms of use' })).toBeVisible();
  const terms = page.locator('iframe');
  const picture = terms.contentFrame().getByRole('img', { name: 'Acme' });
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
  // Neither scripts nor the app's own origin: the text cannot read the session.
  await expect(terms).not.toHaveAttribute('sandbox', /scripts|origin/);
  await terms.contentFrame().locator('html').focus();
  await expect(terms).toBeFocused();
  // Below the text.
  await terms.click();
  await page.keyboard.press('ArrowDown');
  await expect(terms.contentFrame().locator('html')).toHaveCSS('outline-style', 'none');

  await page.getByRole('button', { name: 'Accept' }).click();
  await expect(page.getByRole('tab').first()).toBeVisible();
  await page.reload();
  await expect(page.getByRole('tab').first()).toBeVisible();
  await expect(title).toBeHidden();
});
