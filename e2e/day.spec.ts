import type { Browser, Locator, Page, ViewportSize } from '@playwright/test';
import { type Day, handleWhatComes, insist, LINES, messageWith } from './dayLines';
import { expect } from './journey';
import { test } from './pushTest';
import { chooseLanguage } from './settings';
import { signIn, signInAndSkipTours, signInOther } from './signIn';
import { type Language, say as sayIn } from './texts';

interface Circumstances {
  viewport: ViewportSize;
  language: Language;
  /** Of so many answers one gets lost. */
  every?: number;
}

const PHONE = { width: 390, height: 844 };

const DAYS: Record<string, Circumstances> = {
  'on a phone': { viewport: PHONE, language: 'en' },
  'on a tablet in Arabic': { viewport: { width: 1180, height: 820 }, language: 'ar' },
  'while answers get lost': { viewport: PHONE, language: 'en', every: 20 },
};

/** In a browser that knows nothing of the day. Where the sign-in gets lost, in another one. */
async function signInAnew(browser: Browser, address: string): Promise<Page> {
  const pages: Page[] = [];
  await expect(async () => {
    const page = await browser.newPage({ baseURL: address, viewport: PHONE });
    page.setDefaultTimeout(20_000);
    pages.push(page);
    await signIn(page);
    await expect(page.getByTestId('navbar_menu_item_Home')).toBeVisible();
  }).toPass();
  const page = pages.pop();
  if (!page) throw new Error('Nobody could sign in');
  for (const former of pages) await former.close();
  return page;
}

async function expectAllOnce(browser: Browser, address: string, say: Day['say']) {
  const page = await signInAnew(browser, address);
  await handleWhatComes({ page, say });
  const memos = page.getByTestId('home-list-domoscio-row');
  await expect(async () => {
    // Where no answer came, Home names no number. It asks again when it opens.
    await page.goto('/');
    await expect(memos).toContainText(say('domoscio.home.next'), { ignoreCase: true, timeout: 5000 });
  }).toPass({ timeout: 30_000 });
  const visit = async (path: string, content: Locator) => {
    await insist(page, () => page.goto(path), content);
    return content;
  };
  await visit('/community/talk/15', messageWith(page, 'Here'));
  for (const text of ['Where are you?', 'Here']) await expect(messageWith(page, text)).toHaveCount(1);
  const review = await visit('/catalog/training/160', page.getByTestId('own-review'));
  await expect(review).toContainText('Good on the way');
  const registration = await visit('/catalog/training/18', page.getByTestId('registration-button'));
  await expect(registration).toHaveText(say('view_training'), { ignoreCase: true });
  const session = await visit('/training/view/190/sessions/1901', page.getByTestId(/^session-item-\d+-with/));
  await expect(session).toContainText(say('time_state_finished'));
  const openResults = async () => {
    await page.goto('/training/view/160');
    await page.getByRole('tab', { name: say('results') }).click();
  };
  await expect(async () => {
    const answer = page.waitForResponse(/getTrainingSubscriptionResults\/160$/, { timeout: 10_000 });
    const [response] = await Promise.all([answer, openResults()]);
    // Learning it takes no longer, so more would be time that was told twice.
    expect((await response.json()).results.totalTime).toBeLessThan(60);
  }).toPass({ timeout: 60_000 });
  await page.close();
}

/** How often the platform has heard of what nobody may say twice. */
const SENT = {
  '/mw/step_quiz/validateQuiz/1606': 1,
  '/mw/boosts/storeBoost': 1,
  '/mw/reviews/Marlune/post_review/160': 1,
  '/mw/communities/postMessage': 2,
  '/api-mobile/domoscio/lock/post-event': 6,
};

/** Whoever hears no answer to it begins another one. */
const BEGUN = { '/api-mobile/domoscio/lock/post-learning-session': 1 };

async function expectSent(platform: Day['platform'], expected: Record<string, number>): Promise<void> {
  const posted = (await platform.requests()).filter(({ method }) => method === 'POST').map(({ path }) => path);
  const counts = Object.keys(expected).map((path) => [path, posted.filter((other) => other === path).length]);
  expect(Object.fromEntries(counts)).toEqual(expected);
}

for (const [name, { viewport, language, every }] of Object.entries(DAYS)) {
  test.describe(name, () => {
    test.use({ viewport });

    test('a learner’s whole day', async ({ page, browser, address, platform, pushes }) => {
      test.setTimeout(600_000);
      page.setDefaultTimeout(30_000);
      const say = (key: string) => sayIn(language, key);
      await platform.reset('day');
      const other = await signInOther(browser, address);
      await handleWhatComes({ page: other, say: (key) => sayIn('en', key) });
      await signInAndSkipTours(page);
      if (language === 'ar') await chooseLanguage(page, 'العربية');
      await handleWhatComes({ page, say });
      if (every) await platform.addLastingFault({ every, drop: 'after' });
      const day = { page, platform, pushes, other, say };
      for (const [line, live] of Object.entries(LINES)) await test.step(line, () => live(day));
      await test.step('a fresh browser shows all of it once', () => expectAllOnce(browser, address, say));
      await expectSent(platform, every ? SENT : { ...SENT, ...BEGUN });
      await other.context().close();
    });
  });
}
