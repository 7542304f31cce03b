import { readFileSync } from 'node:fs';
import type { Browser, Locator, Page, Response } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { slowAnswers } from './holdCalls';
import { expect, test } from './journey';
import { setVisibility } from './setVisibility';
import { enterCompany, sendForm, signIn, signInAndSkipTours, signInOther } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const button = (page: Page | Locator, name: string) => page.getByRole('button', { name, exact: true });
const message = (page: Page, text: string) =>
  page.getByTestId(/^community-message-/).filter({ has: page.getByText(text, { exact: true }) });
const field = (page: Page) => page.getByRole('textbox', { name: 'Write your message...' });
const banner = (page: Page) => page.getByTestId('community-unread-banner');

/** The calls that bring them. */
const MESSAGES = '**/communities/getTalkMessages*';

/** The platform hears of them after so many milliseconds. */
const slowCalls = (page: Page, address: string, delay: number) =>
  page.route(address, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, delay));
    await route.continue();
  });

async function openTalk(page: Page, talkId: number): Promise<void> {
  await page.goto(`/community/talk/${talkId}`);
  await expect(page.getByTestId(/^community-message-/).first()).toBeVisible();
}

const PICTURE = readFileSync('server/pictures/acme/course-team.png');

/** The learner and a colleague, both in the talk. */
async function meet(page: Page, browser: Browser, address: string, talkId: number): Promise<Page> {
  await signInAndSkipTours(page);
  const other = await signInOther(browser, address);
  await openTalk(page, talkId);
  await openTalk(other, talkId);
  return other;
}

/** Some browsers have no fields that grow by themselves. */
const growByScript = (page: Page) =>
  page.addInitScript(() => Object.assign(CSS, { supports: (name: string) => name !== 'field-sizing' }));

async function write(page: Page, text: string): Promise<void> {
  await field(page).fill(text);
  await button(page, 'Send').click();
}

async function addPhoto(page: Page, name: string): Promise<void> {
  const isOpen = page.waitForEvent('filechooser');
  await button(page, 'Add files').click();
  await page.getByText('Select from gallery').click();
  await (await isOpen).setFiles({ name: `${name}.png`, mimeType: 'image/png', buffer: PICTURE });
}

/** Its board opens first, unless people are written to. */
async function openFromMenu(page: Page, talk: string, board?: string): Promise<void> {
  await button(page, 'Menu').click();
  if (board) await page.getByRole('button', { name: board }).click();
  await page.getByRole('button', { name: talk }).first().click();
}

/** What can be done with a message. */
async function act(page: Page, text: string, action: string): Promise<void> {
  await message(page, text).last().getByText(text, { exact: true }).click({ delay: 700 });
  await page.getByRole('dialog').getByText(action, { exact: true }).click();
}

/** The messages in view, and where they stand there. */
const readPlaces = (page: Page) =>
  page.getByTestId('community-messages').evaluate((list) => {
    const { top, bottom } = list.getBoundingClientRect();
    const rows = [...list.querySelectorAll('[data-testid^="community-message-"]')].map((row) => ({
      id: row.getAttribute('data-testid') ?? '',
      place: Math.round(row.getBoundingClientRect().top - top),
    }));
    const shown = rows.filter(({ place }) => place >= 0 && place < bottom - top - 50);
    return shown.sort((a, b) => a.place - b.place);
  });

async function scroll(page: Page, way: number): Promise<void> {
  await page.getByTestId('community-messages').hover();
  await page.mouse.wheel(0, way);
  await page.waitForTimeout(300);
}

/**
 * Until all that the last scrolling has set going stands in its place: an older page has a loader while it is on its way,
 * and its rows are drawn and measured within a few frames.
 */
async function settle(page: Page, list: Locator): Promise<void> {
  await list.getByRole('progressbar').waitFor({ state: 'detached' });
  await page.evaluate(async () => {
    for (let frame = 0; frame < 20; frame += 1) await new Promise(requestAnimationFrame);
  });
}

test('the community opens in its first talk, also after a start that failed', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await platform.addFault({ method: 'GET', path: '/mw/communities/getLeftSideBar', status: 500 });
  await page.getByRole('tab', { name: 'Community' }).click();
  await button(page, 'Retry').click();
  await expect(page.getByText('The canteen is closed on Monday.')).toBeVisible();
  await expect(field(page)).toBeHidden();
  const asked = (await platform.requests()).find(({ path }) => path.includes('getTalkMessages'));
  expect(asked?.path).toBe(
    '/mw/communities/getTalkMessages?talkId=20&limit=20&getTrainingMessage=1&threadView=1&withPinCount=1',
  );
});

test('a talk opens at what was not read, and nothing in view moves when more comes', async ({
  page,
  browser,
  address,
  platform,
}) => {
  // It reads a whole talk, with pauses.
  test.slow();
  await platform.reset('talks');
  const other = await meet(page, browser, address, 31);
  await expect(banner(page)).toHaveText('35 unread messages');
  await expect(banner(page)).toBeInViewport();
  await expect(page.getByText('Message 86', { exact: true })).toBeInViewport();

  // They come after the look at what is in view.
  await slowAnswers(page, MESSAGES, 500);
  const seen = new Set<string>();
  const end = page.getByText('End of messages');
  while (!(await end.isVisible())) {
    await scroll(page, -500);
    const before = await readPlaces(page);
    await settle(page, page.getByTestId('community-messages'));
    expect(await readPlaces(page)).toEqual(before);
    for (const { id } of before) seen.add(id);
  }
  expect(seen.size).toBeGreaterThan(80);
  await expect(page.getByText('Message 1', { exact: true })).toBeInViewport();

  await scroll(page, 3000);
  const [first] = await readPlaces(page);
  await Promise.all([page.waitForRequest(/setLastReadMessage/), write(other, 'New')]);
  await expect(page.getByTestId('community-to-newest-dot')).toBeVisible();
  expect((await readPlaces(page))[0]).toEqual(first);
  await page.getByTestId('community-to-newest').click();
  await expect(message(page, 'New')).toBeInViewport();
  await expect(banner(page)).toHaveText('1 unread message');
  await write(other, 'Newer');
  await expect(message(page, 'Newer')).toBeInViewport();
  await expect(page.getByRole('status').getByText(/: +Newer/)).toBeAttached();
  await other.context().close();
});

test('what one writes stands there at once, and reaches the other once', async ({
  page,
  browser,
  address,
  platform,
}) => {
  const other = await meet(page, browser, address, 32);
  // After each message its writer asks for messages, and would find the next one that way.
  const hearFollowUp = () =>
    page.waitForRequest('**/notifyUsersMessageWasAdded/*').then(() => page.waitForResponse(MESSAGES));

  const path = '/mw/communities/postMessage';
  await platform.addFault({ method: 'POST', path, delay: 2000 });
  let followUp = hearFollowUp();
  await field(page).fill('a <b>\nIt\'s "b" &amp;');
  await button(page, 'Send').dblclick();
  const pending = page.getByTestId('community-message-pending');
  await expect(pending).toContainText('a <b>');
  await expect(field(page)).not.toBeEditable();
  await expect(pending).toBeHidden();
  await expect(message(page, 'a <b>\nIt\'s "b" &amp;')).toHaveCount(1);
  await page.keyboard.type('x');
  await expect(field(page)).toHaveValue('x');
  await expect(message(other, 'a <b>\nIt\'s "b" &amp;')).toHaveCount(1);
  expect((await platform.requests()).filter((request) => request.path === path)).toHaveLength(1);
  await followUp;

  await platform.addFault({ method: 'POST', path, status: 500 });
  followUp = hearFollowUp();
  await write(page, 'Again');
  const toast = page.getByRole('alert').getByText('Something went wrong, please try again later');
  await expect(toast).toBeVisible();
  await expect(field(page)).toHaveValue('Again');
  await button(page, 'Send').click();
  await expect(message(other, 'Again')).toHaveCount(1);
  await expect(field(page)).toBeEditable();
  await followUp;

  // On a slow machine, a browser may repeat by itself what the platform cuts.
  const loseAnswer = () => page.route(`**${path}`, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  // Nobody says it twice because an answer got lost.
  await loseAnswer();
  followUp = hearFollowUp();
  await write(page, 'Once');
  await expect(message(other, 'Once')).toHaveCount(1);
  await expect(field(page)).toHaveValue('');
  await expect(message(page, 'Once')).toHaveCount(1);
  await followUp;

  // Nor because the platform had no time to tell what had become of it.
  await loseAnswer();
  await page.route(MESSAGES, (route) => route.fulfill({ status: 503 }));
  await write(page, 'One');
  await expect(page.getByRole('alert').getByText('It may have gone through')).toBeVisible();
  await page.unroute(MESSAGES);
  await button(page, 'Send').click();
  await expect(field(page)).toHaveValue('');
  for (const reader of [page, other]) await expect(message(reader, 'One')).toHaveCount(1);
  await other.context().close();
});

test('a photo that was not sent stays, though its learner has sent another one from elsewhere', async ({
  page,
  browser,
  address,
  platform,
}) => {
  await signInAndSkipTours(page);
  const elsewhere = await (await browser.newContext({ baseURL: address })).newPage();
  await signIn(elsewhere);
  await expect(elsewhere.getByRole('tab', { name: 'Home' })).toBeVisible();
  const photos = (reader: Page) => reader.getByTestId('community-messages').getByTestId('message-picture');
  for (const reader of [page, elsewhere]) await openTalk(reader, 32);
  const before = await photos(page).count();

  await platform.addFault({ method: 'POST', path: '/mw/communities/postMessage', drop: 'before' });
  await addPhoto(page, 'first');
  await button(page, 'Send').click();
  await expect(page.getByRole('alert').getByText('It may have gone through')).toBeVisible();
  await addPhoto(elsewhere, 'second');
  await button(elsewhere, 'Send').click();
  await expect(photos(page)).toHaveCount(before + 1);
  await page.waitForTimeout(1000);
  await expect(page.getByTestId('uploaded-file')).toHaveCount(1);
  await button(page, 'Send').click();
  for (const reader of [page, elsewhere]) await expect(photos(reader)).toHaveCount(before + 2);
  await expect(page.getByTestId('uploaded-file')).toHaveCount(0);
  await elsewhere.context().close();
});

test('whoever takes the app out of a pocket sees what was written meanwhile, and their own words once', async ({
  page,
  browser,
  address,
  platform,
}) => {
  let hasSlept = false;
  // The live channel of a talk. Neither side notices that nothing comes through.
  await page.routeWebSocket(/\/app\//, (line) => {
    const isAnew = hasSlept;
    const otherEnd = line.connectToServer();
    otherEnd.onMessage((text) => {
      if (isAnew || !hasSlept) line.send(text);
    });
  });
  const other = await meet(page, browser, address, 32);
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/communities/postMessage', async (route) => {
    const response = await route.fetch();
    await isAnswered;
    await route.fulfill({ response });
  });
  await write(page, 'Mine');
  await expect(message(other, 'Mine')).toHaveCount(1);
  hasSlept = true;
  await setVisibility(page, 'hidden');
  await write(other, 'Theirs');
  await expect(message(other, 'Theirs')).toHaveCount(1);
  // By then its token is outdated.
  await platform.expireTokens();
  await setVisibility(page, 'visible');
  await expect(message(page, 'Theirs')).toBeVisible();
  await expect(message(page, 'Mine')).toHaveCount(1);
  answer();
  await expect(field(page)).toHaveValue('');
  await write(other, 'Live');
  await expect(message(page, 'Live')).toBeVisible();
  await other.context().close();
});

test('what is written while a page of messages is on its way stands below it, for both', async ({
  page,
  browser,
  address,
}) => {
  const other = await meet(page, browser, address, 32);
  // Each own message asks for a page, which is late.
  for (const reader of [page, other]) await slowAnswers(reader, MESSAGES, 2000);
  const texts = ['One.', 'Two.', 'Three.', 'Four.'];
  for (const [index, text] of texts.entries()) {
    const writer = index % 2 ? other : page;
    await write(writer, text);
    await expect(field(writer)).toHaveValue('');
  }
  const readTexts = (reader: Page) =>
    reader.getByTestId(/^community-message-\d/).filter({ hasText: /(One|Two|Three|Four)\./ });
  for (const reader of [page, other]) await expect(readTexts(reader)).toHaveCount(texts.length);
  // What the last page would take away.
  await page.waitForTimeout(3000);
  for (const reader of [page, other]) await expect(readTexts(reader)).toContainText(texts);
  await other.context().close();
});

test('what was not sent waits in its talk', async ({ page, platform }) => {
  await growByScript(page);
  await signInAndSkipTours(page);
  await openTalk(page, 32);
  await page.addStyleTag({ content: 'textarea { field-sizing: fixed !important }' });
  const getHeight = () => field(page).evaluate(({ clientHeight }) => clientHeight);
  const lowest = await getHeight();
  await field(page).fill('Not\nyet');
  await expect.poll(getHeight).toBeGreaterThan(lowest);
  await field(page).fill('Later');
  await expect.poll(getHeight).toBe(lowest);
  await openFromMenu(page, 'Cooking at noon', 'News');
  await expect(field(page)).toHaveValue('');
  await page.goBack();
  await expect(field(page)).toHaveValue('Later');

  await platform.addFault({ method: 'POST', path: '/mw/communities/postMessage', status: 500, delay: 2000 });
  await button(page, 'Send').click();
  await openFromMenu(page, 'Cooking at noon', 'News');
  await expect(page.getByRole('alert').getByText('Something went wrong')).toBeVisible();
  await page.goBack();
  await expect(field(page)).toHaveValue('Later');
  await expect(field(page)).toBeEditable();
});

test('a message that went out as the app was closed stands once, and its field is empty', async ({
  page,
  context,
  platform,
}) => {
  await signInAndSkipTours(page);
  await openTalk(page, 32);
  const path = '/mw/communities/postMessage';
  await platform.addFault({ method: 'POST', path, delay: 500 });
  await Promise.all([page.waitForRequest(/postMessage$/), write(page, 'Once')]);
  await page.close();
  const next = await context.newPage();
  await openTalk(next, 32);
  await expect(message(next, 'Once')).toHaveCount(1);
  await expect(field(next)).toHaveValue('');
  expect((await platform.requests()).filter((request) => request.path === path)).toHaveLength(1);
});

test('documents go with their message, in the text', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openTalk(page, 32);
  await field(page).fill('Hi');
  const isOpen = page.waitForEvent('filechooser');
  await button(page, 'Add files').click();
  await page.getByText('Select a file').click();
  const files = ['a.pdf', 'b.pdf'].map((name) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from(name) }));
  await (await isOpen).setFiles(files);
  await expect(page.getByTestId('uploaded-file')).toHaveCount(2);
  await button(page, 'Send').click();
  await expect(page.getByTestId('uploaded-file')).toHaveCount(0);

  const post = (await platform.requests()).find(({ path }) => path === '/mw/communities/postMessage');
  const link = (name: string) => `<a class="fr-file" href="[^"]+" target="_blank">${name}</a>`;
  expect(JSON.stringify(post?.body).replaceAll('\\"', '"')).toMatch(
    new RegExp(`<p>Hi<br><br>${link('a.pdf')}<br>${link('b.pdf')}</p>`),
  );
  const readAdded = async () =>
    (await platform.reports()).events.flatMap(({ name, properties }) => (name === 'AddAttachment' ? properties : []));
  await expect
    .poll(readAdded)
    .toEqual([
      expect.objectContaining({ upload_document: true, upload_picture: false }),
      expect.objectContaining({ upload_document: true, upload_picture: false }),
    ]);
});

test('whoever sends pictures sees them, however high they are', async ({ page, platform }) => {
  await growByScript(page);
  await platform.reset('talks');
  await signInAndSkipTours(page);
  await openTalk(page, 32);
  await scroll(page, 9000);
  for (const name of ['first', 'second', 'third']) {
    await addPhoto(page, name);
    await write(page, name);
    await expect(message(page, name).getByTestId('message-picture')).toBeInViewport({ ratio: 0.9 });
  }
});

test('others read who types, and nobody reads their own name', async ({ page, context, browser, address }) => {
  const other = await meet(page, browser, address, 32);
  const second = await context.newPage();
  await openTalk(second, 32);
  await page.bringToFront();
  const places = await readPlaces(other);
  await field(page).pressSequentially('ten letter');
  await expect(other.getByText('Lea Moreau is typing...')).toBeVisible();
  expect(await readPlaces(other)).toEqual(places);
  await expect(second.getByTestId('community-typing')).toBeHidden();
  await expect(other.getByTestId('community-typing')).toBeHidden();
  await other.context().close();
});

test('a thread shows all replies, and the one in view stays in its place', async ({ page, platform }) => {
  await platform.reset('talks');
  await signInAndSkipTours(page);
  await openTalk(page, 32);
  const replies = page.getByText('45 replies');
  await replies.scrollIntoViewIfNeeded();
  await settle(page, page.getByTestId('community-messages'));
  await replies.click();
  const thread = page.getByTestId('community-thread');
  await expect(thread.getByText('Message 40', { exact: true })).toBeVisible();
  const newest = thread.getByText('Reply 45', { exact: true });
  const end = page.getByText('End of messages');
  await thread.hover();
  await slowAnswers(page, MESSAGES, 500);
  while (!(await end.isVisible())) {
    await page.mouse.wheel(0, 3000);
    await expect(newest).toBeInViewport();
    const place = await newest.boundingBox();
    await settle(page, thread);
    expect(await newest.boundingBox()).toEqual(place);
  }
  await page.mouse.wheel(0, -9000);
  await expect(thread.getByText('Reply 1', { exact: true })).toBeInViewport();
});

test('Back leads through the visited talks, however fast it is pressed', async ({ page }) => {
  await signInAndSkipTours(page);
  await openTalk(page, 12);
  await openFromMenu(page, 'Dina Petrov');
  await expect(page.getByText('All day.')).toBeVisible();
  await openFromMenu(page, 'Cooking at noon', 'News');
  await expect(page.getByText('Pumpkin, please.')).toBeVisible();
  await page.evaluate(() => {
    history.back();
    setTimeout(() => history.back(), 200);
  });
  await expect(page.getByText('Shall we meet at eight?')).toBeVisible();

  // Also from the one that a link has opened, where somebody comes to it once more.
  await openTalk(page, 31);
  await openFromMenu(page, 'Dina Petrov');
  await openFromMenu(page, 'Cooking at noon', 'News');
  await expect(page.getByText('Pumpkin, please.')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('All day.')).toBeVisible();
});

test('what was written during a tunnel stands at the end, and the reader stays where they were', async ({
  page,
  browser,
  address,
  platform,
}) => {
  await platform.reset('talks');
  const other = await meet(page, browser, address, 31);
  await scroll(page, -700);
  await settle(page, page.getByTestId('community-messages'));
  const before = await readPlaces(page);
  await cutNetwork(page);
  for (const text of ['One', 'Two', 'Three']) {
    await write(other, text);
    await expect(message(other, text)).toHaveCount(1);
    await expect(field(other)).toBeEditable();
  }
  await page.context().setOffline(false);
  await expect(page.getByTestId('community-typing')).toBeHidden();
  // The newest message is drawn wherever the reader is.
  await expect(message(page, 'Three')).toBeAttached();
  await settle(page, page.getByTestId('community-messages'));
  expect(await readPlaces(page)).toEqual(before);
  await page.getByTestId('community-to-newest').click();
  await expect(message(page, 'Three')).toBeInViewport();
  const texts = await page.getByTestId(/^community-message-/).allTextContents();
  expect(texts.filter((text) => /(One|Two|Three)$/.test(text))).toHaveLength(3);

  // A look elsewhere changes nothing.
  await scroll(page, -1500);
  const place = await readPlaces(page);
  await page
    .getByTestId(place[2]?.id ?? '')
    .getByText(/^Message/)
    .click({ delay: 700 });
  await page.getByRole('dialog').getByText('Reply', { exact: true }).click();
  await expect(page.getByText('Message in')).toBeVisible();
  await page.goBack();
  await expect.poll(() => readPlaces(page)).toEqual(place);
  await page.getByRole('tab', { name: 'Home' }).click();
  await page.getByRole('tab', { name: 'Community' }).click();
  await expect.poll(() => readPlaces(page)).toEqual(place);
  await other.context().close();
});

test('a talk whose connection renews itself is heard again, unless its learner may hear it no longer', async ({
  page,
  platform,
}) => {
  let cutLine = async () => {};
  await page.routeWebSocket(/\/app\//, (line) => {
    line.connectToServer();
    cutLine = () => line.close({ code: 4200, reason: 'The server starts anew' });
  });
  const path = '/mw/communitysockets/authenticate';
  const countTries = async () => (await platform.requests()).filter((request) => request.path === path).length;
  await signInAndSkipTours(page);
  await Promise.all([page.waitForResponse(`**${path}`), openTalk(page, 32)]);
  const first = await countTries();
  await platform.expireTokens();
  await cutLine();
  await expect.poll(countTries).toBeGreaterThan(first);
  // The platform complains where nobody listens.
  const expectListener = () =>
    expect(() => platform.emit({ to: 'presence-talk-32', event: 'anything' })).toPass({ timeout: 20_000 });
  await expectListener();

  // One that starts anew can be busy.
  await platform.addFault({ method: 'POST', path, status: 503 });
  const busy = await countTries();
  await cutLine();
  await expect.poll(countTries).toBeGreaterThan(busy);
  await expectListener();

  // Some platforms refuse an outdated token like a stranger, and the call that is to bring another one can fail, too.
  const answerSo = async (url: string, status: number) => {
    await page.route(url, (route) => route.fulfill({ status }));
    return page.waitForResponse(url);
  };
  const answers = [answerSo(`**${path}`, 403), answerSo('**/getTalksUnreadMessagesCount*', 503)];
  await cutLine();
  await Promise.all(answers);
  await page.unrouteAll();
  await expectListener();

  const refusal = { status: 403, times: 999 };
  await platform.addFault({ method: 'POST', path, ...refusal });
  await platform.addFault({ method: 'GET', path: '/mw/communities/getTalksUnreadMessagesCount', ...refusal });
  const second = await countTries();
  await cutLine();
  await expect.poll(countTries).toBeGreaterThan(second);
  await page.waitForTimeout(3000);
  // Whatever was on its way has brought a new token too. Without an end there would be twenty.
  expect(await countTries()).toBeLessThan(second + 7);
});

// Before the platform has counted what is new, the talk is heard, or refused.
for (const delay of [0, 1800]) {
  test(`a talk that opens with an outdated token marks what is new, heard after ${delay} ms`, async ({
    page,
    platform,
  }) => {
    await platform.reset('talks');
    await signInAndSkipTours(page);
    await openTalk(page, 32);
    await slowCalls(page, '**/getTalksUnreadMessagesCount*', 1000);
    await slowCalls(page, '**/communitysockets/authenticate', delay);
    await platform.expireTokens();
    await openFromMenu(page, 'Cooking at noon', 'News');
    await expect(banner(page)).toHaveText('35 unread messages');
  });
}

test('a message that was answered stays for its answers', async ({ page, browser, address }) => {
  const other = await meet(page, browser, address, 32);
  const asked = 'Two seats are free on Friday, at seven from the main gate.';
  await act(page, asked, 'Reply');
  await expect(page.getByText('Message in')).toBeVisible();
  const answers = ['One', 'for', 'me', 'and', 'for', 'Ben'];
  for (const text of answers) await write(page, text);
  await other.getByText(`${answers.length} replies`).click();
  // Whoever sees the newest answer still does when more come.
  await other.getByTestId('community-thread').hover();
  await other.mouse.wheel(0, 5000);
  await expect(other.getByText('Ben', { exact: true })).toBeInViewport();
  await write(page, 'Thank you');
  await expect(other.getByText('Thank you', { exact: true })).toBeInViewport();

  await button(other, 'Back').click();
  await act(other, asked, 'Delete');
  await button(other, 'Ok').click();
  await button(page, 'Back').click();
  await expect(page.getByTestId('community-messages').getByText('This message was deleted')).toBeVisible();
  await other.context().close();
});

test('the menu keeps keyboard and Back to itself, and marks where the learner is', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openTalk(page, 32);
  const menu = button(page, 'Menu');
  await menu.click();
  const current = page.locator('[aria-current="true"]');
  await expect(current).toContainText('Sales');
  for (let presses = 0; presses < 5; presses++) await page.keyboard.press('Tab');
  await expect(page.getByTestId(/^community-board-/).and(page.locator(':focus'))).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(current).not.toBeInViewport();
  await expect(message(page, 'I take one.')).toBeVisible();
  await menu.click();
  await expect(current).toBeInViewport();
  await page.goBack();
  await expect(current).not.toBeInViewport();
  await expect(message(page, 'I take one.')).toBeVisible();

  // Of the two talks, one is a direct one.
  await openTalk(page, 15);
  const readDirect = async () => (await platform.reports()).events.filter(({ name }) => name === 'NavigatetoDM');
  await expect.poll(readDirect).toHaveLength(1);
});

test('what was read and written is there without a network, in every tab', async ({ page, context }) => {
  await signInAndSkipTours(page);
  const second = await context.newPage();
  // Of two tabs the one that writes last is kept, and this one has nothing more to write then.
  await second.goto('/', { waitUntil: 'networkidle' });
  await openTalk(page, 32);
  await write(page, 'Kept');
  await expect(field(page)).toHaveValue('');
  await cutNetwork(second);
  // The first tab saves it a moment later.
  await expect(async () => {
    await second.reload();
    await second.getByRole('tab', { name: 'Community' }).click();
    await expect(message(second, 'Kept')).toHaveCount(1, { timeout: 5000 });
  }).toPass();
});

test('whoever comes for the first time is shown around, once', async ({ page, platform }) => {
  await enterCompany(page);
  await sendForm(page, 'namesake', 'namesake-1');
  await button(page, 'Skip').click();
  await openTalk(page, 32);
  const tour = page.getByRole('dialog');
  await expect(tour).toContainText('Access all your boards and private discussions from this menu.');
  await button(page, 'Next').click();
  await expect(tour).toContainText('unfold these categories to find all your boards.');
  await button(page, 'Next').click();
  await expect(tour).toContainText('Access the menu by pressing longer on the message.');
  await button(page, 'got it').click();
  await expect(tour).toBeHidden();
  const read = async () => (await platform.requests()).filter(({ path }) => path === '/mw/actionhistory');
  await expect.poll(async () => JSON.stringify(await read())).toContain('product_tour_community');
  await openTalk(page, 32);
  await page.waitForTimeout(1500);
  await expect(tour).toBeHidden();
});

test('whoever knows some talks is asked for an opinion after the next message', async ({ page }) => {
  await signInAndSkipTours(page);
  const isCounted = (answer: Response) => Boolean(answer.request().postData()?.includes('learner_community'));
  for (const talkId of [12, 15, 20, 22, 31]) {
    await expect(page.getByRole('dialog')).toBeHidden();
    await Promise.all([page.waitForResponse(isCounted), openTalk(page, talkId)]);
  }
  await write(page, 'Thanks');
  await expect(page.getByRole('dialog')).toBeVisible();
});
