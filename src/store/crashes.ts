import { storage } from '@/platform/storage';
import { PREFIX, sliceOf, VERSION_ENTRY } from './entries';
import type { RootState } from './state';

/** Holds how many crashes there were in a row. */
const KEY = 'crashes';

/** Milliseconds. What fails so soon after a start lies in what was restored. */
const SOON = 10_000;

type SliceName = keyof RootState;

/** What the platform cannot send again. */
const IRREPLACEABLE: SliceName[] = [
  'authentication',
  'environment',
  'flagsPersisted',
  'locale',
  'offlineQueue',
  'outbox',
  'push',
  'scorm',
];

/** What nobody can send again on a train: downloads, what is being written, and whose they are. */
const NEEDED_OFFLINE: SliceName[] = [
  'documents',
  'drafts',
  'evaluations',
  'media',
  'modules',
  'profile',
  'quizz_answers',
  'resources',
  'sessions',
  'steps',
  'trainings',
];

/** First goes what comes again with the network. Only if the next start crashes as well, the rest follows. */
const listKept = (crashes: number): string[] => [
  VERSION_ENTRY,
  ...IRREPLACEABLE,
  ...(crashes > 2 ? [] : NEEDED_OFFLINE),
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
  const kept = listKept(crashesBefore);
  const isLeftOut = (key: string) =>
    crashesBefore > 1 && key.startsWith(PREFIX) && !kept.includes(sliceOf(key.slice(PREFIX.length)));
  const removed = [KEY, ...(await storage.keys()).filter(isLeftOut)];
  await storage.write(Object.fromEntries(removed.map((key) => [key, undefined])));
}
