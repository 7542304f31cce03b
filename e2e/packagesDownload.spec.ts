import type { Page } from '@playwright/test';
import { findCranes, lessonOf, offlinePackage, openCranes, step } from './cranes';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';
import { expectToPlay } from './playing';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const GREEN = 'rgb(0, 200, 81)';

async function download(page: Page, name: string): Promise<void> {
  const cloud = page.getByRole('button', { name: `Download: ${name}` });
  await cloud.click();
  await expect(cloud.locator('path')).toHaveCSS('fill', GREEN);
}

test('a downloaded package opens without a network, with its film and all of its pages', async ({ page }) => {
  await signInAndSkipTours(page);
  await findCranes(page);
  await page.getByRole('tab', { name: 'Steps' }).click();
  await download(page, 'Hand signals');
  await cutNetwork(page);
  await page.reload();
  await findCranes(page);
  await page.getByRole('tab', { name: 'Steps' }).click();
  await step(page, 'Hand signals').click();
  const lesson = lessonOf(offlinePackage(page));
  const open = (name: string) => offlinePackage(page).getByRole('button', { name }).first().click();
  await open('Up, down and sideways');
  await expectToPlay(lesson.locator('video'));

  await open('Danger');
  await lesson.getByRole('link', { name: 'The same in large type' }).click();
  await expect(lesson.getByRole('heading', { name: 'In large type' })).toBeVisible();
  await open('What I can see');
  await expect(lesson.getByRole('status')).toHaveText(/^Refused/);
});

test('without a network one package follows the other', async ({ page }) => {
  await openCranes(page);
  await download(page, 'Hand signals');
  await download(page, 'Radio words');
  await step(page, 'Hand signals').click();
  await cutNetwork(page);
  await expect(offlinePackage(page).getByRole('heading', { name: 'Hand signals' })).toBeVisible();
  await page.getByTestId('step-navigation-next').click();
  await expect(offlinePackage(page).getByRole('heading', { name: 'Radio words' })).toBeVisible();
});
