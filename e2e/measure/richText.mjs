/** Runs in the page. */
async function timePress(button) {
  const start = performance.now();
  button.click();
  // The first frame has the question, and the second begins once that one is painted.
  for (let frame = 0; frame < 2; frame += 1) await new Promise(requestAnimationFrame);
  return performance.now() - start;
}

/** Milliseconds until a question of 200 words is drawn, by the name of the question. */
export async function measureQuestions(browser, playgroundAddress) {
  const page = await browser.newPage();
  await page.goto(`${playgroundAddress}/specimens/richText`);
  // By then the engine is there.
  await page.getByRole('heading', { name: 'Heading 1' }).waitFor();

  const times = {};
  for (const name of ['Plain words', 'Words with tags']) {
    times[name] = await page.getByRole('button', { name }).evaluate(timePress);
  }
  await page.close();
  return times;
}
