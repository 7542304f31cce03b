import { setTimeout as pause } from 'node:timers/promises';
import { open } from './drawings.mjs';
import { signIn } from './steps.mjs';

/** Runs in the page: how often the screen of the step itself was drawn. */
const countScreens = () => globalThis.drawings.filter(({ dataset }) => dataset?.testid === 'step-screen').length;

/** Drawings of the step's screen while its film plays for ten seconds. */
export async function countDrawingsOfFilm(browser, address) {
  const page = await open(browser, address);
  await signIn(page, address);
  await page.getByRole('tab').first().waitFor();
  await page.goto(`${address}/training/view/180/step/1801`);
  await page.getByTestId('training_step_touchable').filter({ hasText: 'Tour' }).click();
  await page.getByTestId('video-player-bar-play').click();
  await page.getByTestId('video-player-position').getByText('00:01').waitFor();

  await page.evaluate(() => globalThis.drawings.splice(0));
  await pause(10_000);
  const drawings = await page.evaluate(countScreens);
  await page.close();
  return drawings;
}
