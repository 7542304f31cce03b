import { readdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import path from 'node:path';
import { defineConfig } from '@playwright/test';
import type { WorkerOptions } from './e2e/journey';
import { findChromium } from './scripts/chromium.mjs';

const installedBrowser = findChromium();
/** Starts it sooner. Windows runs no such scripts. */
const starter =
  installedBrowser && process.platform !== 'win32' ? path.join(__dirname, 'e2e/plainBrowser.sh') : undefined;
// The starter finds it here.
if (installedBrowser) process.env.CHROMIUM = installedBrowser;

/** Journeys whose names begin with that of a specimen page go through the playground, as its own one does. */
const specimens = readdirSync(path.join(__dirname, 'e2e/specimens')).map((file) => path.parse(file).name);
const playgroundJourneys = ['playground', ...specimens].map((name) => `**/${name}*.spec.ts`);

/** Needs no browser. */
const PHONES = '**/phones.spec.ts';

// A run clears this folder, and must leave those of other runs alone. The workers find it here.
process.env.JOURNEY_RESULTS ??= `test-results/${process.pid}`;

export default defineConfig<object, WorkerOptions>({
  testDir: 'e2e',
  outputDir: process.env.JOURNEY_RESULTS,
  // Each worker has a platform of its own, whose data its journeys steer.
  fullyParallel: true,
  workers: Math.max(1, Math.floor(availableParallelism() / 2)),
  globalSetup: './scripts/buildWebPages.mjs',
  // Each worker draws its pages itself, on machines that may be busy with more than that.
  timeout: 90_000,
  expect: { timeout: 20_000 },
  forbidOnly: Boolean(process.env.CI),
  use: {
    // In the form that Playwright starts by default, its own browser shows no notifications.
    channel: 'chromium',
    launchOptions: {
      executablePath: starter ?? installedBrowser,
      // The sandbox refuses to run as root, and some systems allow it to installed browsers only.
      chromiumSandbox: Boolean(installedBrowser) && process.getuid?.() !== 0,
    },
  },
  projects: [
    // What stands built is left as it is.
    { name: 'build of the app', testMatch: '**/web.build.mjs' },
    { name: 'build of the playground', testMatch: '**/playground.build.mjs' },
    { name: 'build for phones', testMatch: '**/phones.build.mjs' },
    { name: 'phones', testMatch: PHONES, dependencies: ['build for phones'] },
    {
      name: 'app',
      testIgnore: [...playgroundJourneys, PHONES],
      dependencies: ['build of the app'],
      use: { webRoot: 'dist' },
    },
    {
      name: 'playground',
      testMatch: playgroundJourneys,
      dependencies: ['build of the playground'],
      use: { webRoot: '.cache/playground' },
    },
  ],
});
