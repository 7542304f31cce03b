import type { Locator } from '@playwright/test';
import { expect } from './journey';

/** That a film has all of its content: it goes on from its middle. */
export async function expectToPlay(film: Locator): Promise<void> {
  const read = (name: 'currentTime' | 'duration') =>
    film.evaluate((video: HTMLVideoElement, property) => video[property], name);
  // Its length is unknown until its beginning has arrived.
  await expect.poll(() => read('duration')).toBeGreaterThan(0);
  const middle = (await read('duration')) / 2;
  await film.evaluate(async (video: HTMLVideoElement, seconds) => {
    video.currentTime = seconds;
    await video.play();
  }, middle);
  await expect.poll(() => read('currentTime')).toBeGreaterThan(middle + 0.5);
}
