/** How often a screen is drawn again while its tour goes from the first step to the third. */
export async function countDrawingsDuringTour(browser, playgroundAddress) {
  const page = await browser.newPage();
  await page.goto(`${playgroundAddress}/specimens/tours`);
  const count = () => page.evaluate(() => performance.getEntriesByName('catalog drawn').length);
  const tour = page.getByRole('dialog');

  await page.getByRole('button', { name: 'Start the tour' }).click();
  await tour.getByText('1/3').waitFor();
  const before = await count();
  for (const counter of ['2/3', '3/3']) {
    await tour.getByRole('button', { name: 'Next' }).click();
    await tour.getByText(counter).waitFor();
  }
  const drawings = (await count()) - before;
  await page.close();
  return drawings;
}
