/** Runs in the page, before everything else. The toolkit tells its developer tools of everything that it has drawn. */
function recordDrawings() {
  const COMPONENTS = [0, 1, 11, 15];
  const [ELEMENT, DRAWN] = [5, 1];
  globalThis.drawings = [];

  function findElement(part) {
    for (let inner = part; inner; inner = inner.child) if (inner.tag === ELEMENT) return inner.stateNode;
    return undefined;
  }

  function visit(part) {
    const former = part.alternate;
    if (!former) return;
    const element = COMPONENTS.includes(part.tag) && part.flags & DRAWN ? findElement(part) : undefined;
    if (element) globalThis.drawings.push(element);
    // What was left as it is has the same children as before.
    if (part.child === former.child) return;
    for (let child = part.child; child; child = child.sibling) visit(child);
  }

  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_, root) => visit(root.current),
    onCommitFiberUnmount: () => undefined,
    onPostCommitFiberRoot: () => undefined,
  };
}

/** Runs in the page. */
function countDrawn(selector) {
  if (!document.querySelector(selector)) throw new Error(`${selector} is not in the page`);
  const found = globalThis.drawings.map((element) => element.closest(selector));
  return new Set(found.filter(Boolean)).size;
}

export async function open(browser, address) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(recordDrawings);
  await page.goto(address);
  return page;
}

/** In how many of the selected elements something is drawn again meanwhile. */
export async function countDuring(page, selector, use) {
  await page.evaluate(() => globalThis.drawings.splice(0));
  await use();
  await page.waitForTimeout(500);
  return page.evaluate(countDrawn, selector);
}

async function countRows(page) {
  const button = page.getByRole('button', { name: 'Choose a row' });
  await button.waitFor();
  return countDuring(page, '[data-testid=rows] > *', () => button.click());
}

async function countSheetElements(page) {
  const count = () => page.evaluate(() => document.querySelectorAll('*').length);
  const before = await count();
  await page.getByRole('button', { name: 'Add 50 sheets and 50 boxes' }).click();
  await page.waitForTimeout(500);
  return (await count()) - before;
}

async function countToastCards(page) {
  const card = '[data-testid=touchable-container-toast]';
  await page.getByRole('button', { name: 'Long' }).click();
  await page.locator(card).waitFor();
  // The press grows the queue, and the button is drawn as pressed.
  return countDuring(page, card, () => page.getByRole('button', { name: 'Information' }).click());
}

async function countFilterBlocks(page) {
  await page.getByTestId('open-filters').click();
  const thumb = page.getByRole('slider').first();
  await thumb.scrollIntoViewIfNeeded();
  const { x, y } = await thumb.boundingBox();
  const others = '[data-testid=blocks] > :not([data-testid=price], :has([data-testid^=held]))';
  return countDuring(page, others, async () => {
    await page.mouse.move(x + 5, y + 5);
    await page.mouse.down();
    await page.mouse.move(x + 390, y + 5, { steps: 50 });
    await page.mouse.up();
  });
}

/** What the kit draws again, and what it has in the page, without need. */
export async function measureDrawings(browser, playgroundAddress) {
  const amounts = await open(browser, `${playgroundAddress}/specimens/amounts`);
  const toasts = await open(browser, `${playgroundAddress}/specimens/toasts`);
  const filters = await open(browser, `${playgroundAddress}/specimens/filters`);
  const drawings = {
    rows: await countRows(amounts),
    sheetElements: await countSheetElements(amounts),
    toastCards: await countToastCards(toasts),
    filterBlocks: await countFilterBlocks(filters),
  };
  await Promise.all([amounts, toasts, filters].map((page) => page.close()));
  return drawings;
}
