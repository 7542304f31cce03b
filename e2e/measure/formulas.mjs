import { readLongestTask, recordTasks } from './tasks.mjs';

/** The typesetter's size as it is sent, and the longest task while the longest formula is drawn that it takes. */
export async function measureFormulas(browser, playgroundAddress) {
  const page = await browser.newPage({ serviceWorkers: 'block' });
  const script = page.waitForResponse(/\/Formula-/);
  await page.goto(`${playgroundAddress}/specimens/memorisationItems`);
  const { responseBodySize } = await (await script).request().sizes();
  await page.getByRole('group', { name: 'A list' }).getByRole('img').waitFor();
  await page.waitForTimeout(500);

  await page.evaluate(recordTasks);
  await page.getByRole('button', { name: 'The longest formula' }).click();
  await page.getByRole('img', { name: /^(a\+){100}$/ }).waitFor();
  const longestTask = await readLongestTask(page);
  await page.close();
  return { typesetter: responseBodySize, longestTask };
}
