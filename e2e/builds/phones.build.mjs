import { test as prepare } from '@playwright/test';
import { build } from '../../scripts/build.mjs';

prepare('the app is built for phones', async () => {
  prepare.setTimeout(0);
  await build('phones');
});
