import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import path from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { measureRun, measureVeteran } from '../e2e/measure/boost.mjs';
import { measureCatalog } from '../e2e/measure/catalog.mjs';
import { measureClassroom } from '../e2e/measure/classrooms.mjs';
import { timeKnownCourse } from '../e2e/measure/course.mjs';
import { measureCourses, resetTo } from '../e2e/measure/courses.mjs';
import { measurePdf } from '../e2e/measure/documents.mjs';
import { measureDownload } from '../e2e/measure/downloads.mjs';
import { measureDownloadsList } from '../e2e/measure/downloadsList.mjs';
import { measureDrawings } from '../e2e/measure/drawings.mjs';
import { countDrawingsOfFilm } from '../e2e/measure/films.mjs';
import { compareCompanies, measureFirstPress } from '../e2e/measure/firstPress.mjs';
import { measureFormulas } from '../e2e/measure/formulas.mjs';
import { countCardsDrawnAgain, findLongestTaskOfHome, timeLastSection } from '../e2e/measure/home.mjs';
import { findCutTexts, listFontsOfStart } from '../e2e/measure/languages.mjs';
import { measureLegalDocuments } from '../e2e/measure/legalDocuments.mjs';
import { measureLibrary } from '../e2e/measure/library.mjs';
import { measureCards } from '../e2e/measure/lists.mjs';
import { measureMemorisation } from '../e2e/measure/memorisation.mjs';
import { measureMemory } from '../e2e/measure/memory.mjs';
import { measureList } from '../e2e/measure/notifications.mjs';
import { measureObjectives } from '../e2e/measure/objectives.mjs';
import { measurePackageOpening } from '../e2e/measure/packageOpening.mjs';
import { measureUnpacking } from '../e2e/measure/packages.mjs';
import { countDrawingsOfProfile } from '../e2e/measure/profile.mjs';
import { timeSignIns } from '../e2e/measure/push.mjs';
import { timeLastCard } from '../e2e/measure/questionRun.mjs';
import { measureExams, measureQuestionViews, measureTyping } from '../e2e/measure/questions.mjs';
import { countReviewsDrawnAgain } from '../e2e/measure/reviews.mjs';
import { measureQuestions } from '../e2e/measure/richText.mjs';
import { countEventCalls, timeLoginPages } from '../e2e/measure/services.mjs';
import { countTabDrawings, timeSessions } from '../e2e/measure/signIn.mjs';
import { measureSteps } from '../e2e/measure/steps.mjs';
import { measureTalks } from '../e2e/measure/talks.mjs';
import { findLongestTask, readLongestTask, recordTasks } from '../e2e/measure/tasks.mjs';
import { countDrawingsDuringTour } from '../e2e/measure/tours.mjs';
import { measureHeic, measureUpload } from '../e2e/measure/uploads.mjs';
import { build } from './build.mjs';
import { findChromium } from './chromium.mjs';
import { startPlatform } from './platform.mjs';
import { ROOT, runTool } from './processes.mjs';
import { installChromium, installPackages } from './setup.mjs';

const inKiB = (bytes) => `${Math.round(bytes / 1024)} KiB`;
const inMiB = (bytes) => `${(bytes / 1024 ** 2).toFixed(1)} MiB`;
const inMs = (milliseconds) => `${Math.round(milliseconds)} ms`;

/** A figure with the most that it may be. Lines with one above that are repeated at the end. */
const within = (budget, amount, toText = (value) => String(value)) => ({
  isOver: amount > budget,
  toString: () => toText(amount),
});
const none = (count) => within(0, count);
const inTimes = (multiple) => multiple.toFixed(2);
/** The browser notes tasks from 50 ms on. */
const inTask = (milliseconds, budget = 50) =>
  within(budget, milliseconds, () => (milliseconds ? inMs(milliseconds) : 'below 50 ms'));

const overBudget = [];

function print(name, ...values) {
  const line = `${name.padEnd(44)} ${values.join(', ')}`;
  console.log(line);
  if (values.some(({ isOver }) => isOver)) overBudget.push(line.trim());
}

const HASH = /[-.][\da-f]{32}/;
const SCRIPT = /\.js$/;
const FONT = /\.(?:[ot]tf|woff2)$/;
/** Texts of one language. The English ones of the first pages are part of the main script. */
const TABLE = /\/[a-z]{2}(?:-[A-Z]{2})?-[\da-f]{32}\.js$/;

/** Fills up with what the page loads, by request. What it fetches in its spare time for later pages is not part of it. */
async function recordLoads(page) {
  const loads = new Map();
  const session = await page.context().newCDPSession(page);
  await session.send('Network.enable');
  session.on('Network.responseReceived', ({ requestId, response, type }) => {
    if (type !== 'Other') loads.set(requestId, { address: response.url, bytes: 0 });
  });
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    const load = loads.get(requestId);
    if (load) load.bytes = encodedDataLength;
  });
  return loads;
}

const sumOf = (loads) => loads.reduce((size, { bytes }) => size + bytes, 0);
const namesOf = (loads) => loads.map(({ address }) => path.posix.basename(address).split(HASH)[0]);

/** Opens the page as somebody whose last visit had this layout. */
async function measureFirstPage(browser, address, layout) {
  const context = await browser.newContext({ serviceWorkers: 'block' });
  await context.addInitScript((mark) => localStorage.setItem('layout', mark), JSON.stringify(layout));
  const page = await context.newPage();
  const recorded = await recordLoads(page);
  await page.goto(address, { waitUntil: 'networkidle' });
  await page.locator('#splash').waitFor({ state: 'detached' });

  const loads = [...recorded.values()];
  const select = (pattern) => loads.filter((load) => pattern.test(load.address));
  const tables = select(TABLE);
  const scripts = select(SCRIPT).filter((load) => !tables.includes(load));
  const fonts = select(FONT);
  print(
    `First page, "${layout.lang}" (500 KiB, scripts 350)`,
    within(500 * 1024, sumOf(loads), inKiB),
    within(350 * 1024, sumOf(scripts), (bytes) => `scripts ${inKiB(bytes)}`),
    `fonts ${inKiB(sumOf(fonts))}`,
    `tables ${inKiB(sumOf(tables))}`,
  );
  print('  Scripts', ...namesOf(scripts));
  print('  Fonts (3, none of Inter)', ...namesOf(fonts));
  print('  Tables', 'en', ...namesOf(tables));

  const { paint, script } = await page.evaluate(() => ({
    paint: performance.getEntriesByName('first-contentful-paint')[0]?.startTime,
    // The bundler notes when the main script begins.
    script: globalThis.__BUNDLE_START_TIME__ - performance.timeOrigin,
  }));
  print('  First paint, then the main script', inMs(paint), inMs(script));
  await context.close();
}

/** The languages that have a table in the build, as users choose them: the one with the largest table first. */
function listTranslations() {
  const folder = path.join(ROOT, 'dist/_expo/static/js/web');
  const sizes = new Map();
  for (const file of readdirSync(folder)) {
    if (TABLE.test(`/${file.replace(/\.gz$/, '')}`))
      sizes.set(file.split(HASH)[0], statSync(path.join(folder, file)).size);
  }
  const source = readFileSync(path.join(ROOT, 'src/i18n/locales.ts'), 'utf8');
  return Array.from(source.matchAll(/value: '([^']+)'/g), ([, locale]) => locale)
    .map((locale) => ({ locale, size: sizes.get(locale) ?? sizes.get(locale.slice(0, 2)) ?? 0 }))
    .filter(({ locale, size }) => size && locale !== 'en-US')
    .sort((one, other) => other.size - one.size)
    .map(({ locale }) => locale);
}

async function measureLanguages(browser, address) {
  const fonts = await listFontsOfStart(browser, address, 'pl-PL');
  const whole = fonts.filter((file) => !file.endsWith('.woff2'));
  print(
    'Start in Polish: fonts, whole ones (icons alone)',
    fonts.length,
    ...whole.map((file) => path.posix.basename(file)),
  );
  const inJapanese = await listFontsOfStart(browser, address, 'ja-JP');
  print(
    'Start in Japanese: fonts (icons, 3 of Archivo)',
    ...inJapanese.map((file) => path.posix.basename(file).split(HASH)[0]),
  );
  for (const [locale, texts] of Object.entries(await findCutTexts(browser, address, listTranslations()))) {
    print(`Cut off at 360 px, though not in English (0): ${locale}`, none(texts.length));
    for (const text of texts) print(`  ${text}`);
  }
}

/** On a slow phone. The times are multiples of what an empty page needs there. */
async function measureSlowPhone(browser, address) {
  const { empty, first, second, little, large } = await measureFirstPress(browser, address, await serve('empty'));
  print(
    'Slow phone: until the first press (300 KiB)',
    within(300 * 1024, first.before, inKiB),
    `then ${inKiB(first.after)}`,
  );
  print('  An empty page', inKiB(empty.before), inMs(empty.time));
  print(
    '  As a multiple of it (0.85), second visit',
    within(0.85, first.multiple, inTimes),
    second.multiple.toFixed(2),
  );
  print('  First paint', inMs(first.paint));
  print('  Start with 22 MB saved against little (1.2)', within(1.2, large.multiple / little.multiple, inTimes));
}

/** How the platform may answer the calls of a session. */
const ANSWERS = {
  'at once': (route) => route.continue(),
  'after 300 ms': (route) => pause(300).then(() => route.continue()),
  never: () => undefined,
};

/** For somebody who has been everywhere. */
async function measureLargeCompany(browser, address) {
  const company = await startPlatform(['--port', '0', '--scenario', 'large']);
  print(
    'Start in a large company against a small (1.2)',
    within(1.2, await compareCompanies(browser, address, company.address), inTimes),
  );
  const { few, many } = await measureMemory(browser, company.address);
  print(
    // The browser also keeps the code that it has compiled meanwhile.
    'Memory of 200 steps, 50 talks to 20, 5 (1.2)',
    within(1.2, many / few, inTimes),
    `${inMiB(many)} to ${inMiB(few)}`,
  );
}

async function measureSessions(browser, address) {
  for (const [name, answer] of Object.entries(ANSWERS)) {
    const { signIn, start } = await timeSessions(browser, address, answer);
    print(`Calls answered ${name}: sign-in, start`, inMs(signIn), inMs(start));
  }
  const { shown, hidden } = await countTabDrawings(browser, address);
  print('A tab drawn for 20 changes: shown, hidden (0)', shown, none(hidden));
}

async function measureHome(browser, address) {
  for (const [name, answer] of Object.entries(ANSWERS)) {
    print(`Home, answered ${name}: tabs to last card`, inMs(await timeLastSection(browser, address, answer)));
  }
  const { shown, hidden } = await countCardsDrawnAgain(browser, address);
  print('  Cards drawn again for equal data: shown, hidden (0)', none(shown), none(hidden));
  print('  Drawn with all sections: longest task (50 ms)', inTask(await findLongestTaskOfHome(browser, address)));
}

/** A page of its own, with the app's code for the saved state and a state of 20 MB. */
async function measureRestore(browser, address) {
  const { build: bundle } = await import('esbuild');
  const { outputFiles } = await bundle({
    entryPoints: [path.join(ROOT, 'e2e/measure/savedState.ts')],
    bundle: true,
    minify: true,
    write: false,
    resolveExtensions: ['.web.ts', '.ts', '.js'],
  });
  const context = await browser.newContext({ serviceWorkers: 'block' });
  await context.addInitScript(recordTasks);
  await context.route('**/*', (route) => route.fulfill({ contentType: 'text/html', body: '<!doctype html>' }));

  const open = async () => {
    const page = await context.newPage();
    await page.goto(address);
    await page.addScriptTag({ content: outputFiles[0].text });
    return page;
  };
  const first = await open();
  await first.evaluate(() => globalThis.fill());
  await first.close();

  const second = await open();
  const { records, milliseconds } = await second.evaluate(() => globalThis.restored);
  if (!records) throw new Error('The large state was not restored');
  print(
    'Restore of 20 MB: longest task (200 ms), in all',
    inTask(await readLongestTask(second), 200),
    inMs(milliseconds),
  );
  print(
    'Storing 200 records into a map of 5,000',
    `${(await second.evaluate(() => globalThis.storeRecords())).toFixed(1)} ms`,
  );
  await context.close();
}

async function measureServices(browser, address) {
  const { atOnce, never } = await timeLoginPages(browser, address);
  print('Login page: services answer at once, never', inMs(atOnce), inMs(never));
  print('  Calls that report ten screens (a handful)', await countEventCalls(browser, address));
}

async function measureKnownCourses(browser, address) {
  const { longestTask, drawnAgain } = await measureCourses(browser, address);
  print('2,000 courses: longest task (50 ms), drawn again (0)', inTask(longestTask), none(drawnAgain));
  print('Known course: its steps, with calls of 300 ms', inMs(await timeKnownCourse(browser, address, 300)));
}

async function measureOpenSteps(browser, address) {
  const { opening, kept, next, drawings } = await measureSteps(browser, address);
  print('Next step, with calls of 300 ms', inMs(next));
  print('  From the press to the stored record', inMs(kept));
  print('  Calls of one opened step (7), drawings (0)', within(7, opening), none(drawings));
  print('  Drawings of the step while a film plays (0)', none(await countDrawingsOfFilm(browser, address)));
}

async function measureClassrooms(browser, address) {
  const { first, prefetched, longestTask } = await measureClassroom(browser, address);
  print('Classroom, with calls of 300 ms: first time', inMs(first));
  print('  After the step before it (below 300 ms)', within(300, prefetched, inMs));
  print('500 sessions: longest task (50 ms)', inTask(longestTask));
}

async function measureDocuments(browser, address) {
  const { loaded, longestTask, mostCanvases } = await measurePdf(browser, address);
  print('The first PDF loads', inKiB(loaded));
  print('  200 pages pass: longest task (50 ms)', inTask(longestTask));
  print('  Most canvases at once (below 10)', within(9, mostCanvases));
}

async function measurePackages(browser, address) {
  const { longestTask, milliseconds } = await measureUnpacking(browser, address);
  print('50 MB are unpacked: longest task (50 ms), in all', inTask(longestTask), inMs(milliseconds));
  const { online, offline } = await measurePackageOpening(browser, address);
  print('First package, online: app, its own pages', inKiB(online.app), inKiB(online.pages), inMs(online.milliseconds));
  print('The same from the device: app', inKiB(offline.app), inMs(offline.milliseconds));
}

async function measureAnswers(browser, address) {
  const { longestTask, drawnOthers, calls } = await measureExams(browser, address);
  print('Twenty letters into "Forty": longest (50 ms)', inTask(longestTask));
  print('  Other cards drawn again (0)', none(drawnOthers));
  print('  Calls after one press on SEND (5)', within(5, calls));
}

async function measureDownloaded(browser, address) {
  const { courses, resources, writtenParts } = await measureDownloadsList(browser, address);
  print('200 of 2,000 courses downloaded: longest (50 ms)', inTask(courses));
  print('200 texts of the library kept: longest (50 ms)', inTask(resources));
  print('  Parts of them written when one opens (0)', none(writtenParts));
}

async function measureBrowsing(browser, address) {
  const { longestTask, cards, rows } = await measureLibrary(browser, address);
  print('2,000 resources: longest task (50 ms)', inTask(longestTask));
  print('  Drawn again for a page: cards (0), rows (1)', none(cards), within(1, rows));
}

async function measureCommunity(browser, address) {
  const { opening, sending, drawnAgain, drawnForRefresh, moves, longest, arrival } = await measureTalks(
    browser,
    address,
  );
  print('From the press on a held talk to its messages', inMs(opening));
  print('  From the press on send to the message (a frame)', inMs(sending));
  print('  Messages drawn again for ten letters (0)', none(drawnAgain));
  print('  The same for a page that brings nothing new (0)', none(drawnForRefresh));
  print('  Moves of what is in view for four pages (0)', none(moves));
  print('2,000 messages: longest task (50 ms)', inTask(longest.ofMany));
  print('10,000 messages: longest task (50 ms)', inTask(longest.ofMost));
  print('One more than 20,000 messages: longest (50 ms)', inTask(arrival.longestTask));
  print('  Other messages drawn again (0)', none(arrival.drawnAgain));
  print('  Written: the head and one part', ...arrival.entries.map(({ key, bytes }) => `${key} ${inKiB(bytes)}`));
}

async function measureOfferedCourses(browser, address) {
  const { drawnAgain, longest } = await measureCatalog(browser, address);
  print('2,000 offered courses: longest task (50 ms)', inTask(longest.scrolling));
  print('  Drawn again for a page (0), for a word (0)', none(drawnAgain.forPage), none(drawnAgain.forWord));
  print('  "Add to favourites" keeps the page busy', inMs(longest.marking));
  print('Reviews drawn again for the next page (0)', none(await countReviewsDrawnAgain(browser, address)));
}

async function measureProfile(browser, address) {
  const { drawnAgain, longestTask } = await measureLegalDocuments(browser, address);
  print('2,000 legal documents: longest task (50 ms)', inTask(longestTask));
  print('  Cards drawn again for the next page (0)', none(drawnAgain));
  print('Profile drawn while a picture goes up (0)', none(await countDrawingsOfProfile(browser, address)));
}

async function measureNotifications(browser, address) {
  const { atOnce, never } = await timeSignIns(browser, address);
  print('Sign-in: push service answers at once, never', inMs(atOnce), inMs(never));
  const { drawnAgain, longestTask } = await measureList(browser, address);
  print('2,000 notifications: longest task (50 ms)', inTask(longestTask));
  print('  Drawn again when one is read (1)', within(1, drawnAgain));
}

async function measureGoals(browser, address) {
  const { longestTask, cards, levels, forDetails, forPage } = await measureObjectives(browser, address);
  print('2,000 goals: longest task (50 ms)', inTask(longestTask));
  print('  Drawn again while levels shrink: cards, levels (0)', none(cards), none(levels));
  print('  Other cards drawn again: details, next page (0)', none(forDetails), none(forPage));
}

async function measureRepetition(browser, address) {
  const { scripts, without, with: longest } = await measureMemorisation(browser, address);
  print('Memorisation loads until its first question', inKiB(scripts));
  print('  Home without it, with it: longest task (50 ms)', inTask(without), inTask(longest));
}

async function measureBoost(browser, address) {
  const { begun, fetched, judged, calls, longestTask, drawn } = await measureRun(browser, address);
  print('Boost, 4 times slower: submit to verdict, calls (0)', inMs(judged), none(calls));
  print('  Countdown to first question, fetched (0)', inMs(begun), none(fetched));
  print('  Twenty letters: longest (50 ms), others drawn (0)', inTask(longestTask), none(drawn));
  print('  Ten of many pages: longest task (50 ms)', inTask(await measureVeteran(browser, address)));
}

async function measureUploads(browser, address) {
  const { longestTask, drawnRows } = await measureUpload(browser, address);
  print('A film of 40 MB goes up: longest task (50 ms)', inTask(longestTask));
  print('  Rows of other files drawn again (0)', none(drawnRows));
}

async function measureDownloads(browser, address) {
  const { longestTask, drawnRows } = await measureDownload(browser, address);
  print('A film of 40 MB comes down: longest task (50 ms)', inTask(longestTask));
  print('  Rows of other steps drawn again (0)', none(drawnRows));
}

/** Builds pages that are not the app's own, and resolves to the address where they are served. */
async function serve(name) {
  const webRoot = await build(name);
  const { require } = await import('tsx/cjs/api');
  const { startPlatform: startServer } = require('../server/startPlatform.ts', import.meta.url);
  const { url } = await startServer({ build: { EDITION: 'companies' }, webRoot });
  return url;
}

/** The browser's own test picture moves, and has no code in it. */
async function measureCamera(browser, playground) {
  const context = await browser.newContext({ permissions: ['camera'] });
  const page = await context.newPage();
  await page.goto(`${playground}/specimens/camera`);
  await page.waitForFunction(() => document.querySelector('video')?.readyState === 4);
  print('Looking for a code: longest task (50 ms)', inTask(await page.evaluate(findLongestTask, 5000)));
  await context.close();
}

async function measureLists(browser, playground) {
  for (const columns of [1, 3]) {
    const { changed, formerAgain, longestTask } = await measureCards(browser, playground, columns);
    print(`2,000 cards, ${columns} in a line: longest task (50 ms)`, inTask(longestTask));
    print('  Drawn again for a change (1), for a page (0)', within(1, changed), none(formerAgain));
  }
}

/** What is drawn again without need takes time on a phone. */
async function measureKit(browser, playground) {
  const { rows, toastCards, filterBlocks, sheetElements } = await measureDrawings(browser, playground);
  print('Drawn again: rows of 200 when one changes (1)', within(1, rows));
  print('  Toast while the screen below changes (0)', none(toastCards));
  print('  Other filters while a thumb moves (0)', none(filterBlocks));
  print('  Screen while its tour goes on (0)', none(await countDrawingsDuringTour(browser, playground)));
  print('Elements of 100 sheets never opened (0)', none(sheetElements));
  print('The first HEIC picture loads', inKiB(await measureHeic(browser, playground)));
}

async function measureRichText(browser, playground) {
  const { engine, plain, withTags } = await measureQuestions(browser, playground);
  print('Question of 200 words: plain, with tags', inMs(plain), inMs(withTags));
  print('  Engine of texts with tags, a file of its own', inKiB(engine));
}

async function measureTypesetting(browser, playground) {
  const { typesetter, longestTask } = await measureFormulas(browser, playground);
  print('The first formula loads', inKiB(typesetter));
  print('  The longest one: longest task (50 ms)', inTask(longestTask));
}

async function measureBlanks(browser, playground) {
  const { longestTask, drawnOthers } = await measureTyping(browser, playground);
  print('Ten letters into a text: longest task (50 ms)', inTask(longestTask));
  print('  Neighbouring questions drawn again (0)', none(drawnOthers));
  print('  From circle 41 to the card that sends', inMs(await timeLastCard(browser, playground)));
  print('  Their views, a file of their own', inKiB(await measureQuestionViews(browser, playground)));
}

/** Some paths are only open to tests: such a one measures itself and prints the time. */
async function measureRefresh() {
  const { output } = await runTool('jest', ['--testMatch', '**/*.measure.ts']);
  const [, milliseconds] = /measured ([\d.]+)/.exec(output) ?? [];
  if (!milliseconds) throw new Error(output);
  print('Eight calls with an expired token', inMs(milliseconds));
}

function sizeOf(folder) {
  if (!existsSync(folder)) return 0;
  return readdirSync(folder, { recursive: true })
    .map((name) => statSync(path.join(folder, name)))
    .filter((entry) => entry.isFile())
    .reduce((size, entry) => size + entry.size, 0);
}

/** Against the app itself. */
const APP = {
  refresh: measureRefresh,
  firstPage: async (browser, address) => {
    await measureFirstPage(browser, address, { dir: 'ltr', lang: 'en' });
    const [largest] = listTranslations();
    await measureFirstPage(browser, address, { dir: largest === 'ar-SA' ? 'rtl' : 'ltr', lang: largest });
  },
  languages: measureLanguages,
  slowPhone: measureSlowPhone,
  largeCompany: measureLargeCompany,
  sessions: measureSessions,
  home: measureHome,
  services: measureServices,
  courses: measureKnownCourses,
  catalog: measureOfferedCourses,
  steps: measureOpenSteps,
  classrooms: measureClassrooms,
  profile: measureProfile,
  notifications: measureNotifications,
  goals: measureGoals,
  exams: measureAnswers,
  memorisation: measureRepetition,
  boost: measureBoost,
  uploads: measureUploads,
  downloads: measureDownloads,
  downloadsList: measureDownloaded,
  library: measureBrowsing,
  community: measureCommunity,
  documents: measureDocuments,
  packages: measurePackages,
  restore: measureRestore,
};

/** Against the playground. */
const KIT = {
  camera: measureCamera,
  kit: measureKit,
  lists: measureLists,
  richText: measureRichText,
  formulas: measureTypesetting,
  questions: measureBlanks,
};

async function startBrowser() {
  const { chromium } = await import('@playwright/test');
  const executablePath = findChromium();
  return chromium.launch({
    channel: 'chromium',
    executablePath,
    chromiumSandbox: Boolean(executablePath) && process.getuid?.() !== 0,
    args: ['--use-fake-device-for-media-stream'],
  });
}

/** Measures everything, or the parts that the command names. */
async function main(names) {
  const isAsked = (name) => names.length === 0 || names.includes(name);
  const select = (parts) => Object.entries(parts).flatMap(([name, run]) => (isAsked(name) ? run : []));
  const unknown = names.filter((name) => !(name in { ...APP, ...KIT }));
  if (unknown.length > 0) throw new Error(`Unknown: ${unknown}. There are ${Object.keys({ ...APP, ...KIT })}.`);

  await installPackages();
  await installChromium();
  if (names.length === 0) print('Android bundle', inKiB(sizeOf(await build('android'))));
  const browser = await startBrowser();
  const inApp = select(APP);
  if (inApp.length > 0) {
    await build('web');
    const { address } = await startPlatform(['--port', '0']);
    for (const measure of inApp) {
      // The platform remembers which tours its learners have seen.
      await resetTo(address, 'standard');
      await measure(browser, address);
    }
  }
  const inPlayground = select(KIT);
  if (inPlayground.length > 0) {
    const playground = await serve('playground');
    for (const measure of inPlayground) await measure(browser, playground);
  }
  await browser.close();
  if (overBudget.length > 0) console.log(`\nOver budget:\n${overBudget.join('\n')}`);
}

main(process.argv.slice(2))
  .then(() => process.exit(0))
  .catch((error) => {
    console.error(error);
    process.exit(1);
  });
