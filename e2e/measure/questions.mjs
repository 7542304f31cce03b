import { countDuring, open } from './drawings.mjs';
import { recordTasks } from './uploads.mjs';

/** The size of the views' code, as it is sent. */
export async function measureQuestionViews(browser, playgroundAddress) {
  const page = await browser.newPage({ serviceWorkers: 'block' });
  const views = page.waitForResponse(/\/views-/);
  await page.goto(`${playgroundAddress}/specimens/questions`);
  const { responseBodySize } = await (await views).request().sizes();
  await page.close();
  return responseBodySize;
}

/** While ten letters are typed into a text of 200 words: the longest task, and how many other questions are drawn. */
export async function measureTyping(browser, playgroundAddress) {
  const page = await open(browser, `${playgroundAddress}/specimens/amounts`);
  const field = page.getByTestId('text-2').getByRole('textbox').first();
  await field.focus();
  await page.getByTestId('text-3').getByText('Never').last().waitFor();
  await page.evaluate(recordTasks);
  const drawnOthers = await countDuring(page, '[data-testid=text-1], [data-testid=text-3]', () =>
    field.pressSequentially('lukewarm10', { delay: 50 }),
  );
  const longestTask = await page.evaluate(() => Math.max(...globalThis.tasks));
  await page.close();
  return { longestTask, drawnOthers };
}
