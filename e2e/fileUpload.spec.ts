import { readFileSync } from 'node:fs';
import path from 'node:path';
import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({
  viewport: { width: 390, height: 844 },
  launchOptions: ({ launchOptions }, use) => use({ ...launchOptions, args: ['--use-fake-device-for-media-stream'] }),
});

const PDF = { name: 'plan.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
const HEIC = { name: 'IMG_7.HEIC', mimeType: '', buffer: readFileSync(path.join(__dirname, 'files/photo.heic')) };

const openCourse = (page: Page) => page.goto('/training/view/115/step/1152');
const chooseStep = (page: Page, title: string) =>
  page.getByTestId('training_step_touchable').filter({ hasText: title }).click();

/** In the course "Packing fragile goods". */
async function openStep(page: Page, title: string): Promise<void> {
  await signInAndSkipTours(page);
  await openCourse(page);
  await chooseStep(page, title);
}

async function openSource(page: Page, source: string): Promise<void> {
  await page.getByRole('button', { name: 'Add files' }).first().click();
  await page.getByRole('button', { name: source }).click();
}

async function pick(page: Page, source: string, ...files: { name: string; mimeType: string; buffer: Buffer }[]) {
  const isOpen = page.waitForEvent('filechooser');
  await openSource(page, source);
  await (await isOpen).setFiles(files);
}

const sendButton = (page: Page) => page.getByTestId('step-files-send');
const fileRow = (page: Page, name: string) => page.getByTestId('uploaded-file').filter({ hasText: name });

test('what was picked is handed in once, and can be taken back', async ({ page, platform }) => {
  await openStep(page, 'Your parcel');
  await expect(page.getByTestId('step-deadline')).toHaveText(/^Deadline: .*On time$/);
  await pick(page, 'Select a file', PDF);
  await pick(page, 'Select from gallery', HEIC);
  await expect(page.getByText('2 SELECTED FILES')).toBeVisible();
  await expect(page.getByText('IMG_7.jpg')).toBeVisible();

  await platform.addFault({ method: 'POST', path: '/mw/step_fileupload/validate/1152', delay: 1500 });
  await expect(sendButton(page)).toHaveText('SEND FILES (2)');
  await sendButton(page).dblclick();
  await page.goBack();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Your files have been successfully sent')).toBeVisible();
  await expect(page.getByText('SENT FILES (2)')).toBeVisible();

  const calls = (await platform.requests()).map(({ method, path: address }) => `${method} ${address}`);
  const sent = calls.filter((call) => /tmp-file-to-file|validate/.test(call)).map((call) => call.split('/').at(-1));
  expect(sent).toEqual(['tmp-file-to-file', '1152', 'tmp-file-to-file', '1152']);

  await fileRow(page, 'plan.pdf').getByRole('button', { name: 'Remove' }).click();
  await page.getByRole('alertdialog', { name: 'Delete File' }).getByRole('button', { name: 'Ok' }).click();
  await expect(page.getByText('Your file has been successfully deleted')).toBeVisible();
  await expect(page.getByText('SENT FILES (1)')).toBeVisible();
  const link = page.waitForEvent('popup');
  await fileRow(page, 'IMG_7.jpg').getByRole('link').click();
  await expect((await link).locator('img')).toBeVisible();
});

test('an upload that was cut off can be tried again, also after a reload', async ({ page, context, platform }) => {
  await openStep(page, 'Your idea');
  await platform.addFault({ method: 'PATCH', path: '/api-mobile/files/filepond/chunks', drop: 'before' });
  await pick(page, 'Select a file', PDF, { ...PDF, name: 'second.pdf' });
  const retry = page.getByRole('button', { name: 'Retry' });
  // The other one has arrived by then.
  await expect(sendButton(page)).toHaveText('SEND FILES (2)');
  await expect(retry).toHaveCount(1);
  await expect(sendButton(page)).toBeDisabled();

  await context.setOffline(true);
  await expect(retry).toBeHidden();
  await context.setOffline(false);
  await retry.click();
  await expect(retry).toBeHidden();
  await expect(sendButton(page)).toBeEnabled();

  await platform.addFault({ method: 'PATCH', path: '/api-mobile/files/filepond/chunks', drop: 'before' });
  await pick(page, 'Select a file', { ...PDF, name: 'third.pdf' });
  await expect(retry).toBeVisible();
  await openCourse(page);
  await chooseStep(page, 'Your idea');
  await expect(fileRow(page, 'third.pdf').getByRole('button', { name: 'Retry' })).toBeVisible();
  await expect(sendButton(page)).toBeDisabled();
  // What was picked has gone with its page, but the platform has it.
  const link = page.waitForEvent('popup');
  await fileRow(page, 'second.pdf').getByRole('button', { name: 'second.pdf' }).click();
  await (await link).close();
  await fileRow(page, 'third.pdf').getByRole('button', { name: 'Remove' }).click();
  await sendButton(page).click();
  await expect(page.getByText('SENT FILES (2)')).toBeVisible();
});

test('Back leaves the camera, not the step, and what was picked opens where it can do no harm', async ({
  page,
  context,
}) => {
  await context.grantPermissions(['camera', 'microphone']);
  await openStep(page, 'Your idea');
  await openSource(page, 'Take a photo');
  await expect(page.getByTestId('camera')).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId('camera')).toBeHidden();
  await openSource(page, 'Take a photo');
  await page.getByTestId('camera-release').click();
  await expect(page.getByText('1 SELECTED FILE')).toBeVisible();

  await pick(page, 'Select a file', PDF, { ...PDF, name: 'page.html', mimeType: 'text/html' });
  await expect(sendButton(page)).toBeEnabled();
  const download = page.waitForEvent('download');
  await fileRow(page, 'page.html').getByRole('button', { name: 'page.html' }).click();
  expect((await download).suggestedFilename()).toBe('page.html');
  expect(context.pages()).toHaveLength(1);
  await Promise.all([
    context.waitForEvent('page'),
    fileRow(page, 'plan.pdf').getByRole('button', { name: 'plan.pdf' }).click(),
  ]);
});

test('a step turns late by itself when its deadline passes', async ({ page }) => {
  await page.clock.install();
  await openStep(page, 'Your parcel');
  const deadline = page.getByTestId('step-deadline');
  await expect(deadline).toContainText('On time');
  await page.clock.fastForward('46:00');
  await expect(deadline).toContainText('Late');
});
