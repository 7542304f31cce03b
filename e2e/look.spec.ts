import type { Page } from '@playwright/test';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 } });

const open = (page: Page) => page.goto('/specimens/look');
const choose = (page: Page, name: string) => page.getByTestId('look-bar').getByText(name, { exact: true }).click();
const styled = (page: Page, type: string) => page.getByText(type, { exact: true });

const COMPANIES = [
  { company: 'acme', color: 'rgb(0, 170, 85)', font: /^quicksand-font-bold, / },
  { company: 'nordic', color: 'rgb(230, 15, 125)', font: /^archivo-font-bold, / },
];

test('texts have the colour and the font of the company, after a reload too', async ({ page }) => {
  await open(page);
  const expectLook = async ({ color, font }: (typeof COMPANIES)[number]) => {
    for (const text of [styled(page, 'more'), page.getByText("The company's colour")]) {
      await expect(text).toHaveCSS('color', color);
      await expect(text).toHaveCSS('font-family', font);
    }
  };

  for (const look of COMPANIES) {
    await choose(page, look.company);
    await expectLook(look);
    await page.reload();
    await expectLook(look);
  }
});

test('a company with a font that the app does not have gets the default one', async ({ page, platform }) => {
  await platform.changeSetting({ company: 'acme', section: 'customization', key: 'font', value: 'comic_sans' });
  await open(page);
  await choose(page, 'acme');
  await expect(styled(page, 'more')).toHaveCSS('color', 'rgb(0, 170, 85)');
  await expect(styled(page, 'more')).toHaveCSS('font-family', /^archivo-font-bold, /);
});

test.describe('without kept files', () => {
  test.use({ serviceWorkers: 'block' });

  test('late fonts hold the texts back for three seconds, then take their place', async ({ page }) => {
    const sendFonts = await holdCalls(page, /\.(ttf|otf)$/);
    const start = Date.now();
    await open(page);
    const text = styled(page, 'xxxlBold');
    await expect(text).toBeVisible();
    expect(Date.now() - start).toBeGreaterThan(3000);
    const measure = () =>
      text.evaluate((element) => {
        const range = document.createRange();
        range.selectNodeContents(element);
        return range.getBoundingClientRect().width;
      });
    const width = await measure();
    sendFonts();
    await expect.poll(measure).not.toBe(width);
  });
});

test('texts of one customer keep the default colour unless it is forced', async ({ page }) => {
  await page.route('/specimens/look', async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replace('"build":{', '"build":{"NORDAVIA_SUBDOMAINS":"acme",');
    await route.fulfill({ response, body });
  });
  await open(page);
  const white = 'rgb(255, 255, 255)';
  await expect(page.getByText('White, except for one customer')).toHaveCSS('color', white);
  await choose(page, 'acme');
  await expect(page.getByText('White, except for one customer')).toHaveCSS('color', 'rgb(50, 50, 93)');
  await expect(page.getByText('White for everybody')).toHaveCSS('color', white);
});

test('a style fixes size and line; a header is larger on tablets', async ({ page, browser, baseURL }) => {
  await open(page);
  for (const text of [styled(page, 'mSemiBold'), page.getByText('Named the older way')]) {
    await expect(text).toHaveCSS('font-size', '18px');
    await expect(text).toHaveCSS('line-height', '23.4px');
  }
  await expect(styled(page, 'headerTitle')).toHaveCSS('font-size', '14px');

  const tablet = await browser.newPage({ baseURL, viewport: { width: 820, height: 1180 } });
  await open(tablet);
  await expect(styled(tablet, 'headerTitle')).toHaveCSS('font-size', '16px');
  await tablet.close();
});

const LANGUAGES = [
  { name: 'العربية', today: 'اليوم، 09:30', dir: 'rtl' },
  { name: 'Français', today: "Aujourd'hui, 09:30", dir: 'ltr' },
];

test('another language starts the page anew, once, from the side where it is read', async ({ page }) => {
  await open(page);
  let loads = 0;
  page.on('load', () => {
    loads += 1;
  });

  for (const { name, today, dir } of LANGUAGES) {
    await choose(page, name);
    const text = page.getByText(today);
    await expect(text).toBeVisible();
    // The icon, a margin, the text.
    const { x = 0, width = 0 } = (await text.boundingBox()) ?? {};
    expect(dir === 'rtl' ? 390 - x - width : x).toBe(16 + 20 + 12);
    await expect(page.locator('html')).toHaveAttribute('dir', dir);
  }
  await page.waitForTimeout(1000);
  expect(loads).toBe(2);

  await page.reload();
  await expect(page.getByText("Aujourd'hui, 09:30")).toBeVisible();
});

test('a change elsewhere in the store draws no text again', async ({ page }) => {
  await open(page);
  const countAfterChange = async () => {
    await page.getByRole('button', { name: 'Change something else' }).click();
    await page.waitForTimeout(200);
    return Number(await page.getByTestId('drawings').textContent());
  };
  expect(await countAfterChange()).toBe(1);
  expect(await countAfterChange()).toBe(1);

  await choose(page, 'acme');
  await expect(styled(page, 'more')).toHaveCSS('color', 'rgb(0, 170, 85)');
  expect(await countAfterChange()).toBeGreaterThan(1);
});
