/*
 * Measures a community talk in the browser: how long opening and sending take, which messages are
 * drawn again, how long scrolling blocks the page, and what a colleague's message causes.
 * `measureTalks` runs the measurements strictly one after another, because each begins with
 * `resetTo` for the same address and would pull the data from under one that still runs. Each
 * opens a page of its own and closes it. Functions handed to `evaluate` run in the page, so they
 * can use nothing but their arguments and the browser's globals.
 */
import { resetTo } from './courses.mjs';
import { countDuring, open } from './drawings.mjs';
import { recordWrites, saveEntries } from './savedEntries.mjs';
import { signInAndSkipTour } from './signIn.mjs';
import { findLongestTask } from './tasks.mjs';

/**
 * The closing hyphen keeps out the list itself, `community-messages`. A message still on its way,
 * `community-message-pending`, does match.
 */
const MESSAGE = '[data-testid^=community-message-]';

/**
 * The reset comes before the sign-in, so that the session begins with the data of the scenario.
 * Callers get the list only once a first message shows, and can measure or scroll it at once.
 */
async function openTalk(page, address, talkId, scenario = 'talks') {
  await resetTo(address, scenario);
  await signInAndSkipTour(page, address);
  await page.goto(`${address}/community/talk/${talkId}`);
  await page.locator(MESSAGE).first().waitFor();
  return page.getByTestId('community-messages');
}

/** Runs in the page: milliseconds from a press of the element until the selected text is there, frame by frame. */
function timePress(element, [selector, text]) {
  return new Promise((resolve) => {
    const start = performance.now();
    // The first look follows the click within the same task, so a text that is there at once gives
    // nearly 0. Later looks come once a frame, which makes the result exact to about 16 ms at 60
    // frames a second. A text that stood there before the press would end the timing at once.
    const look = () => {
      const found = [...document.querySelectorAll(selector)].some((other) => other.textContent.includes(text));
      if (found) resolve(performance.now() - start);
      else requestAnimationFrame(look);
    };
    element.click();
    look();
  });
}

/** From a press to a talk that is held, and to a message that one has written. */
async function timeTalk(browser, address) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openTalk(page, address, 12);
  // Leaves the talk and comes back to its list without loading the page anew, so that what the
  // page holds in memory survives. Waiting for a text of General makes sure that the switch is
  // over before the menu is pressed again.
  await page.getByTestId('community-menu-button').click();
  await page.getByRole('button', { name: 'General' }).click();
  await page.getByText('The canteen is closed on Monday.').waitFor();
  await page.getByTestId('community-menu-button').click();
  await page.getByRole('button', { name: 'Sales' }).click();
  const talk = page.getByRole('button', { name: 'Our stand' });
  await talk.waitFor();
  const opening = await talk.evaluate(timePress, [MESSAGE, 'Shall we meet at eight?']);

  await page.getByTestId('community-writer-input').fill('Yes');
  await page.waitForTimeout(500);
  // Stops at the pending message, so the figure covers the way from the press to the screen. The
  // pause before it keeps what `fill` causes out of the time.
  const sending = await page
    .getByTestId('community-writer-send')
    .evaluate(timePress, ['[data-testid=community-message-pending]', 'Yes']);
  await page.close();
  return { opening, sending };
}

async function countDrawnWhileTyping(browser, address) {
  const page = await open(browser, address);
  await openTalk(page, address, 12);
  await page.getByTestId('community-writer-input').focus();
  await page.waitForTimeout(1000);
  // Ten keys, 50 ms apart, take about half a second. Focus and a second of rest come before the
  // count, so that only typing can add to it.
  const drawnAgain = await countDuring(page, MESSAGE, () => page.keyboard.type('ten letter', { delay: 50 }));
  await page.close();
  return drawnAgain;
}

/** Pulled up at its end, the talk is loaded anew. It brings what is there already. */
async function countDrawnForRefresh(browser, address) {
  const page = await open(browser, address);
  const list = await openTalk(page, address, 12);
  await page.waitForTimeout(2000);
  const { x, y, width, height } = await list.boundingBox();
  const drawnAgain = await countDuring(page, MESSAGE, async () => {
    // The wait is set up before the gesture, since an answer that came earlier than the wait would
    // be missed. It is awaited within the counted action, so the count lasts at least until the
    // answer is there.
    const hasCome = page.waitForResponse(/getTalkMessages/);
    await page.mouse.move(x + width / 2, y + height - 5);
    await page.mouse.down();
    // Pulls up by 195 px, from 5 px to 200 px above the lower edge, in ten moves of 19.5 px.
    await page.mouse.move(x + width / 2, y + height - 200, { steps: 10 });
    await page.mouse.up();
    await hasCome;
  });
  await page.close();
  return drawnAgain;
}

/** Runs in the page: goes up through all messages. The browser notes tasks from 50 ms on. */
async function scrollUp(list, step) {
  list.scrollTop = list.scrollHeight;
  await new Promise((resolve) => setTimeout(resolve, 1000));
  let longest = 0;
  const observer = new PerformanceObserver((record) => {
    longest = Math.max(longest, ...record.getEntries().map(({ duration }) => duration));
  });
  observer.observe({ type: 'longtask' });
  // Ends when a step no longer changes the position, as the browser stops at 0. With steps of 200,
  // 350 goes to 150, to 0 and once more to 0. -1 is no possible position, so the loop runs at
  // least once. The frame between steps lets the page draw; without it all steps would be a single
  // task.
  for (let last = -1; list.scrollTop !== last; await new Promise(requestAnimationFrame)) {
    last = list.scrollTop;
    list.scrollTop -= step;
  }
  // The observer hears of a task only after it, so disconnecting at once could lose the last ones.
  await new Promise((resolve) => setTimeout(resolve, 200));
  observer.disconnect();
  return longest;
}

/** In a talk whose messages come all at once. What it asks for later comes in pages, as it always does. */
async function scrollThroughAll(browser, address, talkId, scenario) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  const answerAtOnce = (route) => {
    const url = route
      .request()
      .url()
      .replace(/limit=\d+/, 'limit=10000');
    return route.continue({ url });
  };
  // Set before the talk is opened, as its first request is the one to change: `limit=20` would
  // become `limit=10000`. After one use the route is gone. The service worker is blocked because
  // requests that it makes itself could pass the route by.
  await page.route(/getTalkMessages/, answerAtOnce, { times: 1 });
  const list = await openTalk(page, address, talkId, scenario);
  await page.waitForTimeout(2000);
  const longestTask = await list.evaluate(scrollUp, 200);
  await page.close();
  return longestTask;
}

/** Runs in the page: in how many frames the first message in view has moved, though nobody scrolls. */
async function countMoves(list, frames) {
  const find = () => {
    const { top } = list.getBoundingClientRect();
    const rows = [...list.querySelectorAll('[data-testid^=community-message-]')];
    const places = rows.map((row) => ({ row, place: row.getBoundingClientRect().top - top }));
    // Rows that begin above the list's upper edge have a negative place and are left out: of -30,
    // 40 and 120, the row at 40 is taken. At least one row must begin at or below the edge, or
    // there is nothing to follow.
    return places.filter(({ place }) => place >= 0).sort((a, b) => a.place - b.place)[0];
  };
  const { row, place } = find();
  const id = row.dataset.testid;
  let last = place;
  let moves = 0;
  for (let frame = 0; frame < frames; frame += 1) {
    await new Promise(requestAnimationFrame);
    const found = list.querySelector(`[data-testid="${id}"]`);
    const now = found ? found.getBoundingClientRect().top - list.getBoundingClientRect().top : Number.NaN;
    // A row that has gone gives NaN, and every comparison with NaN is false. The negation
    // therefore counts it as a move, which `>= 1` would not. From 100 to 100.6 is no move, from
    // 100 to 102 is one.
    if (!(Math.abs(now - last) < 1)) moves += 1;
    last = now;
  }
  return moves;
}

async function countMovesForPages(browser, address) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const list = await openTalk(page, address, 31);
  await list.hover();
  let moves = 0;
  for (let pages = 0; pages < 4; pages += 1) {
    // The wheel acts on what lies under the pointer, hence the `hover` before. The 300 ms keep the
    // scrolling itself out of the count, and 90 frames then watch for about 1.5 seconds at 60
    // frames a second.
    await page.mouse.wheel(0, -4000);
    await page.waitForTimeout(300);
    moves += await list.evaluate(countMoves, 90);
  }
  await page.close();
  return moves;
}

const HELD_TALKS = 200;
const HELD_IN_TALK = 100;

/** 20,000 messages, as somebody holds them who has read a lot. */
async function createSavedMessages() {
  // The app's own `writeEntry` divides the messages among the parts. It is TypeScript, so it is
  // loaded through tsx, with this module's URL to resolve the relative path.
  const { require } = await import('tsx/cjs/api');
  const { writeEntry } = require('../../src/utils/parts.ts', import.meta.url);
  const talkIds = Array.from({ length: HELD_TALKS }, (_, index) => 1001 + index);
  // Talk 1001 holds the messages 1001000 to 1001099. No id comes twice as long as a talk holds at
  // most 1000.
  const findMessages = (talkId) => Array.from({ length: HELD_IN_TALK }, (_, index) => talkId * 1000 + index);
  const talks = talkIds.map((talkId) => [talkId, { talkTitle: `Talk ${talkId}`, messages: findMessages(talkId) }]);
  const parts = {};
  for (const id of talkIds.flatMap(findMessages)) {
    const author = { iduser: 10, displayname: 'Dina Petrov', firstname: 'Dina', lastname: 'Petrov' };
    const content = '<p>A message of the usual length, as colleagues write it to one another.</p>';
    const rest = { date: '2026-01-05 09:30:00', files: {}, usersReactions: { items: {}, list: [] } };
    writeEntry(parts, id, { id, ...author, content, ...rest });
  }
  // The talks hold only the ids of their messages, and `messages.items` stays empty. The messages
  // themselves lie in one entry for each part, named `community/` and the part.
  return {
    community: { talks: { items: Object.fromEntries(talks), unreadMessagesCount: {} }, messages: { items: {} } },
    ...Object.fromEntries(Object.entries(parts).map(([part, messages]) => [`community/${part}`, messages])),
  };
}

/** A colleague in a browser of their own, in the same talk. */
async function openOther(browser, address, talkId) {
  // A context has its own cookies and storage, so this sign-in leaves the first session alone.
  // `openTalk` would not do here: it would reset the data while the first page is in use.
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  await signInAndSkipTour(page, address, 'discreet');
  await page.goto(`${address}/community/talk/${talkId}`);
  await page.locator(MESSAGE).first().waitFor();
  return page;
}

/** What the message of a colleague costs somebody who holds many: the longest task, what is drawn again and written. */
async function measureArrival(browser, address) {
  const page = await open(browser, address);
  await openTalk(page, address, 32);
  // By then the page has written all that it saves of this visit.
  await page.waitForTimeout(2000);
  await saveEntries(page, await createSavedMessages());
  // A full load starts the app again, now with the saved entries in place.
  await page.goto(`${address}/community/talk/32`);
  await page.locator(MESSAGE).first().waitFor();
  const other = await openOther(browser, address, 32);
  await page.waitForTimeout(3000);

  const write = async (text) => {
    await other.getByTestId('community-writer-input').fill(text);
    await other.getByTestId('community-writer-send').click();
    await page.locator(MESSAGE).filter({ hasText: text }).waitFor();
  };
  const drawnAgain = await countDuring(page, MESSAGE, () => write('First'));
  // Not awaited yet: the five seconds have to run while the second message arrives. Each
  // measurement gets a message of its own, so that watching drawings or writes does not lengthen
  // the tasks.
  const longest = page.evaluate(findLongestTask, 5000);
  await write('Second');
  const longestTask = await longest;
  const written = await recordWrites(page, () => write('Third'));
  const entries = written.filter(({ key }) => key.startsWith('root:community'));
  await other.context().close();
  await page.close();
  return { longestTask, drawnAgain, entries };
}

export async function measureTalks(browser, address) {
  const arrival = await measureArrival(browser, address);
  const times = await timeTalk(browser, address);
  const drawnAgain = await countDrawnWhileTyping(browser, address);
  const drawnForRefresh = await countDrawnForRefresh(browser, address);
  const moves = await countMovesForPages(browser, address);
  const longest = {
    ofMany: await scrollThroughAll(browser, address, 34),
    ofMost: await scrollThroughAll(browser, address, 2001, 'large'),
  };
  return { ...times, drawnAgain, drawnForRefresh, moves, longest, arrival };
}
