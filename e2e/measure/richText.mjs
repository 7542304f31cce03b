/** Runs in the page. */
async function timePress(button) {
  const start = performance.now();
  button.click();
  // The first frame has the question, and the second begins once that one is painted.
  for (let frame = 0; frame < 2; frame += 1) await new Promise(requestAnimationFrame);
  return performance.now() - start;
}

/** The engine's size as it is sent, and the milliseconds until a question of 200 words is drawn without and with it. */
export async function measureQuestions(browser, playgroundAddress) {
  const page = await browser.newPage({ serviceWorkers: 'block' });
  const engine = page.waitForResponse(/\/HtmlDrawing-/);
  await page.goto(`${playgroundAddress}/specimens/richText`);
  await page.getByRole('heading', { name: 'Heading 1' }).waitFor();
  const { responseBodySize } = await (await engine).request().sizes();

  const draw = (name) => page.getByRole('button', { name }).evaluate(timePress);
  const plain = await draw('Plain words');
  const withTags = await draw('Words with tags');
  await page.close();
  return { engine: responseBodySize, plain, withTags };
}
