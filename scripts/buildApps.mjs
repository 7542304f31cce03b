import { build } from './build.mjs';

/** Before the first journey. What stands built is left as it is. */
export default async function buildApps() {
  await build('web');
  await build('playground');
}
