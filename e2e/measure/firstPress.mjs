import { saveEntries } from './savedEntries.mjs';
import { fillForm } from './signIn.mjs';
import { signIn } from './steps.mjs';

const ROUNDS = 5;

/** What browsers call "Fast 4G": milliseconds, and bytes a second. */
const NETWORK = { offline: false, latency: 165, downloadThroughput: 1_012_500, uploadThroughput: 168_750 };
/** An old phone, beside the machine that measures. */
const SLOWED = { rate: 4 };

const CONTROLS = 'a[href], button, input, [role=button], [role=link], [tabindex="0"]';
const TABS = '[role=tab]';

/** Runs in the page before everything else. Asks for a press on the first control that lies free, and notes its time. */
function awaitFirstPress(controls) {
  const isFree = (control) => {
    const { x, y, width, height } = control.getBoundingClientRect();
    const [middleX, middleY] = [x + width / 2, y + height / 2];
    if (!width || !control.contains(document.elementFromPoint(middleX, middleY))) return false;
    globalThis.pressAt(middleX, middleY);
    return true;
  };
  const timer = setInterval(() => {
    if ([...document.querySelectorAll(controls)].some(isFree)) clearInterval(timer);
  }, 20);
  const note = () => {
    const [paint] = performance.getEntriesByName('first-contentful-paint');
    globalThis.notePress({ time: performance.now(), paint: paint?.startTime ?? 0 });
  };
  addEventListener('pointerdown', note, { capture: true, once: true });
}

/** Opens the address as a slow phone does: how long the first press waits, and the bytes that it waits for. */
async function visit(context, address, controls = CONTROLS) {
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Network.enable');
  await session.send('Network.emulateNetworkConditions', NETWORK);
  await session.send('Emulation.setCPUThrottlingRate', SLOWED);
  const needed = new Set();
  let bytes = 0;
  let neededBytes = 0;
  session.on('Network.responseReceived', ({ requestId, type }) => {
    // Browsers fetch the rest in their spare time, for later pages.
    if (type !== 'Other') needed.add(requestId);
  });
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    bytes += encodedDataLength;
    if (needed.has(requestId)) neededBytes += encodedDataLength;
  });

  const press = { x: 0, y: 0, button: 'left', clickCount: 1 };
  await page.exposeFunction('pressAt', async (x, y) => {
    Object.assign(press, { x, y });
    await session.send('Input.dispatchMouseEvent', { ...press, type: 'mousePressed' });
    await session.send('Input.dispatchMouseEvent', { ...press, type: 'mouseReleased' });
  });
  const answered = new Promise((resolve) => {
    page.exposeFunction('notePress', (times) => resolve({ ...times, before: neededBytes }));
  });
  await page.addInitScript(awaitFirstPress, controls);
  await page.goto(address, { waitUntil: 'commit' });
  const { time, paint, before } = await answered;

  for (let seen = -1; seen !== bytes; await page.waitForTimeout(1000)) seen = bytes;
  await page.close();
  return { time, paint, before, after: bytes - before };
}

/** Comments that somebody has read lie in the storage, and are in nobody's way. */
function createComments(megabytes) {
  const commentContent = 'A comment of the usual length, as learners write it below a step of their course.';
  const items = {};
  for (let commentId = 0, size = 0; size < megabytes * 1e6; commentId += 1) {
    items[commentId] = { commentId, parentCommentId: null, commentContent, commentDate: '2026-01-05 09:30:00' };
    size += JSON.stringify(items[commentId]).length;
  }
  return { 1: { list: [], items } };
}

const PHONE = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 2 };

/** Somebody who comes back: the browser has kept the whole app. */
async function openKept(browser, address, begin) {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  await begin(page);
  await page.waitForFunction(() => caches.match('/').then(Boolean), undefined, { timeout: 120_000 });
  return { context, page, visit: (controls) => visit(context, address, controls) };
}

async function openSession(browser, address, megabytes) {
  const { page, ...kept } = await openKept(browser, address, async (opened) => {
    await fillForm(opened, address);
    await opened.getByTestId('login-page-classic-auth-validate-button').click();
    await opened.getByRole('tab').first().waitFor();
  });
  await saveEntries(page, { stepcomments: createComments(megabytes) });
  await page.close();
  return kept;
}

async function visitFirst(browser, address) {
  const context = await browser.newContext({ ...PHONE, serviceWorkers: 'block' });
  const result = await visit(context, address);
  await context.close();
  return result;
}

const median = (values) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

/**
 * The medians of several rounds, by kind of visit. The visits take turns. `multiple` is that of the first one's time in the
 * same round: other work on the machine slows both.
 */
async function compare(visits) {
  const [measure] = Object.keys(visits);
  const rounds = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    const results = {};
    for (const [name, run] of Object.entries(visits)) results[name] = await run();
    for (const result of Object.values(results)) result.multiple = result.time / results[measure].time;
    rounds.push(results);
  }
  const toMedians = (name) => {
    const keys = Object.keys(rounds[0][name]);
    return [name, Object.fromEntries(keys.map((key) => [key, median(rounds.map((round) => round[name][key]))]))];
  };
  return Object.fromEntries(Object.keys(visits).map(toMedians));
}

/** The first answered press, by kind of visit. Times are multiples of the empty page's. */
export async function measureFirstPress(browser, address, emptyPage) {
  const second = await openKept(browser, address, (page) => page.goto(address));
  const little = await openSession(browser, address, 0);
  const large = await openSession(browser, address, 22);
  const results = await compare({
    empty: () => visitFirst(browser, emptyPage),
    first: () => visitFirst(browser, address),
    second: () => second.visit(),
    little: () => little.visit(TABS),
    large: () => large.visit(TABS),
  });
  for (const { context } of [second, little, large]) await context.close();
  return results;
}

const LEARNING = 'navbar_menu_item_MyLearningNavigator';

/** What leads from the start to each list. */
const WAYS = [
  ['home-sessions-view-see-more'],
  ['home-objectives-list-see-more'],
  ['home-screen-header_notifications-badge'],
  ['navbar_menu_item_Forum', 'community-menu-button'],
  [LEARNING, 'my_learning_card_trainings'],
  [LEARNING, 'my_learning_card_training_paths'],
  [LEARNING, 'my_learning_card_boost'],
  ['navbar_menu_item_CatalogStack'],
  ['navbar_menu_item_CatalogStack', 'catalog_resources_tab_button'],
  ['navbar_menu_item_ProfileTabs'],
];

/** As somebody who goes some pages down in every list. */
async function visitFeatures(page, address) {
  await signIn(page, address);
  for (const way of WAYS) {
    await page.goto(address);
    for (const name of way) await page.getByTestId(name).filter({ visible: true }).first().click();
    await page.mouse.move(PHONE.viewport.width / 2, PHONE.viewport.height / 2);
    for (let turn = 0; turn < 20; turn += 1) {
      await page.mouse.wheel(0, 1000);
      await page.waitForTimeout(200);
    }
  }
}

/** How much longer a learner's start takes in a large company than in a small one. Both have been everywhere. */
export async function compareCompanies(browser, smallAddress, largeAddress) {
  const open = (address) => openKept(browser, address, (page) => visitFeatures(page, address));
  const [small, large] = [await open(smallAddress), await open(largeAddress)];
  for (const { page } of [small, large]) await page.close();
  const results = await compare({ small: () => small.visit(TABS), large: () => large.visit(TABS) });
  for (const { context } of [small, large]) await context.close();
  return results.large.multiple;
}
