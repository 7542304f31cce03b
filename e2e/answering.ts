import type { Page } from '@playwright/test';
import { signInAndSkipTours } from './signIn';

/** For somebody who has not seen all tours: whatever explains itself from now on is closed. */
export async function closeHints(page: Page): Promise<void> {
  for (const name of ['Skip', 'Got it']) {
    const button = page.getByRole('button', { name });
    // One can also go by itself, when the learner leaves its page.
    const press = () => button.click({ timeout: 2000 }).catch(() => undefined);
    await page.addLocatorHandler(button, press, { noWaitAfter: true });
  }
}

/** Of the course "Emergencies", for whoever is signed in. */
export async function reopenStep(page: Page, title: string): Promise<void> {
  await page.goto('/training/view/151/step/1511');
  await page.getByTestId('training_step_touchable').filter({ hasText: title }).click();
}

export async function openStep(page: Page, title: string): Promise<void> {
  await signInAndSkipTours(page);
  await reopenStep(page, title);
}

/** By its circle, which has to be in view. */
export const showCard = (page: Page, number: number) =>
  page.getByRole('button', { name: new RegExp(`question number: ${number}$`, 'i') }).click();

export const send = (page: Page) => page.getByTestId('question-validation-send-button').click();
