import type { Locator, Page } from '@playwright/test';
import type { steer } from '../server/steer';
import { version } from '../src/config/version.json';
import { openStep, send, showCard } from './answering';
import { cutNetwork } from './cutNetwork';
import { expect } from './journey';
import { test } from './pushTest';
import { logOut } from './settings';
import { fillInCompany, sendForm, signInAndSkipTours, signInOther } from './signIn';

type Platform = ReturnType<typeof steer>;

test.use({ viewport: { width: 390, height: 844 } });

const bell = (page: Page) => page.getByTestId('home-screen-header_notifications-badge');
const heading = (page: Page, name: string) => page.getByRole('heading', { name });
const home = (page: Page) => page.getByRole('tab', { name: 'Home', selected: true });

const ARRIVED = [{ deviceOs: 'web', status: 201 }];
const QUIZ = { notificationKey: 'quiz', trainingId: '151', stepId: '1511', title: 'Basics', type: 'quiz' };

/** By default the one that says that the step "Basics" is open. */
const toLearner = (data: Record<string, string> = {}, title = 'New quiz') => ({
  company: 'acme',
  user: 7,
  title,
  body: 'Basics is open',
  data: { userId: '7', ...QUIZ, ...data },
});

/** The moment from which on messages arrive. */
async function untilReached(platform: Platform): Promise<void> {
  const isSaved = async () => (await platform.requests()).some(({ path }) => path.endsWith('/save-device-token'));
  await expect.poll(isSaved).toBe(true);
}

async function signIn(page: Page, platform: Platform): Promise<void> {
  await signInAndSkipTours(page);
  await untilReached(platform);
}

test('a message shows once, only to whom it is for, and a press opens what it is about', async ({
  page,
  context,
  platform,
  pushes,
}) => {
  await signIn(page, platform);
  const [saved] = (await platform.requests()).filter(({ path }) => path.endsWith('/save-device-token'));
  const device = { deviceOs: 'web', appVersion: version, packageId: 'com.palvex.learning' };
  expect(saved).toMatchObject({ method: 'POST', body: device });

  const other = await context.newPage();
  await other.goto('/');
  await expect(bell(other)).toContainText('3');
  // Each profile that still arrives would bring the platform's own number.
  let calls = 0;
  const isQuiet = async () => {
    const before = calls;
    calls = (await platform.requests()).length;
    return calls === before;
  };
  await expect.poll(isQuiet, { intervals: [1000] }).toBe(true);
  await platform.push(toLearner({ userId: '8' }, 'For somebody else'));
  expect(await platform.push(toLearner())).toEqual(ARRIVED);
  await expect.poll(pushes.list).toEqual(['New quiz']);
  for (const tab of [page, other]) await expect(bell(tab)).toHaveAccessibleName('Notifications, 4');
  const findRefusals = async () =>
    (await platform.reports()).events.filter(
      ({ name, properties }) => name === 'PushNotificationReceived' && /userMismatch/.test(JSON.stringify(properties)),
    );
  await expect.poll(findRefusals).not.toEqual([]);

  await pushes.press('New quiz');
  const findOpened = async () => {
    for (const tab of [page, other]) if (await heading(tab, 'Basics').isVisible()) return tab;
    return undefined;
  };
  await expect.poll(findOpened).toBeDefined();
  await (await findOpened())?.goBack();
  for (const tab of [page, other]) await expect(home(tab)).toBeVisible();
});

test('a press on what came while the app was closed opens it there, once', async ({
  page,
  context,
  platform,
  pushes,
}) => {
  await signIn(page, platform);
  const reopen = async (title: string) => {
    await pushes.press(title);
    const opened = await context.newPage();
    await opened.goto('/');
    return opened;
  };
  await page.close();
  // For a moment the worker still finds it, and it answers.
  await new Promise((goOn) => setTimeout(goOn, 1000));
  await platform.push(toLearner());
  await platform.push(toLearner({ userId: '8' }, 'For somebody else'));
  await expect.poll(pushes.list).toHaveLength(2);

  const other = await reopen('For somebody else');
  await expect(bell(other)).toBeVisible();
  await other.waitForTimeout(2000);
  await expect(home(other)).toBeVisible();
  await other.close();

  const opened = await reopen('New quiz');
  await opened.reload();
  await expect(heading(opened, 'Basics')).toBeVisible();
  await opened.goBack();
  await expect(home(opened)).toBeVisible();
  await opened.mouse.move(200, 300);
  await opened.mouse.down();
  await opened.mouse.move(200, 700, { steps: 10 });
  await opened.mouse.up();
  await opened.waitForTimeout(2000);
  await expect(home(opened)).toBeVisible();
});

test('a press asks first when an open step would be lost', async ({ page, platform, pushes }) => {
  await signIn(page, platform);
  await page.goto('/training/view/108');
  await page.getByRole('tab', { name: 'Steps' }).click();
  await page.getByTestId('training_step_touchable').filter({ hasText: 'Check' }).click();
  await expect(page.locator('iframe')).toBeVisible();
  await platform.push(toLearner());
  await expect.poll(pushes.list).toEqual(['New quiz']);

  const question = page.getByTestId('step_screen_step_validation_modal');
  await pushes.press('New quiz');
  await expect(question).toContainText('Step not validated yet');
  await question.getByRole('button', { name: 'Continue step' }).click();
  await expect(heading(page, 'Check')).toBeVisible();

  await platform.push(toLearner());
  await expect.poll(pushes.list).toEqual(['New quiz']);
  await pushes.press('New quiz');
  await question.getByRole('button', { name: 'Leave step' }).click();
  await expect(heading(page, 'Basics')).toBeVisible();
});

test('the time of a quiz stands still while a notification has led elsewhere', async ({ page, platform, pushes }) => {
  await openStep(page, 'One minute');
  await untilReached(platform);
  await page.getByRole('button', { name: "Let's go!" }).click();
  const clock = page.getByTestId('questions-screen').getByText(/^00:\d\d$/);
  await expect(clock).toHaveText(/:5\d/);
  const reminder = { notificationKey: 'courseReminder', trainingSubscriptions: JSON.stringify(COURSES) };
  await platform.push(toLearner(reminder, 'Reminder'));
  await expect.poll(pushes.list).toEqual(['Reminder']);
  await pushes.press('Reminder');
  await expect(heading(page, 'Notifications')).toBeVisible();
  const left = String(await clock.textContent());
  await page.waitForTimeout(2500);
  await expect(clock).toHaveText(left);
  await page.goBack();
  await expect(clock).toBeVisible();
  await expect(clock).not.toHaveText(left);
});

test('an exam that was begun before a notification about it counts once', async ({ page, platform, pushes }) => {
  await openStep(page, 'Written');
  await page.getByTestId('exam-launch').click();
  await page.getByTestId('open-question-answer').first().fill('Call');
  await platform.push(toLearner({ notificationKey: 'exam', stepId: '1515', title: 'Written', type: 'exam' }));
  await expect.poll(pushes.list).toEqual(['New quiz']);
  await pushes.press('New quiz');
  await page.getByRole('button', { name: "Don't submit" }).click();

  await page.getByTestId('exam-launch').click();
  await page.getByTestId('open-question-answer').first().fill('Call 112');
  for (const circle of [2, 3]) await showCard(page, circle);
  await send(page);
  await expect(page.getByText('Correction pending')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'Written')).toBeVisible();
  await expect(page.getByText('Correction pending')).toBeVisible();
  await expect(page.getByTestId('questions-screen')).toHaveCount(0);
});

test('a press asks first when a signature would be lost', async ({ page, platform, pushes }) => {
  await signIn(page, platform);
  await page.goto('/training/view/190/sessions/1901');
  const pad = page.getByRole('main').getByTestId('session_sign_attendance_area');
  await pad.frameLocator('iframe').locator('canvas[width]').click();
  const validate = page.getByRole('button', { name: 'Validate' });
  await expect(validate).toBeEnabled();
  const question = page.getByRole('alertdialog', { name: 'Are you leaving?' });
  for (const answer of ['Cancel', 'Exit']) {
    await expect(validate).toBeEnabled();
    await platform.push(toLearner());
    await expect.poll(pushes.list).toEqual(['New quiz']);
    await pushes.press('New quiz');
    await question.getByRole('button', { name: answer }).click();
  }
  await expect(heading(page, 'Basics')).toBeVisible();
});

test('what a colleague writes opens in its talk, unless that is muted', async ({
  page,
  browser,
  address,
  platform,
  pushes,
}) => {
  await signIn(page, platform);
  const other = await signInOther(browser, address);
  await other.goto('/community/talk/15');
  const write = async (text: string) => {
    await other.getByRole('textbox', { name: 'Write your message...' }).fill(text);
    await other.getByRole('button', { name: 'Send', exact: true }).click();
  };
  await write('Hello');
  await expect.poll(pushes.list).toHaveLength(1);
  const before = (await platform.requests()).length;
  const [title = ''] = await pushes.list();
  await pushes.press(title);
  await expect(page.getByText('Hello', { exact: true })).toBeVisible();
  const asked = (await platform.requests()).slice(before).filter(({ path }) => path.includes('getTalkMessages'));
  expect(asked.filter(({ path }) => !path.includes('talkId=15&'))).toEqual([]);

  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.getByTestId('community-talk-15').click({ delay: 700 });
  const isMuted = page.waitForResponse(/updateNotificationMutedState/);
  await page.getByRole('button', { name: 'Mute notifications in this talk', exact: true }).click();
  await isMuted;
  await write('Nobody hears this');
  await expect(page.getByText('Nobody hears this', { exact: true })).toBeAttached();
  await page.waitForTimeout(1000);
  expect(await pushes.list()).toEqual([]);
});

test('Back leads from a notification to a message that is half written', async ({ page, platform, pushes }) => {
  await signIn(page, platform);
  await page.goto('/community/talk/15');
  const field = page.getByRole('textbox', { name: 'Write your message...' });
  await field.pressSequentially('Half a mes');
  await platform.push(toLearner());
  await expect.poll(pushes.list).toEqual(['New quiz']);
  await pushes.press('New quiz');
  await expect(heading(page, 'Basics')).toBeVisible();
  await page.goBack();
  await expect(field).toBeVisible();
  await expect(field).toHaveValue('Half a mes');
});

test('after a logout without a network the next user alone is told', async ({ page, context, platform, pushes }) => {
  await signIn(page, platform);
  await platform.push(toLearner({}, 'Private'));
  await expect.poll(pushes.list).toEqual(['Private']);
  await cutNetwork(page);
  await logOut(page);
  const company = page.getByPlaceholder('What is your platform URL?');
  await expect(company).toBeVisible();
  await expect.poll(pushes.list).toEqual([]);
  // The login page is there a moment before the app has tried to give the subscription up.
  await page.waitForTimeout(1000);
  await platform.push(toLearner({}, 'Private'));
  await context.setOffline(false);
  await expect.poll(() => platform.push(toLearner())).toEqual([{ deviceOs: 'web', status: 410 }]);
  expect(await platform.push(toLearner())).toEqual([]);

  await fillInCompany(page);
  await sendForm(page, 'discreet', 'discreet-1');
  await expect.poll(() => platform.push({ ...toLearner({ userId: '10' }), user: 10 })).toEqual(ARRIVED);
  await expect.poll(pushes.list).toEqual(['New quiz']);
});

test('a message that comes in the moment of a logout is left to nobody', async ({
  page,
  context,
  platform,
  pushes,
}) => {
  await signIn(page, platform);
  // Another tab has the subscription in hand, so that the moment lasts.
  const other = await context.newPage();
  await other.goto('/push.js');
  await other.evaluate(
    () =>
      new Promise<void>((isHeld) => {
        const wait = new Promise<void>((letGo) => Object.assign(window, { letGo }));
        void navigator.locks.request('push/token', () => {
          isHeld();
          return wait;
        });
      }),
  );
  await logOut(page);
  await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();
  await platform.push(toLearner({}, 'Private'));
  await expect.poll(pushes.list).toEqual(['Private']);
  await other.evaluate('letGo()');
  await expect.poll(pushes.list).toEqual([]);
});

const MODULES = [
  { trainingId: 101, trainingTitle: 'First aid', moduleId: 1, moduleTitle: 'Basics' },
  { trainingId: 108, trainingTitle: 'Ladders', moduleId: 2, moduleTitle: 'Up and down' },
];
const COURSES = [
  { courseId: 101, courseName: 'First aid' },
  { courseId: 103, courseName: 'Travel rules' },
];

test('each kind leads to its own page', async ({ page, platform, pushes }) => {
  await signIn(page, platform);
  const follow = async (data: Record<string, string>, expected: Locator) => {
    const title = data.notificationKey ?? '';
    expect(await platform.push(toLearner(data, title))).toEqual(ARRIVED);
    await expect.poll(pushes.list).toEqual([title]);
    await pushes.press(title);
    await expect(expected).toBeVisible();
  };
  const modules = page.getByTestId('modules-screen');
  await follow({ notificationKey: 'module_open', modules: JSON.stringify(MODULES) }, modules.getByText('Up and down'));
  await follow(
    { notificationKey: 'notifyUserColdEvaluation', evaluationId: '22' },
    page.getByText('Three months later'),
  );
  const pinned = { notificationKey: 'notifyPinnedMessageCommunityTalk', title: 'Pinned', messageId: '1203' };
  await follow(pinned, page.getByTestId('message-see-talk'));
  const reminderOf = (courses: typeof COURSES) => ({
    notificationKey: 'courseReminder',
    trainingSubscriptions: JSON.stringify(courses),
  });
  await follow(reminderOf(COURSES), page.getByTestId('notif_card').first());
  // The second one comes while the first course is in view.
  for (const course of COURSES) await follow(reminderOf([course]), heading(page, course.courseName).first());
});

test.describe('without the permission', () => {
  test.use({ isAllowed: false });

  test('nothing is asked of the push service, and nobody complains', async ({ page, platform }) => {
    await signInAndSkipTours(page);
    await page.waitForTimeout(2000);
    expect((await platform.requests()).filter(({ path }) => path.endsWith('/save-device-token'))).toEqual([]);
    await expect(page.getByRole('alert')).toHaveText('');
  });
});
