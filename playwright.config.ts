import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium.mjs';

const installedBrowser = findChromium();

// Without a shell in between, the platform notices when the runner is killed.
const exec = process.platform === 'win32' ? '' : 'exec ';

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  // One platform serves all journeys, and they steer it.
  workers: 1,
  forbidOnly: Boolean(process.env.CI),
  use: {
    baseURL: process.env.PLATFORM_ADDRESS,
    trace: 'retain-on-failure',
    launchOptions: {
      executablePath: installedBrowser,
      // The sandbox refuses to run as root, and some systems allow it to installed browsers only.
      chromiumSandbox: Boolean(installedBrowser) && process.getuid?.() !== 0,
    },
  },
  webServer: {
    command: `${exec}node scripts/start.mjs --port 0`,
    env: { CI: '1' },
    wait: { stdout: /(?<platform_address>http:\S+)/ },
    gracefulShutdown: { signal: 'SIGTERM', timeout: 5000 },
  },
});
