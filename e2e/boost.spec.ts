import type { Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';
import { test as testWithPushes } from './pushTest';
import { logOut } from './settings';
import { setVisibility } from './setVisibility';
import { signInAndSkipTours, signInForFirstTime } from './signIn';

const PHONE = { viewport: { width: 390, height: 844 } };
test.use(PHONE);
testWithPushes.use(PHONE);

const course = (page: Page, title: string) => page.getByTestId('boost_training_item').filter({ hasText: title });
const place = (page: Page) => page.getByTestId('boost_question_place');
const STORE = '/mw/boosts/storeBoost';

const verdict = (page: Page, name: string) => page.getByRole('dialog', { name });
const next = (page: Page) => page.getByRole('button', { name: 'Next' });
const submit = (page: Page) => page.getByRole('button', { name: 'Submit answer' }).click();

async function openBoost(page: Page): Promise<void> {
  await page.getByTestId('navbar_menu_item_MyLearningNavigator').click();
  await page.getByTestId('my_learning_card_boost').click();
}

const skipSlides = (page: Page) => page.getByTestId('sliding_page_button_skip').getByRole('button').click();

/** Past the slides of the first visit. */
async function signInToBoost(page: Page): Promise<void> {
  await signInAndSkipTours(page);
  await openBoost(page);
  await skipSlides(page);
}

const start = (page: Page) => page.getByRole('button', { name: 'Start boost' });

async function chooseTime(page: Page): Promise<void> {
  await course(page, 'Hygiene').click();
  await page.getByRole('radio', { name: '≈ 5 min' }).click();
}

async function begin(page: Page): Promise<void> {
  await chooseTime(page);
  await start(page).click();
}

async function answerFirst(page: Page): Promise<void> {
  await page.getByRole('checkbox', { name: 'False' }).click();
  await submit(page);
}

async function answerOthers(page: Page, drying: string): Promise<void> {
  await page.getByRole('radio', { name: drying }).click();
  await submit(page);
  await next(page).click();
  // A phone's keyboard adds the space.
  await page.getByTestId('fillintheblanks_question_item').fill('TWENTY ');
  await submit(page);
}

test('slides and a tour lead to the courses, which a search keeps while one of them is open', async ({
  page,
  platform,
}) => {
  const readQueries = async () =>
    (await platform.requests()).flatMap(({ path }) => path.split('/boosts/getBoostData?')[1] ?? []);
  await signInForFirstTime(page);
  await openBoost(page);
  await skipSlides(page);
  for (const section of ['Top courses to improve', 'Learning paths to boost', 'Courses to boost']) {
    const tooltip = page.getByTestId('tour-tooltip').filter({ hasText: section });
    await expect(page.getByText(section.toUpperCase()).first()).toBeInViewport();
    await tooltip.getByTestId('tour-main-button').click();
  }
  await expect(page.getByRole('heading', { name: 'Hello, Lea!' })).toBeInViewport();
  await expect(course(page, 'Interviews')).toContainText('Best score 0%');
  await expect(course(page, 'Welcome')).not.toContainText('Best score');

  const field = page.getByPlaceholder('Search');
  await field.pressSequentially('typ', { delay: 50 });
  await expect(page.getByText('The results of your search for "typ"')).toBeVisible();
  await expect(page.getByText('1 result', { exact: true })).toBeVisible();
  await course(page, 'Typing').click();
  await expect(page.getByRole('radio', { name: '≈ 10 min' })).toBeDisabled();
  await page.goBack();
  await expect(field).toHaveValue('typ');
  await expect(page.getByTestId('boost_training_item')).toHaveCount(1);
  expect(await readQueries()).toEqual([
    'itemsPerPage=16&searchByName=&topTrainingsLimit=5',
    'itemsPerPage=16&searchByName=typ&topTrainingsLimit=5',
  ]);

  const skip = page.getByTestId('sliding_page_button_skip');
  await page.getByRole('button', { name: 'Information' }).click();
  await skipSlides(page);
  await expect(skip).toHaveCount(0);
  await expect(field).toHaveValue('typ');
  await page.getByRole('button', { name: 'Information' }).click();
  await expect(skip).toBeVisible();
  await page.goBack();
  // The page beneath is there all the time.
  await expect(skip).toHaveCount(0);
  await expect(field).toHaveValue('typ');
  await page.goBack();
  await page.getByTestId('my_learning_card_boost').click();
  await expect(field).toHaveValue('');
  const targets = (await platform.requests()).flatMap(({ body }) => Object(body).target ?? []);
  expect(targets.filter((target) => target === 'boost_onboarding')).toHaveLength(1);
});

test('what could not be loaded says so, and comes with the network', async ({ page, context, platform }) => {
  await signInToBoost(page);
  await cutNetwork(page);
  await page.getByTestId('boost_learning_path_item').filter({ hasText: 'Management' }).click();
  const failure = page.getByTestId('boost-load-failure');
  await expect(failure).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByText('COURSES (2)')).toBeVisible();
  await page.goBack();

  await platform.addFault({ method: 'GET', path: '/mw/boosts/getBoostData', status: 500 });
  const field = page.getByPlaceholder('Search');
  await field.fill('wel');
  await expect(failure).toBeVisible();
  await expect(course(page, 'Hygiene')).toHaveCount(0);
  await failure.getByRole('button').click();
  await expect(page.getByText('1 result', { exact: true })).toBeVisible();
  await expect(field).toHaveValue('wel');
});

test('a run that cannot begin leads back, begins with the network, and holds nobody on a dead line', async ({
  page,
  context,
}) => {
  await signInToBoost(page);
  await chooseTime(page);
  await cutNetwork(page);
  await start(page).click();
  await expect(page.getByRole('alert').getByText('No internet connection')).toBeVisible();
  await page.getByTestId('boost_introduction_loader').getByRole('button', { name: 'Back' }).click();
  await start(page).click();
  await context.setOffline(false);
  await expect(place(page)).toHaveText('QUESTION 1 / 3');

  await answerFirst(page);
  await page.goBack();
  await holdCalls(context, `**${STORE}`);
  const exit = page.getByTestId('modal_confirm_button');
  await exit.click();
  await expect(exit).toBeDisabled();
  await context.setOffline(true);
  await exit.click();
  await expect(start(page)).toBeVisible();
});

test('a run needs no network until it is stored', async ({ page, context, platform }) => {
  await signInToBoost(page);
  await begin(page);
  await expect(place(page)).toHaveText('QUESTION 1 / 3');
  await expect(page).toHaveTitle('Hygiene');
  await cutNetwork(page);
  await answerFirst(page);
  await expect(verdict(page, 'Good answer')).toContainText('Water alone only spreads the dirt.');
  await next(page).click();
  await answerOthers(page, 'The apron');
  await expect(page.getByTestId('boost_question_header')).toContainText('66%');
  await page.getByRole('button', { name: 'Explanation' }).click();
  const picture = verdict(page, 'Good answer').locator('img');
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);

  const finish = page.getByRole('button', { name: 'Finish boost' });
  await finish.click();
  await expect(page.getByRole('alert').getByText('No internet connection')).toBeVisible();
  await context.setOffline(false);
  await finish.click();
  await expect(page.getByText('Keep it up, you will get there!')).toBeVisible();
  await expect(page.getByText('Since last try')).toBeHidden();
  await expect(page.getByTestId('boost_results_training')).toContainText('Score66%');
  await page.getByRole('button', { name: 'Exit' }).click();
  await expect(page.getByText('Do you feel this boost has helped you review your course?')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(course(page, 'Hygiene')).toContainText('Best score 66%');
  const sent = (await platform.requests()).filter(({ path }) => path === STORE);
  expect(sent.map(({ body }) => body)).toEqual([
    expect.objectContaining({
      'questions[0][responseuser]': 'no',
      'questions[1][choices][0][checked]': '0',
      'questions[1][choices][1][checked]': '1',
      'questions[2][data]': '{"0":"TWENTY"}',
    }),
  ]);
});

test('a run waits behind a call, asks before it is left, and skips no question', async ({ page, platform }) => {
  await signInToBoost(page);
  await chooseTime(page);
  await start(page).dblclick();
  const countdown = page.getByTestId('boost-countdown');
  await countdown.waitFor();
  await setVisibility(page, 'hidden');
  const left = await countdown.innerText();
  expect(await page.evaluate(() => String(getSelection()))).toBe('');
  await page.waitForTimeout(2500);
  await expect(countdown).toHaveText(left);
  await setVisibility(page, 'visible');

  await answerFirst(page);
  await expect(verdict(page, 'Good answer')).toBeVisible();
  await next(page).dblclick();
  await expect(place(page)).toHaveText('QUESTION 2 / 3');
  await page.goBack();
  const question = verdict(page, 'Do you want to leave the boost?');
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(place(page)).toHaveText('QUESTION 2 / 3');
  await page.goBack();
  await platform.addFault({ method: 'POST', path: STORE, status: 500, times: 2 });
  for (const _ of ['in vain', 'in vain', 'stored']) await question.getByRole('button', { name: 'Exit' }).click();
  await start(page).click();
  await expect(page.getByTestId('boost_introduction_container')).toContainText('33%');
  await page.goBack();
  await expect(start(page)).toBeVisible();
  await page.goBack();
  await expect(course(page, 'Hygiene')).toContainText('Best score 33%');
});

testWithPushes('a notification leads out of a run for good, or not at all', async ({ page, platform, pushes }) => {
  const press = async () => {
    const data = { userId: '7', notificationKey: 'notifyUsersClassroomRegistered' };
    await platform.push({ company: 'acme', user: 7, title: 'New session', body: 'Come', data });
    await expect.poll(pushes.list).toEqual(['New session']);
    await pushes.press('New session');
  };
  const question = verdict(page, 'Do you want to leave the boost?');
  await signInToBoost(page);
  await begin(page);
  await answerFirst(page);
  await press();
  await question.getByRole('button', { name: 'Cancel' }).click();
  await next(page).click();
  await page.getByRole('radio', { name: 'A paper towel' }).click();
  await submit(page);
  await press();
  await question.getByRole('button', { name: 'Exit' }).click();
  await expect(page).toHaveTitle('Upcoming classroom sessions');
  await page.goBack();
  await expect(start(page)).toBeVisible();
  await page.goBack();
  await expect(course(page, 'Hygiene')).toContainText('Best score 66%');
  expect((await platform.requests()).filter(({ path }) => path === STORE)).toHaveLength(1);
});

test('a run can be made by keys alone', async ({ page }) => {
  await signInToBoost(page);
  await course(page, 'Hygiene').focus();
  await page.keyboard.press('Enter');
  const reach = async (name: RegExp) => {
    // The page itself, or a list in it, holds the texts of all its controls.
    const readFocused = () =>
      page.evaluate(() => {
        const control = document.activeElement?.closest('button, [role="button"], [role="radio"], [role="checkbox"]');
        return control?.ariaLabel || control?.textContent || '';
      });
    await expect(async () => {
      await page.keyboard.press('Tab');
      expect(await readFocused()).toMatch(name);
    }).toPass({ intervals: [50] });
  };
  const press = async (name: RegExp, key = 'Enter') => {
    await reach(name);
    await page.keyboard.press(key);
  };
  await press(/≈ 5 min/, 'Space');
  await press(/Start boost/);
  await expect(place(page)).toBeFocused();
  for (const answer of [/^False/, /^A paper towel/]) {
    await press(answer, 'Space');
    await press(/Submit answer/);
    await expect(verdict(page, 'Good answer')).toBeFocused();
    await press(/^Next/);
    await expect(place(page)).toBeFocused();
  }
  await page.keyboard.press('Tab');
  await page.keyboard.type('20');
  await press(/Submit answer/);
  await press(/Finish boost/);
  await expect(page.getByText('Wow, perfect score!')).toBeVisible();
});

test('whoever has finished no quiz hears what to do', async ({ page }) => {
  await signInAndSkipTours(page, 'discreet');
  await openBoost(page);
  await skipSlides(page);
  await expect(page.getByText('You have no course to boost yet...')).toBeVisible();
});

test('a logout in another tab ends a run without a question', async ({ page, context }) => {
  await signInToBoost(page);
  await begin(page);
  await expect(place(page)).toHaveText('QUESTION 1 / 3');
  const other = await context.newPage();
  await other.goto('/');
  await logOut(other);
  await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();
});
