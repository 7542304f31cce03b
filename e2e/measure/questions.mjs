import { setTimeout as pause } from 'node:timers/promises';
import { countDuring, open } from './drawings.mjs';
import { signIn } from './steps.mjs';
import { readLongestTask, recordTasks } from './tasks.mjs';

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
  const longestTask = await readLongestTask(page);
  await page.close();
  return { longestTask, drawnOthers };
}

async function openEmergency(page, address, step) {
  await page.goto(`${address}/training/view/151/step/1511`);
  await page.getByTestId('training_step_touchable').filter({ hasText: step }).click();
}

/**
 * While twenty letters are typed into one question of an exam with forty: the longest task, and in how many other cards
 * something is drawn. Then the calls that follow when another exam is sent.
 */
export async function measureExams(browser, address) {
  const page = await open(browser, address);
  await signIn(page, address);
  await openEmergency(page, address, 'Forty');
  await page.getByRole('button', { name: 'Question 20' }).click();
  const field = page.getByTestId('open-question-answer');
  await field.focus();
  // The neighbouring cards come a little later.
  await pause(3000);
  await page.evaluate(recordTasks);
  const drawnOthers = await countDuring(
    page,
    '[data-testid=question-card]:not(:has([data-testid=open-question-answer]))',
    () => field.pressSequentially('Down the stairs, all', { delay: 50 }),
  );
  const longestTask = await readLongestTask(page);

  await openEmergency(page, address, 'Written');
  await page.getByTestId('exam-launch').click();
  await page.getByTestId('question-indicator-3').click();
  const calls = [];
  page.on('request', (request) => calls.push(request.url()));
  await page.getByTestId('question-validation-send-button').click();
  await page.getByText('Correction pending').waitFor();
  await pause(3000);
  await page.close();
  return { longestTask, drawnOthers, calls: calls.filter((url) => /\/mw\/(?!actionhistory)/.test(url)).length };
}
