import { readdirSync } from 'node:fs';
import path from 'node:path';
import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium.mjs';

const installedBrowser = findChromium();

// Without a shell in between, the platform notices when the runner is killed.
const exec = process.platform === 'win32' ? '' : 'exec ';

const startPlatform = (script: string, address: string) => ({
  command: `${exec}node scripts/${script} --port 0`,
  env: { CI: '1' },
  wait: { stdout: new RegExp(`(?<${address}>http:\\S+)`) },
  gracefulShutdown: { signal: 'SIGTERM', timeout: 5000 } as const,
});

/** Journeys named after a specimen page go through the playground, as its own one does. */
const specimens = readdirSync(path.join(__dirname, 'e2e/specimens')).map((file) => path.parse(file).name);
const playgroundJourneys = ['playground', ...specimens].map((name) => `**/${name}.spec.ts`);

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  // One platform serves many journeys, and they steer it.
  workers: 1,
  forbidOnly: Boolean(process.env.CI),
  use: {
    trace: 'retain-on-failure',
    launchOptions: {
      executablePath: installedBrowser,
      // The sandbox refuses to run as root, and some systems allow it to installed browsers only.
      chromiumSandbox: Boolean(installedBrowser) && process.getuid?.() !== 0,
    },
  },
  projects: [
    { name: 'app', testIgnore: playgroundJourneys, use: { baseURL: process.env.PLATFORM_ADDRESS } },
    { name: 'playground', testMatch: playgroundJourneys, use: { baseURL: process.env.PLAYGROUND_ADDRESS } },
  ],
  webServer: [startPlatform('start.mjs', 'platform_address'), startPlatform('playground.mjs', 'playground_address')],
});
