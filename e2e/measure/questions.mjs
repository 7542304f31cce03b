/** The size of the views' code, as it is sent. */
export async function measureQuestionViews(browser, playgroundAddress) {
  const page = await browser.newPage({ serviceWorkers: 'block' });
  const views = page.waitForResponse(/\/views-/);
  await page.goto(`${playgroundAddress}/specimens/questions`);
  const { responseBodySize } = await (await views).request().sizes();
  await page.close();
  return responseBodySize;
}
