import type { Locator, Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';
import { test as testWithPushes } from './pushTest';
import { setVisibility } from './setVisibility';
import { enterCompany, sendForm } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const LOCK = '/api-mobile/domoscio/lock';

const row = (page: Page) => page.getByTestId('home-list-domoscio-row');
const forward = (page: Page) => page.getByTestId('domoscio-quiz-forward');
const today = (page: Page) => page.getByTestId('domoscio-start-circle');
const choose = (page: Page, name: string) =>
  page.getByRole(/^(Gloves|Plaster|Sugar)/.test(name) ? 'checkbox' : 'radio', { name }).click();

async function signInAs(page: Page, username: string): Promise<void> {
  await enterCompany(page);
  await sendForm(page, username, `${username}-1`);
}

async function openSpace(page: Page): Promise<void> {
  await signInAs(page, 'mindful');
  await row(page).click();
}

/** By keys, as they have to stand. */
async function sortRows(page: Page, names: string[]): Promise<void> {
  for (const [index, name] of names.entries()) {
    const grip = page.getByRole('button', { name: new RegExp(`^${name}, .* out of`) });
    const place = Number.parseInt((await grip.getAttribute('aria-label'))?.split(', ')[1] ?? '', 10);
    for (let step = index + 1; step < place; step += 1) await grip.press('ArrowUp');
  }
}

async function start(page: Page): Promise<void> {
  await page.getByRole('button', { name: "Let's go!" }).click();
}

test('a learner repeats what is due', async ({ page, platform }) => {
  await signInAs(page, 'mindful');
  await expect(row(page)).toHaveText('6questions to answer');
  await row(page).click();
  await expect(today(page)).toHaveText('6');
  await expect(page.getByTestId('domoscio-day-1')).toHaveText('2In 3 days');

  await page.getByRole('tab', { name: 'Progress' }).click();
  const objective = page.getByTestId('domoscio-objective').filter({ hasText: 'First aid' });
  await expect(objective).toHaveText('First aid20/01/20243 skills55%');
  await objective.click();
  await expect(page.getByText('For a few months')).toBeVisible();
  await page.getByRole('tab', { name: 'Memos' }).click();

  await start(page);
  await page.getByTestId('pinchable-image').click();
  await page.keyboard.press('Escape');
  await choose(page, 'Running water');
  await forward(page).dblclick();
  await expect(page.getByText('Lukewarm water, for twenty minutes.')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Running water, Good answer' })).toBeVisible();
  await forward(page).click();

  await choose(page, 'Gloves');
  await choose(page, 'Sugar');
  await forward(page).click();
  for (const name of ['Gloves, Good answer', 'Sugar, Wrong answer', 'Plaster, Correction']) {
    await expect(page.getByRole('checkbox', { name })).toBeVisible();
  }
  await forward(page).click();

  await page.getByRole('button', { name: /Choose an answer/ }).click();
  await page.getByRole('radio', { name: String.raw`\frac{1}{4}` }).click();
  await page.getByPlaceholder('Write your answer').pressSequentially('FOURTH ');
  await forward(page).click();
  await expect(page.getByText('One of four equal parts is a quarter.')).toBeVisible();
  await forward(page).click();

  await sortRows(page, ['Cool water', 'Plaster', 'Ice pack']);
  await forward(page).click();
  await expect(page.getByText('Each of them in its place.')).toBeVisible();
  await page.getByRole('button', { name: 'Correction' }).click();
  await page.getByRole('button', { name: 'My answers' }).click();
  await forward(page).click();

  await page.getByPlaceholder('Write your answer here').fill('twenty minutes');
  await forward(page).click();
  await expect(page.getByText('Long enough for the heat to leave the skin.')).toBeVisible();
  await forward(page).click();

  await choose(page, 'I will do it');
  await forward(page).click();
  await expect(page.getByText('You will be glad to have it one day.')).toBeVisible();
  await forward(page).click();

  await expect(page.getByRole('heading', { name: "Congratulations, today's goal is achieved!" })).toBeVisible();
  await expect(page.getByTestId('domoscio-results-score')).toHaveText('4/5Correct answers');
  await expect(page.getByTestId('domoscio-results-challenges')).toHaveText('1/1Challenge accepted');
  await expect(page.getByTestId('domoscio-results-reviews')).toHaveText('1Reminder in 1 day');
  await expect(page.getByText('2 courses, 4 skills')).toBeVisible();
  const calls = (await platform.requests()).filter(({ method, path }) => method === 'POST' && path.startsWith(LOCK));
  expect(calls.map(({ path }) => path.slice(LOCK.length))).toEqual([
    '/post-learning-session',
    ...Array(6).fill('/post-event'),
    '/close-learning-session/500',
  ]);
  expect(JSON.stringify(await platform.reports())).not.toContain('twenty');

  await page.getByRole('button', { name: 'My answers' }).click();
  await expect(page.getByText('6 answers')).toBeVisible();
  const card = page.getByRole('button', { name: /What do you need for a cut\?.*Wrong answer/ });
  await card.click();
  await page.keyboard.press('Escape');
  await page.goBack();
  await expect(page.getByRole('checkbox', { name: 'Plaster, Correction' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(card).toBeFocused();
  await page.getByRole('button', { name: 'My space' }).click();
  await expect(page.getByText('You have pending reminders')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(row(page)).toHaveText('1 daybefore next memos');
});

test('whoever pauses goes on later, and what the partner has refused does not count', async ({ page, platform }) => {
  await openSpace(page);
  await start(page);
  await choose(page, 'Running water');
  await forward(page).click();
  await page.getByText('Good answer').waitFor();
  await forward(page).click();
  await choose(page, 'Gloves');
  await platform.addFault({ method: 'POST', path: `${LOCK}/post-event`, status: 404 });
  await forward(page).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('3/6')).toBeVisible();
  await cutNetwork(page);
  // The page makes room for the notice.
  await page.getByRole('status').getByText('No internet connection').waitFor();
  await page.getByRole('button', { name: 'Pause' }).click();
  await expect(page.getByText('Bravo, there is still reminders to do today!')).toBeVisible();
  await expect(page.getByTestId('domoscio-results-score')).toHaveText('1/1Correct answer');
  // What comes next has to be asked for.
  await page.context().setOffline(false);
  await expect(page.getByTestId('domoscio-results-reviews')).toHaveText('5Reminders to do today');
  await page.reload();
  await expect(row(page)).toHaveText('5questions to answer');
});

test('an answer whose receipt gets lost counts once, and other tabs hear of it', async ({
  page,
  context,
  platform,
}) => {
  await openSpace(page);
  const other = await context.newPage();
  await other.goto('/');
  await row(other).click();
  await start(other);
  await choose(other, 'Running water');

  await platform.addFault({ method: 'POST', path: `${LOCK}/post-event`, times: 1, drop: 'after' });
  await start(page);
  await choose(page, 'Running water');
  await forward(page).click();
  await expect(page.getByText('Good answer')).toBeVisible();
  await expect(page.getByText('Something went wrong')).toBeHidden();
  await forward(other).click();
  await expect(other.getByText('Good answer')).toBeVisible();
  const events = (await platform.requests()).filter(({ path }) => path === `${LOCK}/post-event`);
  expect(events).toHaveLength(1);
});

test('nobody has to wait on a dead line, and what has not arrived is asked again', async ({ page }) => {
  await openSpace(page);
  await start(page);
  await choose(page, 'Running water');
  await holdCalls(page.context(), `**${LOCK}/post-event`);
  await forward(page).click();
  await cutNetwork(page);
  await expect(page.getByTestId('offline-notice')).toBeVisible();
  await page.goBack();
  await expect(today(page)).toHaveText('5');
  await page.context().setOffline(false);
  await expect(today(page)).toHaveText('6');
});

testWithPushes('whatever leads out of a session, no answer is asked for twice', async ({ page, platform, pushes }) => {
  await openSpace(page);
  await start(page);
  await choose(page, 'Running water');
  await platform.addFault({ method: 'POST', path: `${LOCK}/post-event`, delay: 2000 });
  await forward(page).click();
  await page.goBack();
  await expect(page.getByText('Good answer')).toBeVisible();
  await forward(page).click();

  await choose(page, 'Gloves');
  const openNotification = async () => {
    const data = { userId: '19', notificationKey: 'notifyUsersClassroomRegistered' };
    await platform.push({ company: 'acme', user: 19, title: 'Registered', body: 'See you there', data });
    await expect.poll(pushes.list).toEqual(['Registered']);
    await pushes.press('Registered');
  };
  const comeBack = async () => {
    await expect(page.getByRole('heading', { name: 'Upcoming classroom sessions' })).toBeVisible();
    // The page before fades out.
    await expect(page.getByTestId('domoscio-learning-session')).toHaveCount(0);
    await page.goBack();
  };
  const question = page.getByRole('alertdialog', { name: 'Are you leaving?' });
  await openNotification();
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByText('2/6')).toBeVisible();
  await openNotification();
  await question.getByRole('button', { name: 'Exit' }).click();
  await comeBack();
  await expect(page.getByText('1/5')).toBeVisible();

  await choose(page, 'Gloves');
  await choose(page, 'Plaster');
  await platform.addFault({ method: 'POST', path: `${LOCK}/post-event`, delay: 2000 });
  await forward(page).click();
  await openNotification();
  await comeBack();
  await expect(page.getByText('1/4')).toBeVisible();
  const events = (await platform.requests()).filter(({ path }) => path === `${LOCK}/post-event`);
  expect(events.map(({ body }) => Object(body).contentId)).toEqual([9001, 9002]);
});

test('without an answer from the platform nothing is called empty, and no answer gets lost', async ({
  page,
  platform,
}) => {
  await signInAs(page, 'mindful');
  await row(page).waitFor();
  await platform.addFault({ method: 'GET', path: `${LOCK}/pending-memo`, times: 1, status: 500 });
  await row(page).click();
  await expect(page.getByText('Something went wrong, please try again later')).toBeVisible();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(today(page)).toHaveText('6');

  await start(page);
  await choose(page, 'Running water');
  await platform.addFault({ method: 'POST', path: `${LOCK}/post-event`, times: 1, status: 500 });
  await forward(page).click();
  await expect(page.getByRole('alert').filter({ hasText: 'Something went wrong' })).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Running water' })).toBeChecked();
  await forward(page).click();
  await expect(page.getByText('Good answer')).toBeVisible();
  const bodies = (await platform.requests()).flatMap(({ path, body }) => (path === `${LOCK}/post-event` ? [body] : []));
  expect(bodies).toHaveLength(2);
  expect(bodies[0]).toEqual(bodies[1]);

  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'My space' }).click();
  await expect(today(page)).toHaveText('5');
  // Of all that were asked for before, some may still be on their way.
  let fetches = 0;
  page.on('request', (request) => {
    if (request.url().endsWith(`${LOCK}/pending-memo`)) fetches += 1;
  });
  await cutNetwork(page);
  await expect(page.getByTestId('offline-notice')).toBeVisible();
  await expect(today(page)).toHaveText('5');
  await page.context().setOffline(false);
  await expect.poll(() => fetches).toBe(1);
  for (const state of ['hidden', 'visible'] as const) await setVisibility(page, state);
  await expect.poll(() => fetches).toBe(2);
});

test('what cannot be shown is passed over', async ({ page, platform }) => {
  await signInAs(page, 'regular');
  await page.getByRole('dialog', { name: 'Give your opinion' }).getByRole('button', { name: 'Close' }).click();
  await row(page).click();
  await start(page);
  for (const place of ['1/2', '2/2']) {
    await expect(page.getByText(place)).toBeVisible();
    await expect(page.getByText('An error occurred while displaying the question')).toBeVisible();
    await forward(page).click();
  }
  await expect(today(page)).toHaveText('2');
  const paths = (await platform.requests()).map(({ path }) => path);
  expect(paths.filter((path) => /post-event|close/.test(path))).toEqual([]);
});

test.describe('on a phone that lies on its side', () => {
  test.use({ viewport: { width: 844, height: 390 } });

  test('the answers move out from under their feedback', async ({ page }) => {
    await openSpace(page);
    await start(page);
    await choose(page, 'Running water');
    await forward(page).click();
    const readTop = async (element: Locator) => (await element.boundingBox())?.y ?? 0;
    const feedback = page.getByText('Good answer');
    const below = page.getByRole('radio', { name: 'Butter' });
    await expect.poll(async () => (await readTop(feedback)) - (await readTop(below))).toBeGreaterThan(40);
  });
});

test('Home leads to the memorisation although the first answers get lost', async ({ page, platform }) => {
  await enterCompany(page);
  for (const path of ['/api-mobile/users/get-user-tggl-context', '/flags', '/mw/mobiles/getUserProfile']) {
    await platform.addFault({ path, drop: 'after', method: path === '/flags' ? 'POST' : 'GET' });
  }
  await sendForm(page, 'mindful', 'mindful-1');
  await expect(row(page)).toHaveText('6questions to answer');
});
