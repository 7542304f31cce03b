/** Points a frame: a fling rarely goes faster. */
export const STEP = 200;

/** Runs in the page. The browser notes tasks from 50 ms on. */
export async function scrollThrough(list, step) {
  let longest = 0;
  const observer = new PerformanceObserver((record) => {
    longest = Math.max(longest, ...record.getEntries().map(({ duration }) => duration));
  });
  observer.observe({ type: 'longtask' });
  const nextFrame = () => new Promise(requestAnimationFrame);
  for (let last = -1; list.scrollTop !== last; await nextFrame()) {
    last = list.scrollTop;
    list.scrollTop += step;
  }
  // The observer hears of a task only after it.
  await new Promise((resolve) => setTimeout(resolve, 200));
  observer.disconnect();
  return longest;
}

/** Which cards are drawn again when one of 200 changes and when a page arrives, and how 2,000 of them scroll. */
export async function measureCards(browser, playgroundAddress, columns) {
  const page = await browser.newPage({ viewport: { width: 1180, height: 820 } });
  await page.goto(`${playgroundAddress}/specimens/lists`);
  const list = page.getByTestId('many-cards');
  const press = (name) => page.getByText(name, { exact: true }).click();
  const findDrawnAfter = async (name) => {
    await page.evaluate(() => performance.clearMarks('card drawn'));
    await press(name);
    await page.waitForTimeout(500);
    return page.evaluate(() => {
      const marks = performance.getEntriesByName('card drawn').filter((entry) => entry instanceof PerformanceMark);
      return marks.map(({ detail }) => detail);
    });
  };

  await press(`${columns} in a line`);
  await list.getByText('Course 1', { exact: true }).waitFor();
  await page.waitForTimeout(500);
  const changed = await findDrawnAfter('Change the first');

  // At the end, where the first cards of the page come into view.
  await list.evaluate((element) => {
    element.scrollTop = element.scrollHeight;
  });
  await list.getByText('Course 200', { exact: true }).waitFor();
  await page.waitForTimeout(500);
  const added = await findDrawnAfter('Add 15');

  await press('Add 1800');
  await list.evaluate((element) => {
    element.scrollTop = 0;
  });
  const longestTask = await list.evaluate(scrollThrough, STEP);
  await page.close();
  return {
    changed: changed.length,
    added: added.length,
    formerAgain: added.filter((id) => id <= 200).length,
    longestTask,
  };
}
