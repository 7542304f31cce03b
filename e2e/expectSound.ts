import { AxeBuilder } from '@axe-core/playwright';
import { expect, type Page } from '@playwright/test';

/** Runs in the page. What scrolls up and down alone has nothing beside it, and neither has the window. */
const findTooWide = (): string[] =>
  [...document.querySelectorAll('*')]
    .filter((element) => {
      const { overflowX, overflowY } = getComputedStyle(element);
      const isColumn = overflowX === 'hidden' && /auto|scroll/.test(overflowY);
      return (isColumn || element === document.scrollingElement) && element.scrollWidth > element.clientWidth + 1;
    })
    .map((element) => `Too wide: ${element.outerHTML.slice(0, 200)}`);

/** Those that keep somebody from using the page. Its colours are settled. */
async function findBarriers(page: Page): Promise<string[]> {
  // The other mode opens a page of its own each time.
  const { violations } = await new AxeBuilder({ page }).disableRules('color-contrast').setLegacyMode().analyze();
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
}

/** Whether everybody can use the page in view, as soon as it has come to rest. The journey goes on in any case. */
export const expectSound = (page: Page, name: string): Promise<void> =>
  expect
    .configure({ soft: true })
    .poll(async () => [...(await page.evaluate(findTooWide)), ...(await findBarriers(page))], { message: name })
    .toEqual([]);
