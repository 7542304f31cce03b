import { writeFileSync } from 'node:fs';
import { test as prepare } from '@playwright/test';
import { build } from '../../scripts/build.mjs';
import { startBundler } from '../../scripts/platform.mjs';

prepare('the app is built for phones', async () => {
  prepare.setTimeout(0);
  const folder = await build('phones');
  // The phone of a developer gets its script from the bundler. Here that need not look for changes.
  const address = await startBundler({ CI: '1' });
  const script = await fetch(`${address}/.expo/.virtual-metro-entry.bundle?platform=android&dev=true&lazy=true`);
  writeFileSync(`${folder}/debug.js`, await script.text());
});
