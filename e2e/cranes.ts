import type { FrameLocator, Page } from '@playwright/test';
import { signInAndSkipTours } from './signIn';

/** Signed in, on the steps of the course that is made of packages and outside tools. */
export async function openCranes(page: Page): Promise<void> {
  await signInAndSkipTours(page);
  await page.goto('/training/view/171/step/1711');
}

/** From the tabs, as it also goes without a network. */
export async function findCranes(page: Page): Promise<void> {
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await page.getByRole('button', { name: /^Courses/ }).click();
  await page.getByRole('tab', { name: 'Not started' }).click();
  await page.getByRole('button', { name: 'Crane signals', exact: true }).click();
}

export const step = (page: Page, name: string) => page.getByTestId('training_step_touchable').filter({ hasText: name });

/** The package in the player of the app, from the device: its header, and its way from page to page. */
export const offlinePackage = (page: Page): FrameLocator =>
  page.getByTestId('offline_scorm_step_screen_webview').frameLocator('iframe').frameLocator('iframe');

/** The same in the platform's player, which has a page of its own around it. */
export const onlinePackage = (page: Page): FrameLocator =>
  page
    .getByTestId('online_scorm_step_screen_webview')
    .frameLocator('iframe')
    .frameLocator('iframe')
    .frameLocator('iframe');

/** What the package shows at the moment. */
export const lessonOf = (opened: FrameLocator): FrameLocator => opened.frameLocator('iframe');

/** By the button at the page's end. */
export const turnPage = (opened: FrameLocator): Promise<void> =>
  lessonOf(opened)
    .getByRole('button', { name: /^Next: / })
    .click();

/** Answers the test of a package, which has to be open. Where several questions have an answer, the last one gets it. */
export async function takeTest(opened: FrameLocator, ...answers: string[]): Promise<void> {
  const test = lessonOf(opened);
  for (const name of answers) await test.getByRole('radio', { name, exact: true }).last().check();
  await test.getByRole('button', { name: 'Check my answers' }).click();
}
