import { storage } from '@/platform/storage';
import { PREFIX, sliceOf, VERSION_ENTRY } from './entries';

/** Holds how many crashes there were in a row. */
const KEY = 'crashes';

/** Milliseconds. What fails so soon after a start lies in what was restored. */
const SOON = 10_000;

/** What the platform cannot send again. */
const IRREPLACEABLE = [
  VERSION_ENTRY,
  'authentication',
  'environment',
  'flagsPersisted',
  'locale',
  'offlineQueue',
  'outbox',
  'scorm',
];

let startedAt = Date.now();
let crashesBefore = 0;

/** To be called once in a run of the app. */
export async function noteCrash(): Promise<void> {
  await storage.write({ [KEY]: Date.now() - startedAt < SOON ? crashesBefore + 1 : 1 });
}

/** Before the saved slices are read: with some of them the app may have crashed again and again. */
export async function recoverFromCrashes(): Promise<void> {
  startedAt = Date.now();
  crashesBefore = Number((await storage.read(KEY)) ?? 0);
  if (crashesBefore === 0) return;
  const isLeftOut = (key: string) =>
    crashesBefore > 1 && key.startsWith(PREFIX) && !IRREPLACEABLE.includes(sliceOf(key.slice(PREFIX.length)));
  const removed = [KEY, ...(await storage.keys()).filter(isLeftOut)];
  await storage.write(Object.fromEntries(removed.map((key) => [key, undefined])));
}
