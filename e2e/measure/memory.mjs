import { resetTo } from './courses.mjs';
import { signIn } from './steps.mjs';

const STEP = '[data-testid=training_step_touchable]';
const TEXT = '[data-testid=read_step_screen_webview]';
const STEPS_OF_COURSE = 3;
/** Of the first talk that the company has in great number. */
const FIRST_TALK = 2002;

const press = (page, name) => page.getByTestId(name).filter({ visible: true }).first().click();

/** Goes through all steps of a course, so many times. */
async function openSteps(page, course, times) {
  await page.getByRole('button', { name: course, exact: true }).click();
  await page.getByRole('tab', { name: 'Steps' }).click();
  const text = page.locator(TEXT).filter({ visible: true });
  for (let time = 0; time < times; time += 1) {
    await page.locator(STEP).first().click();
    for (let step = 1; step < STEPS_OF_COURSE; step += 1) {
      await text.waitFor();
      await press(page, 'step-navigation-next');
    }
    await text.waitFor();
    await page.goBack();
  }
  await page.goBack();
}

/** One after the other, by the menu. */
async function openTalks(page, from, to) {
  for (let number = from; number <= to; number += 1) {
    await press(page, 'community-menu-button');
    await press(page, `community-talk-${FIRST_TALK + number}`);
    await page.getByRole('heading', { name: `Team ${number + 2}` }).waitFor();
  }
}

/** In bytes, without what nobody holds any more. */
async function weigh(page) {
  const session = await page.context().newCDPSession(page);
  await page.waitForTimeout(2000);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return usedSize;
}

/** What the page holds after few steps and talks, and after ten times as many. */
export async function measureMemory(browser, address) {
  await resetTo(address, 'large');
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await signIn(page, address);
  // Whoever comes by a link is not shown around.
  await page.goto(`${address}/community/talk/${FIRST_TALK}`);
  await press(page, 'community-menu-button');
  await press(page, 'community-board-201');
  await press(page, `community-talk-${FIRST_TALK}`);
  await openTalks(page, 1, 5);
  await press(page, 'navbar_menu_item_MyLearningNavigator');
  await press(page, 'my_learning_card_trainings');
  await openSteps(page, 'Course 1', 7);
  const few = await weigh(page);
  await openSteps(page, 'Course 2', 60);
  await press(page, 'navbar_menu_item_Forum');
  await openTalks(page, 6, 50);
  const many = await weigh(page);
  await page.close();
  return { few, many };
}
