import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { openSettings } from './settings';
import { fillInCompany, sendForm, signIn, signInAndSkipTours } from './signIn';

/** A device that knows its owner, who is always there. */
async function addAuthenticator(page: Page) {
  const browser = await page.context().newCDPSession(page);
  await browser.send('WebAuthn.enable');
  const { authenticatorId } = await browser.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      ctap2Version: 'ctap2_1',
      transport: 'internal',
      hasResidentKey: true,
      hasUserVerification: true,
      hasPrf: true,
      automaticPresenceSimulation: true,
      isUserVerified: true,
    },
  });
  return {
    refuse: () => browser.send('WebAuthn.setUserVerified', { authenticatorId, isUserVerified: false }),
    countKeys: async () => (await browser.send('WebAuthn.getCredentials', { authenticatorId })).credentials.length,
  };
}

const TOKEN = '/api-mobile/generate-token-access-biometrics';

test('a finger opens the app when nothing else does any more', async ({ page, platform }) => {
  const count = async (call: string) => (await platform.requests()).filter(({ path }) => path.includes(call)).length;
  // Also the calls of tabs that are open already ask for new tokens, several times.
  await page.route('**/mw/oauth/token', (route) => {
    const isRenewal = route.request().postData()?.includes('refresh_token');
    return isRenewal ? route.fulfill({ status: 400, json: { error: 'invalid_grant' } }) : route.continue();
  });
  const openWithoutTokens = async () => {
    await platform.expireTokens();
    await page.reload();
  };
  const { refuse, countKeys } = await addAuthenticator(page);
  const tabs = page.getByRole('tab', { name: 'Home' });
  await signIn(page);
  await expect(page.getByText('Do you want to activate fingerprint recognition?')).toBeVisible();
  await page.getByRole('button', { name: 'Activate' }).click();
  await expect(page.getByText('Fingerprint recognition is activated')).toBeVisible();

  // The tabs may open before the finger is asked for, and have their own calls refused meanwhile.
  await page.route('**/getQrCodeUserInfos/**', async (route) => {
    await page.waitForTimeout(1500);
    await route.continue();
  });
  await openWithoutTokens();
  await expect.poll(() => count('type=biometrics')).toBe(1);
  await expect(tabs).toBeVisible();
  await page.waitForTimeout(2000);
  expect(await count('type=biometrics')).toBe(1);

  await refuse();
  await openWithoutTokens();
  await expect(page.getByTestId('login-page-company-input')).toBeVisible();

  // The next login needs neither the finger nor a question to switch it on again.
  await fillInCompany(page);
  await sendForm(page);
  await expect(tabs).toBeVisible();
  await expect.poll(() => count(TOKEN)).toBe(2);
  await expect(page.getByText('Do you want to activate fingerprint recognition?')).toBeHidden();
  expect(await countKeys()).toBe(1);
});

test('the settings turn it on and off', async ({ page }) => {
  const { countKeys } = await addAuthenticator(page);
  await signInAndSkipTours(page);
  await page.getByRole('button', { name: 'Cancel' }).click();
  await openSettings(page);
  const toggle = page.getByRole('switch', { name: 'Fingerprint recognition' });
  await toggle.click();
  await expect(toggle).toBeChecked();
  expect(await countKeys()).toBe(1);
  await toggle.click();
  await expect(page.getByText('Biometrics authentication removed successfully')).toBeVisible();
  await expect(toggle).not.toBeChecked();
});

test('a browser that knows nobody offers nothing', async ({ page }) => {
  await signIn(page);
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await expect(page.getByText('Do you want to activate fingerprint recognition?')).toBeHidden();
});
