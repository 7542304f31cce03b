import { setTimeout as pause } from 'node:timers/promises';
import { signInAndSkipTour } from './signIn.mjs';

const STEP = '[data-testid=training_step_touchable]';

/** Runs in the page. */
export async function timeUntilShown(card, step) {
  const nextFrame = () => new Promise(requestAnimationFrame);
  const start = performance.now();
  card.click();
  while (!document.querySelector(step)) await nextFrame();
  // The next frame begins once the steps are painted.
  await nextFrame();
  return performance.now() - start;
}

/** Milliseconds from the press on a course that was opened before to its steps, when each call takes `delay`. */
export async function timeKnownCourse(browser, address, delay) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  const press = (name) => page.getByTestId(name).click();
  await signInAndSkipTour(page, address);
  await press('navbar_menu_item_MyLearningNavigator');
  await press('my_learning_card_trainings');
  const card = page.getByRole('button', { name: 'First aid', exact: true });
  await card.click();
  await press('tour-skip-button');
  await page.goBack();
  await page.getByTestId('training-tab-view').waitFor({ state: 'detached' });

  await page.route(/\/(?:mw|api-mobile)\//, async (route) => {
    await pause(delay);
    await route.continue();
  });
  const milliseconds = await card.evaluate(timeUntilShown, STEP);
  await page.close();
  return milliseconds;
}
