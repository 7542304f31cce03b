import type { Locator } from '@playwright/test';
import { waitUntilKept } from './cutNetwork';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';
import { chooseLanguage, logOut, openSettings, pressLanguage, speak, speakFrench } from './settings';
import { enterCompany, sendForm, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 }, locale: 'ar-SA' });

async function startOf(element: Locator): Promise<number> {
  await expect(element).toBeVisible();
  const { x = 0, width = 0 } = (await element.boundingBox()) ?? {};
  return 390 - x - width;
}

test('on a device in Arabic everything begins at the right, before the next sign-in and after it', async ({ page }) => {
  await signInAndSkipTours(page);
  await chooseLanguage(page, 'العربية');
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  await logOut(page);
  // The next start goes by what is noted a moment after the logout.
  await expect.poll(() => page.evaluate(() => localStorage.layout)).toContain('en-US');

  await enterCompany(page);
  await expect(page.locator('html')).toHaveAttribute('lang', 'en-US');
  const [eye, button] = await Promise.all(
    [page.getByRole('switch'), page.getByRole('button', { name: 'Connection' })].map((part) => part.boundingBox()),
  );
  expect((eye?.x ?? 0) - (button?.x ?? 0)).toBeGreaterThan(10);

  let loads = 0;
  page.on('load', () => {
    loads += 1;
  });
  await sendForm(page);
  await openSettings(page);
  // The page slides in.
  await expect.poll(() => startOf(page.getByTestId('back-button').last())).toBeLessThan(50);
  await expect(page.locator('html')).toHaveAttribute('lang', 'ar-SA');
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  expect(loads).toBe(0);
});

test.describe('on a device in English', () => {
  test.use({ locale: 'en-US' });

  test('a link outlasts the restart for a user who reads Arabic', async ({ page, platform }) => {
    const asked = { method: 'GET', path: '/mw/mobiles/getCurrentUserLocale' };
    await platform.addFault({ ...asked, status: 200, body: '"ar-SA"', times: 9 });
    await enterCompany(page, 'acme', '/training/view/101');
    await sendForm(page);
    // A first course is covered by its tour.
    await expect(page.getByRole('heading', { name: 'First aid', exact: true, includeHidden: true })).toBeVisible();
    await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  });

  test('texts and layout change together when the network goes with the answer', async ({ page, context }) => {
    await signInAndSkipTours(page);
    await waitUntilKept(page);
    const answer = page.waitForResponse(/updateCurrentUserLocale/);
    const restart = page.waitForEvent('load');
    await pressLanguage(page, 'العربية');
    await answer;
    await context.setOffline(true);
    await restart;
    await expect(page.getByRole('tab', { name: 'الرئيسية' })).toBeVisible();
    await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  });

  test('a language that is chosen in one tab leaves what is typed in another', async ({ page, context }) => {
    await signInAndSkipTours(page);
    await page.goto('/community/talk/15');
    const field = page.getByTestId('community-writer-input');
    await field.fill('Half a message');
    const other = await context.newPage();
    await other.goto('/');
    await chooseLanguage(other, 'Français');
    for (const tab of [page, other]) await expect(tab.getByRole('tab', { name: 'Accueil' })).toBeVisible();
    await page.goto('/community/talk/15');
    await expect(field).toHaveValue('Half a message');
  });

  test.describe('with texts that come late', () => {
    // The route below sees what the page asks for itself.
    test.use({ serviceWorkers: 'block' });

    test('open pages follow, and what is typed stays', async ({ page, platform }) => {
      const sendTexts = await holdCalls(page, /\/fr-[0-9a-f]{32}\.js$/);
      await speakFrench(platform);
      await signInAndSkipTours(page);
      await page.getByTestId('navbar_menu_item_CatalogStack').click();
      const search = page.getByTestId('catalog_trainings_search_input');
      await search.fill('first');
      await expect(page.getByText('E-learning course').last()).toBeVisible();

      let loads = 0;
      page.on('load', () => {
        loads += 1;
      });
      sendTexts();
      await expect(page.getByText('Formation e-learning').last()).toBeVisible();
      await expect(search).toHaveValue('first');
      await expect(page.getByRole('tab', { name: 'Ressources' })).toBeVisible();
      await page.getByRole('tab', { name: 'Accueil' }).click();
      await expect(page.getByText('Formation e-learning').first()).toBeVisible();
      await expect(page.getByText('E-learning course')).toHaveCount(0);
      expect(loads).toBe(0);
    });
  });
});

test.describe('on the smallest phone', () => {
  test.use({ viewport: { width: 320, height: 640 } });

  test('long words are written smaller, and neither break nor push a figure away', async ({ page, platform }) => {
    // Letters of the app's own are as wide on every machine.
    await platform.changeSetting({ company: 'acme', section: 'customization', key: 'font', value: 'open_sans' });
    await speak(platform, 'el-GR');
    await signInAndSkipTours(page);
    const course = page.getByTestId('home-trainings-list').getByRole('button', { name: 'First aid' }).locator('..');
    for (const text of ['Βαθμολογία', '80%']) {
      const readEnd = () =>
        course.getByText(text).evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth);
      await expect.poll(readEnd, text).toBe(0);
    }

    await page.goto('/training/view/107');
    await page.getByTestId('results_tab').click();
    const label = page.getByText('Χρόνος ενασχόλησης');
    await expect(label).toBeInViewport();
    const countLines = (element: HTMLElement) => {
      const range = document.createRange();
      range.selectNodeContents(element);
      return new Set(Array.from(range.getClientRects(), ({ top }) => top)).size;
    };
    // A word each, as soon as the letters are there.
    await expect.poll(() => label.evaluate(countLines)).toBe(2);
  });
});
