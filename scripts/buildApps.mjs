import { build } from './build.mjs';
import buildWebPages from './buildWebPages.mjs';

/** Before the first journey. What stands built is left as it is. */
export default async function buildApps() {
  await buildWebPages();
  await build('web');
  await build('playground');
}
