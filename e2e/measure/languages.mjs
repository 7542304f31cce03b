import { setTimeout as pause } from 'node:timers/promises';
import { fillForm } from './signIn.mjs';

const find = (page, name) => page.getByTestId(name);

/** On a small phone, as somebody whose language the platform knows. */
async function openAs(browser, address, locale) {
  const context = await browser.newContext({ viewport: { width: 360, height: 740 }, serviceWorkers: 'block' });
  const page = await context.newPage();
  await page.route('**/mobiles/getCurrentUserLocale', (route) => route.fulfill({ json: locale }));
  // The platform remembers who has seen a tour.
  await page.addLocatorHandler(find(page, 'tour-skip-button'), (button) => button.click());
  await fillForm(page, address);
  await find(page, 'login-page-classic-auth-validate-button').click();
  await page.getByRole('tab').first().waitFor();
  await page.locator(`html[lang="${locale}"]`).waitFor();
  return page;
}

/** The font files that a session asks for when the app starts with it. */
export async function listFontsOfStart(browser, address, locale) {
  const page = await openAs(browser, address, locale);
  const files = new Set();
  page.on('request', (request) => {
    if (request.resourceType() === 'font') files.add(new URL(request.url()).pathname);
  });
  await page.reload({ waitUntil: 'networkidle' });
  await page.getByRole('tab').first().waitFor();
  await page.context().close();
  return [...files];
}

/** What is pressed on the way from Home, by test ids or by names that are the same in all languages. */
const PAGES = {
  home: [],
  course: ['navbar_menu_item_MyLearningNavigator', 'my_learning_card_trainings', { name: 'First aid', exact: true }],
  catalogue: ['navbar_menu_item_CatalogStack'],
  filters: ['navbar_menu_item_CatalogStack', 'catalog_screen_filter_button'],
  community: ['navbar_menu_item_Forum'],
  profile: ['navbar_menu_item_ProfileTabs'],
  information: ['navbar_menu_item_ProfileTabs', 'ProfileTabs_Settings_Icon'],
  settings: ['navbar_menu_item_ProfileTabs', 'ProfileTabs_Settings_Icon', 'settings-screen-tab-settings_tab_button'],
};

/** Runs in the page. Each text with its place, and whether an end of it is missing. */
function readTexts() {
  const toPlace = (element) => {
    const { parentElement: parent } = element;
    return parent ? `${toPlace(parent)}/${Array.prototype.indexOf.call(parent.children, element)}` : '';
  };
  const isCut = (element) => {
    const { textOverflow, webkitLineClamp } = getComputedStyle(element);
    if (textOverflow !== 'ellipsis' && webkitLineClamp === 'none') return false;
    return element.scrollWidth > element.clientWidth + 1 || element.scrollHeight > element.clientHeight + 1;
  };
  return Array.from(document.querySelectorAll('#root [dir]'), (element) => ({
    place: toPlace(element),
    text: element.textContent?.trim() ?? '',
    isCut: element.checkVisibility() && isCut(element),
  })).filter(({ text }) => text);
}

async function readPages(browser, address, locale) {
  const page = await openAs(browser, address, locale);
  const pages = [];
  for (const [name, way] of Object.entries(PAGES)) {
    // The app may be moving in the browser's history at that moment, which calls the new page off.
    await page.goto(address).catch(() => page.goto(address));
    for (const step of way) {
      await (typeof step === 'string' ? find(page, step) : page.getByRole('button', step)).click();
    }
    // Pages slide in, and their data come.
    await page.waitForLoadState('networkidle');
    await pause(1000);
    pages.push({ name, texts: await page.evaluate(readTexts) });
  }
  await page.context().close();
  return pages;
}

/** By language: the app's own texts that are cut off, though the English ones in their places are not. */
export async function findCutTexts(browser, address, locales) {
  const english = await readPages(browser, address, 'en-US');
  const found = {};
  for (const locale of locales) {
    const pages = await readPages(browser, address, locale);
    found[locale] = pages.flatMap(({ name, texts }, index) => {
      const known = english[index].texts;
      // What the platform tells reads the same in every language.
      const isTold = (text) => known.some((other) => other.text === text);
      const isCutInEnglish = (place) => known.some((other) => other.place === place && other.isCut);
      const cut = texts.filter(({ place, text, isCut }) => isCut && !isTold(text) && !isCutInEnglish(place));
      return [...new Set(cut.map(({ text }) => `${name}: ${text}`))];
    });
  }
  return found;
}
