import type { Page } from '@playwright/test';
import type { steer } from '../server/steer';
import { findCranes, lessonOf, offlinePackage, onlinePackage, openCranes, step, takeTest, turnPage } from './cranes';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 1024, height: 768 } });

type Platform = ReturnType<typeof steer>;

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const place = (page: Page, text: string) => offlinePackage(page).getByText(text, { exact: true });

/** What the platform was told of progress without a network. */
const findSyncs = async (platform: Platform) =>
  (await platform.requests())
    .filter(({ method, path }) => method === 'POST' && path.startsWith('/mw/scormitems/syncFromMobile/'))
    .map(({ body }) => body);

async function takeAlong(page: Page, name: string): Promise<void> {
  await press(page, `Download: ${name}`);
  await expect(page.getByText('Step successfully downloaded')).toBeVisible();
  await cutNetwork(page);
}

test('a test that was passed without a network counts as soon as there is one', async ({ page, context, platform }) => {
  await context.grantPermissions(['notifications']);
  await openCranes(page);
  await takeAlong(page, 'Hand signals');
  await step(page, 'Hand signals').click();
  await offlinePackage(page).getByRole('button', { name: 'Test', exact: true }).click();
  await takeTest(offlinePackage(page), 'Raise the load', 'Up', 'Emergency stop', 'Go on slowly');
  await expect(lessonOf(offlinePackage(page)).getByText('75 of 100')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Saving your progress')).toBeVisible();
  await expect(step(page, 'Hand signals')).toBeVisible();

  await context.setOffline(false);
  await expect(step(page, 'Hand signals')).toContainText('Score 75%');
  expect(await findSyncs(platform)).toEqual([
    expect.objectContaining({ 'offlineData[cmi.core.lesson_status]': 'passed', 'timeSpent[unit]': 'millisec' }),
  ]);
  const findTitles = () =>
    page.evaluate(async () => {
      const worker = await navigator.serviceWorker.getRegistration();
      return (await worker?.getNotifications())?.map(({ title }) => title);
    });
  await expect.poll(findTitles).toEqual(['"Hand signals" step progress update']);
});

test('two visits without a network, with a reload between them, arrive as one', async ({ page, context, platform }) => {
  await signInAndSkipTours(page);
  await findCranes(page);
  await page.getByRole('tab', { name: 'Steps' }).click();
  await takeAlong(page, 'Radio words');
  await step(page, 'Radio words').click();
  await turnPage(offlinePackage(page));
  await expect(place(page, '2 of 5')).toBeVisible();
  // The page ends before anybody has saved.
  await page.reload();
  await findCranes(page);
  await page.getByRole('tab', { name: 'Steps' }).click();
  await step(page, 'Radio words').click();
  await expect(place(page, '2 of 5')).toBeVisible();
  await turnPage(offlinePackage(page));
  await expect(place(page, '3 of 5')).toBeVisible();
  await page.goBack();
  await expect(step(page, 'Radio words')).toBeVisible();

  await context.setOffline(false);
  await expect.poll(() => findSyncs(platform)).toHaveLength(1);
  await step(page, 'Radio words').click();
  await expect(onlinePackage(page).getByText('3 of 5', { exact: true })).toBeVisible();
  expect(await findSyncs(platform)).toEqual([
    expect.objectContaining({ 'offlineData[cmi.location]': 'page-3.html', 'timeSpent[unit]': 'centisec' }),
  ]);
});

test('a package that is open goes on in the platform’s player when the network returns', async ({
  page,
  context,
  platform,
}) => {
  await openCranes(page);
  await takeAlong(page, 'Hand signals');
  await step(page, 'Hand signals').click();
  await turnPage(offlinePackage(page));
  await expect(place(page, '2 of 5')).toBeVisible();

  await context.setOffline(false);
  await expect(page.getByText('Saving your progress')).toBeVisible();
  await expect(onlinePackage(page).getByText('2 of 5', { exact: true })).toBeVisible();
  expect(await findSyncs(platform)).toHaveLength(1);
});

test('where the network goes, the device goes on from the latest visit', async ({ page }) => {
  const isCopied = (place: string) =>
    page.waitForResponse(async (answer) => /getFromIdstep/.test(answer.url()) && (await answer.text()).includes(place));
  await openCranes(page);
  await press(page, 'Download: Hand signals');
  await expect(page.getByText('Step successfully downloaded')).toBeVisible();
  await step(page, 'Hand signals').click();
  await Promise.all([isCopied('page-2.html'), turnPage(onlinePackage(page))]);
  await page.goBack();
  await step(page, 'Hand signals').click();
  await Promise.all([isCopied('page-3.html'), turnPage(onlinePackage(page))]);
  await cutNetwork(page);
  await expect(place(page, '3 of 5')).toBeVisible();
});
