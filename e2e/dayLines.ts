import type { Locator, Page } from '@playwright/test';
import type { steer } from '../server/steer';
import { lessonOf, offlinePackage, takeTest } from './cranes';
import { cutNetwork } from './cutNetwork';
import { expect } from './journey';
import { PHOTO } from './photo';
import type { openPushService } from './pushService';
import { logOut } from './settings';
import { draw } from './signing';

export interface Day {
  page: Page;
  platform: ReturnType<typeof steer>;
  pushes: Awaited<ReturnType<typeof openPushService>>;
  /** Of a colleague, who speaks English. */
  other: Page;
  /** The learner's language. */
  say: (key: string) => string;
}

type Learner = Pick<Day, 'page' | 'say'>;

const COLLEAGUE = 'Dina Petrov';
const STEPS = ['Map', 'Ride', 'Timetable', 'Ticket', 'Announcement', 'Signals', 'Doors', 'Safety', 'Lost and found'];

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const stepOf = (page: Page, name: string) =>
  page.getByTestId('training_step_touchable').filter({ has: page.getByText(name, { exact: true }) });
const picked = (page: Page) => page.waitForEvent('filechooser').then((chooser) => chooser.setFiles(PHOTO));

/** Closes whatever explains itself or asks for an opinion on the way, and tries again what could not be loaded. */
export async function handleWhatComes({ page, say }: Learner): Promise<void> {
  const failed = page.getByRole('main').filter({ hasText: say('something_went_wrong') });
  const controls = [
    page.getByTestId('feedback-close'),
    page.getByTestId('sliding_page_button_skip').getByRole('button'),
    failed.getByRole('button', { name: say('retry') }),
    page.getByTestId('uploaded-file').getByRole('button', { name: say('retry') }),
  ];
  for (const control of controls) {
    // The toast can also go by itself.
    const press = () =>
      control
        .last()
        .click({ timeout: 2000 })
        .catch(() => undefined);
    await page.addLocatorHandler(control.last(), press, { noWaitAfter: true });
  }
}

/** Does it again where the app says that it has failed. */
export async function insist(page: Page, act: () => Promise<unknown>, done: Locator): Promise<void> {
  const toast = page.getByRole('alert').filter({ hasText: /./ });
  const failure = toast.or(page.getByTestId('error-page-button'));
  await act();
  await expect(done.or(failure).first()).toBeVisible();
  if (await done.first().isVisible()) return;
  // The toast can also tell of something else, while this goes on.
  await expect(toast).toHaveCount(0);
  if (!(await done.first().isVisible())) await insist(page, act, done);
}

/** Back to where the tabs are, as far as that is. */
async function openTab(page: Page, name: string): Promise<void> {
  const tab = page.getByTestId(`navbar_menu_item_${name}`);
  await expect(async () => {
    if (!(await tab.isVisible())) await page.goBack();
    // A page that is still on its way can cover it.
    await tab.click({ timeout: 1000 });
  }).toPass({ timeout: 20_000 });
}

async function openMyLearning(page: Page, card: string): Promise<void> {
  await openTab(page, 'MyLearningNavigator');
  await page.getByTestId(`my_learning_card_${card}`).click();
}

async function openCourse({ page, say }: Learner, title: string, progress: 'not_started' | 'ongoing'): Promise<void> {
  await openMyLearning(page, 'trainings');
  await page.getByRole('tab', { name: say(progress) }).click();
  await page.mouse.move(200, 500);
  const course = button(page, title);
  let turns = 0;
  await expect(async () => {
    turns += 1;
    // Down through the list, and again from its top: a course that comes late can stand above.
    if (!(await course.isVisible())) await page.mouse.wheel(0, turns % 8 ? 800 : -10_000);
    await expect(course).toBeVisible({ timeout: 500 });
  }).toPass({ timeout: 20_000 });
  await course.click();
  await page.getByRole('tab', { name: say('trainings_steps') }).click();
}

async function watchToEnd(film: Locator): Promise<void> {
  await expect.poll(() => film.evaluate(({ duration }: HTMLVideoElement) => duration)).toBeGreaterThan(0);
  await film.evaluate(async (video: HTMLVideoElement) => {
    video.currentTime = video.duration - 1;
    await video.play();
  });
  await expect.poll(() => film.evaluate(({ ended }: HTMLVideoElement) => ended)).toBe(true);
}

async function makePairs(page: Page): Promise<void> {
  const pairs = page.getByTestId('dragndrop_question_pair').filter({ visible: true });
  await button(page, 'Burn').click();
  await button(page, 'Cool water').click();
  await expect(pairs).toHaveCount(1);
  await button(page, 'Cut').click();
  await button(page, 'Plaster').click();
  // The last two find each other.
  await expect(pairs).toHaveCount(3);
}

/** Where laptop, mug and plant stand on the picture. */
const SPOTS = [
  [0.31, 0.58],
  [0.51, 0.61],
  [0.93, 0.6],
] as const;

async function markSpots(page: Page): Promise<void> {
  const picture = page.getByTestId('imagehotspot_question_item');
  const { width = 0, height = 0 } = (await picture.boundingBox()) ?? {};
  for (const [x, y] of SPOTS) await picture.click({ position: { x: x * width, y: y * height } });
}

export const messageWith = (page: Page, text: string): Locator =>
  page.getByTestId(/^community-message-/).filter({ has: page.getByText(text, { exact: true }) });

async function write(page: Page, text: string): Promise<void> {
  await page.getByTestId('community-writer-input').fill(text);
  const sent = messageWith(page, text);
  const send = page.locator('[data-testid="community-writer-send"]:enabled');
  const press = async () => {
    // Nobody can press again while the message is on its way.
    await expect(sent.or(send).first()).toBeVisible();
    if (await send.isVisible()) await send.click();
  };
  await insist(page, press, sent);
}

async function readNews({ page }: Day): Promise<void> {
  const bell = page.getByTestId('home-screen-header_notifications-badge');
  await expect(bell).toHaveText('3');
  await bell.click();
  await page.getByTestId('notif_card').first().getByRole('link', { name: 'Pensions' }).click();
  await expect(page.getByRole('heading', { name: 'Pensions', exact: true })).toBeVisible();
  await openTab(page, 'Home');
  await expect(bell).toHaveText('');
}

async function loseNetworkInQuiz(day: Day): Promise<void> {
  const { page, say } = day;
  await openCourse(day, 'Underground', 'not_started');
  const downloadAll = page.getByTestId('training_download_all_steps_button');
  const clouds = page.getByTestId('training_step_download_touchable');
  const held = clouds.filter({ has: page.locator('svg[style*="rgb(0, 200, 81)"]') });
  await insist(page, () => downloadAll.click(), held.nth(STEPS.length - 1));

  await openCourse(day, 'Emergencies', 'ongoing');
  await stepOf(page, 'One minute').click();
  await button(page, say('lets_go')).click();
  await page.getByTestId('right-and-wrong-question-no-button').click();
  await cutNetwork(page);
  const saved = say('your_answers_are_saved_but_cannot_be_sent_without_an_internet_connection');
  await expect(page.getByTestId('quiz-results')).toContainText(saved, { timeout: 80_000 });
}

async function learnFromDownloads({ page, say }: Day): Promise<void> {
  await page.reload();
  // Until Home is there, Back leads out of the app, as from Home itself.
  await page.getByTestId('navbar_menu_item_Home').waitFor();
  await openMyLearning(page, 'downloads_title');
  await page.getByRole('button', { name: /^Underground/ }).click();
  await page.getByRole('button', { name: /^Map/ }).click();
  const next = async (name: string) => {
    await page.getByTestId('step-navigation-next').click();
    await expect(page.getByRole('heading', { name })).toBeVisible();
  };
  const film = page.locator('video');
  await next('Ride');
  await watchToEnd(film);
  await next('Timetable');
  await expect(page.locator('canvas').first()).toBeVisible();
  await next('Ticket');
  await next('Announcement');
  await page.getByTestId('audio-player-play').click();
  await expect(page.getByTestId('audio-player-times')).toHaveText(/^00:0[1-9]/);

  await next('Signals');
  await button(page, say('lets_go')).click();
  await makePairs(page);
  await page.getByTestId('question-indicator-2').click();
  await markSpots(page);
  await page.getByTestId('question-indicator-3').click();
  await page.getByTestId('question-validation-send-button').click();
  await expect(page.getByTestId('quiz-results')).toContainText('100%');

  await next('Doors');
  await watchToEnd(film);
  await next('Safety');
  const lesson = offlinePackage(page);
  await lesson.getByRole('button', { name: 'Test', exact: true }).click();
  await takeTest(lesson, 'Raise the load', 'Up', 'Emergency stop', 'Go on slowly');
  await expect(lessonOf(lesson).getByText('75 of 100')).toBeVisible();
  await next('Lost and found');
  await button(page, say('finish')).click();
  await expect(page.getByRole('button', { name: /^Signals/ })).toContainText('100%');
}

const REACHED = { trainings_finished: 6, trainings_path_finished: 2, objective_finished: 2 };

async function comeUp({ page, say }: Day): Promise<void> {
  await page.context().setOffline(false);
  await openTab(page, 'ProfileTabs');
  for (const [key, count] of Object.entries(REACHED)) {
    await expect(page.getByTestId('profile-screen')).toContainText(`${count} ${say(`${key}.other`)}`);
  }
}

/** The answer that tells of it can be the one that gets lost. Whoever comes back asks for it again. */
async function openSheet(day: Day): Promise<void> {
  const { page, say } = day;
  const sessions = page.getByRole('button', { name: say('show_sessions') });
  await sessions.first().click();
  const sheet = page.getByText(/\((?:Morning|الصباح)\)/).waitFor({ timeout: 10_000 });
  if (await sheet.then(() => true).catch(() => false)) return;
  await page.goBack();
  await openSheet(day);
}

async function signTwice(day: Day): Promise<void> {
  const { page, say } = day;
  await openCourse(day, 'Rescue from heights', 'not_started');
  await openSheet(day);
  const validate = () => button(page, say('validate')).click();
  await draw(page);
  await insist(page, validate, page.getByText(/\((?:Afternoon|بعد الظهر)\)/));
  await draw(page);
  const session = page.getByTestId(/^session-item-\d+-with/);
  await insist(page, validate, session);
  await expect(session).toContainText(say('time_state_finished'));
}

async function answerColleague(day: Day): Promise<void> {
  const { page, pushes, other, say } = day;
  await openCourse(day, 'Posture', 'ongoing');
  await stepOf(page, 'Chair').click();
  await expect(page.getByRole('heading', { name: 'Chair' })).toBeVisible();
  await other.goto('/community/talk/15');
  await write(other, 'Where are you?');
  // Others come from the platform and the app themselves.
  const readNames = async () => (await pushes.list()).filter((title) => title === COLLEAGUE);
  await expect.poll(readNames).toHaveLength(1);
  await pushes.press(COLLEAGUE);
  await expect(messageWith(page, 'Where are you?')).toBeVisible();

  const pick = async () => {
    await page.getByTestId('community-writer-add').click();
    await Promise.all([picked(page), page.getByText(say('select_from_gallery')).click()]);
  };
  await insist(page, pick, page.getByTestId('uploaded-file'));
  await write(page, 'Here');
  await expect(messageWith(other, 'Here').getByTestId('message-picture')).toHaveCount(1);
}

async function registerForShared(day: Day): Promise<void> {
  const { page, other, say } = day;
  const title = 'Safety on the building site';
  await openTab(other, 'CatalogStack');
  await other.getByTestId('catalog_trainings_search_input').fill('building site');
  await other.getByRole('button', { name: title }).first().click({ delay: 900 });
  await button(other, 'Share in the community').click();
  await button(other, 'Next').click();
  const target = other.getByTestId(/^community_item_share_/).filter({ hasText: 'Car pool' });
  await target.getByRole('button').click();

  await openTab(page, 'Forum');
  await page.getByTestId('community-menu-button').click();
  await page.getByTestId('community-board-202').click();
  await page.getByTestId('community-talk-32').click();
  await page.getByTestId('message-course').click();
  await page.getByRole('tab', { name: say('reviews') }).click();
  await expect(page.getByTestId('review').first()).toBeVisible();
  await insist(page, () => page.getByTestId('registration-button').click(), page.getByText(say('user_registered')));
  await openCourse(day, title, 'not_started');
}

async function review({ page, say }: Day): Promise<void> {
  const invitation = page.getByTestId('review-invitation');
  await insist(page, () => page.goto('/catalog/training/160'), invitation);
  await invitation.getByRole('radio').nth(3).click();
  await page.getByTestId('review-title').fill('Good on the way');
  await page.getByTestId('review-content').fill('Nine steps to the gate.');
  const own = page.getByTestId('own-review');
  await insist(page, () => page.getByTestId('review-send').click(), own);
  await expect(own).toContainText(say('my_review'));
}

async function boost({ page, say }: Day): Promise<void> {
  await openMyLearning(page, 'boost');
  const heading = say('courses_to_boost').replace('{{coursesCount}}', '8');
  await expect(page.getByTestId('boost_courses_to_boost')).toHaveText(heading, { ignoreCase: true });
  await page.getByTestId('boost_training_item').filter({ hasText: 'Underground' }).click();
  await page
    .getByTestId(/^boost_configuration_button_time_/)
    .first()
    .click();
  const question = page.getByTestId('boost_question_place');
  await insist(page, () => page.getByTestId('boost_configuration_start_button').click(), question);
  await makePairs(page);
  await button(page, say('submit_answer')).click();
  await page.getByTestId('boost_question_next_question_button').click();
  await markSpots(page);
  await button(page, say('submit_answer')).click();
  const result = page.getByTestId('boost_results_training');
  await insist(page, () => page.getByTestId('boost_question_finish_button').click(), result);
  await expect(result).toContainText('100%');
}

/** What the day's questions take, one after the other. */
const MEMOS: ((page: Page) => Promise<void>)[] = [
  (page) => page.getByText('Running water', { exact: true }).click(),
  (page) => page.getByText('Gloves', { exact: true }).click(),
  async (page) => {
    await page.getByTestId('hole-select').click();
    await page
      .getByTestId(/^hole-option-/)
      .first()
      .click();
    await page.getByTestId('hole-input').fill('quarter');
  },
  // The pairs may stay as they lie.
  (page) => page.getByTestId('matching-list').first().waitFor(),
  (page) => page.getByTestId('open-text-field').fill('twenty minutes'),
  (page) => page.getByText('I will do it', { exact: true }).click(),
];

async function repeatWhatIsDue({ page }: Day): Promise<void> {
  await openTab(page, 'Home');
  const row = page.getByTestId('home-list-domoscio-row');
  await expect(row).toContainText('6');
  await row.click();
  await page.getByTestId('domoscio-start').click();
  const forward = page.getByTestId('domoscio-quiz-forward');
  for (const answer of MEMOS) {
    await answer(page);
    await insist(page, () => forward.click(), page.getByTestId('domoscio-feedback-fold'));
    await forward.click();
  }
  await page.getByTestId('domoscio-results-space').click();
}

async function leave({ page, other, say }: Day): Promise<void> {
  await openTab(page, 'ProfileTabs');
  const heading = page.getByTestId('profile-heading-picture').filter({ visible: true });
  const picture = heading.locator('img');
  const former = await picture.getAttribute('src');
  const change = async () => {
    await heading.click();
    await Promise.all([picked(page), button(page, say('upload_image')).click()]);
  };
  await insist(page, change, heading.locator(`img:not([src="${former}"])`));
  const latest = await picture.getAttribute('src');
  await logOut(page);
  await expect(async () => {
    // The colleague sees what was there before, until the talk's answer arrives.
    await other.goto('/community/talk/15');
    await expect(messageWith(other, 'Here').locator(`img[src="${latest}"]`)).toBeVisible({ timeout: 10_000 });
  }).toPass();
  await expect(page.getByRole('textbox')).toHaveValue('');
  await expect(page.locator('body')).not.toContainText(/lea|moreau/i);
}

/** What the learner does, from the morning to the evening. */
export const LINES: Record<string, (day: Day) => Promise<void>> = {
  'the bell leads to a course': readNews,
  'the network goes during a quiz': loseNetworkInQuiz,
  'a course is learned from the downloads': learnFromDownloads,
  'the network returns, and the profile counts all': comeUp,
  'two half-days are signed': signTwice,
  'a colleague writes, and gets a picture': answerColleague,
  'a course that was shared is registered for': registerForShared,
  'a course is reviewed': review,
  'a boost repeats it': boost,
  'the questions of the day are answered': repeatWhatIsDue,
  'the learner leaves with another picture': leave,
};
