import { readFileSync } from 'node:fs';
import path from 'node:path';
import type { Page } from '@playwright/test';
import { openStep, reopenStep, send, showCard } from './answering';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 } });

const FILM = {
  name: 'My film.mp4',
  mimeType: 'video/mp4',
  buffer: readFileSync(path.join(__dirname, '../server/films/film.mp4')),
};
const REPORT = { name: 'report.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };

/** Of the first question. */
const filmOf = (page: Page) => page.getByTestId('exam-video').first();
const documentOf = (page: Page, question = 1) => page.getByTestId('exam-document').nth(question - 1);

async function pickDocument(page: Page, question: number): Promise<void> {
  const isOpen = page.waitForEvent('filechooser');
  await documentOf(page, question).click();
  await (await isOpen).setFiles(REPORT);
}

async function pickFilm(page: Page): Promise<void> {
  await filmOf(page).click();
  const isOpen = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Select from gallery' }).click();
  await (await isOpen).setFiles(FILM);
}

/** In a tab that has shown none yet, or after a restart. */
async function launchAnew(page: Page): Promise<void> {
  await reopenStep(page, 'Written');
  await page.getByTestId('exam-launch').click();
}

test('an exam takes a text, a document and a film', async ({ page, platform }) => {
  await openStep(page, 'Written');
  await page.getByTestId('exam-launch').click();
  await page.getByTestId('open-question-answer').first().pressSequentially(' a b ');
  await pickDocument(page, 1);
  await expect(documentOf(page)).toHaveText('report.pdf');

  const slowUpload = { method: 'PATCH', path: '/api-mobile/files/filepond/chunks', delay: 1000 };
  // The slow upload ends with the press on "Cancel upload".
  await platform.addFault({ ...slowUpload, delay: 60_000 });
  await pickFilm(page);
  const preview = page.getByTestId('exam-camera-preview');
  await page.getByRole('button', { name: 'Cancel upload' }).click();
  await expect(filmOf(page)).toHaveText('Upload video (5 min. max)');

  await platform.addFault({ ...slowUpload, delay: 0, drop: 'before' });
  await pickFilm(page);
  await expect(preview).toBeVisible();
  await page.goBack();
  await preview.getByRole('button', { name: 'Retry' }).click();
  // The second press does not lead out of the exam.
  await preview.getByRole('button', { name: 'Next' }).dblclick();
  await expect(filmOf(page)).toHaveText('My film.mp4');

  await platform.addFault(slowUpload);
  await showCard(page, 2);
  await pickDocument(page, 2);
  await showCard(page, 3);
  await send(page);
  await expect(page.getByText('Correction pending')).toBeVisible();
  const [sent] = (await platform.requests()).filter(({ path: address }) => address.includes('validateQuiz'));
  expect(sent?.body).toMatchObject({
    'questions[0][response]': 'a b',
    'questions[0][docFileId]': expect.stringMatching(/\d+/),
    'questions[0][videoFileId]': expect.stringMatching(/\d+/),
    'questions[1][docFileId]': expect.stringMatching(/\d+/),
  });
});

test('no report tells where the files of an exam lie, or what they are called', async ({ page, platform }) => {
  await openStep(page, 'Marked');
  await page.getByRole('button', { name: 'Correction' }).click();
  await page.getByTestId('sent-video').click();
  await expect(page).toHaveTitle('Video answer');
  await reopenStep(page, 'Forty');
  await page.getByTestId('data-summary-question').first().click();
  await page.getByTestId('sent-audio').click();
  await expect(page).toHaveTitle('Video answer');
  await launchAnew(page);
  await pickFilm(page);
  await expect(page.getByTestId('exam-camera-preview')).toBeVisible();

  // What waits leaves with the page.
  await page.goto('about:blank');
  const readReports = async () => JSON.stringify(await platform.reports());
  for (const route of ['VideoAttachment', 'AudioAttachment', 'ExamCameraPreview']) {
    await expect.poll(readReports).toContain(`NavigateTo${route}`);
  }
  expect(await readReports()).not.toMatch(/film\.mp4|talk\.mp3|blob:/);
});

test('only the question that was sent back can be answered again', async ({ page, platform }) => {
  await openStep(page, 'Forty');
  await expect(page.getByText('Corrector asked you to redo 1 question')).toBeVisible();
  await page.getByRole('button', { name: 'Question 20' }).click();
  await expect(page.getByTestId('question-indicator-20')).toBeInViewport({ ratio: 1 });
  const answer = page.getByTestId('open-question-answer');
  await expect(answer).toHaveValue('I would leave floor 20 by the stairs.');
  await answer.fill('I would call for help.');
  for (const circle of [23, 26, 29, 32, 35, 38, 41]) await showCard(page, circle);
  await send(page);
  await expect(page.getByText('Correction pending')).toBeVisible();
  const [sent] = (await platform.requests()).filter(({ path: address }) => address.includes('validateQuiz'));
  expect(sent?.body).toMatchObject({
    'questions[19][response]': 'I would call for help.',
    'questions[19][questionreopened]': '1',
  });
});

test('whoever leaves an exam with an answer is asked what becomes of it', async ({ page }) => {
  await openStep(page, 'Written');
  const launch = page.getByTestId('exam-launch');
  const answer = page.getByTestId('open-question-answer').first();
  const question = page.getByText('Do you want to submit your answers before you leave?');
  await launch.click();
  await expect(answer).toBeInViewport();
  await page.goBack();
  await launch.click();

  await answer.pressSequentially('Call');
  await answer.blur();
  await answer.pressSequentially(' 112');
  await expect(answer).toHaveValue('Call 112');
  await page.goBack();
  await expect(question).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(question).toBeHidden();
  await expect(answer).toHaveValue('Call 112');

  await page.getByTestId('back-button').last().click();
  await page.getByRole('button', { name: 'Submit', exact: true }).click();
  const summary = page.getByText('You’ve answered 1 questions out of 2.');
  await expect(summary).toBeInViewport({ ratio: 1 });
  // Turned, and back. A low screen does not show all of the card.
  for (const [width, height] of [
    [844, 390],
    [390, 844],
  ] as const) {
    await page.setViewportSize({ width, height });
    await expect(summary).toBeInViewport({ ratio: 0.5 });
  }
  await page.goBack();
  await page.getByRole('button', { name: "Don't submit" }).click();
  await expect(launch).toBeVisible();
});

test('a half answer outlasts the end of the app, until the learner gives it up', async ({
  page,
  context,
  platform,
}) => {
  await openStep(page, 'Written');
  const launch = page.getByTestId('exam-launch');
  const answer = page.getByTestId('open-question-answer').first();
  // The other tab saves the answers of all steps, as it knows them.
  const other = await context.newPage();
  await reopenStep(other, 'Basics');
  await launch.click();
  await answer.fill('Call');
  await other.getByRole('button', { name: /let's go/i }).click();
  await other.getByRole('checkbox', { name: 'False' }).click();
  await page.waitForTimeout(1000);
  await launchAnew(page);
  await expect(answer).toHaveValue('Call');

  await answer.fill('Call 112');
  await page.goBack();
  await page.getByRole('button', { name: "Don't submit" }).click();
  await launchAnew(page);
  await expect(answer).toHaveValue('');
  expect((await platform.requests()).filter(({ path: address }) => address.includes('validateQuiz'))).toEqual([]);
});

test('what is changed after an exam could not be sent is kept, and the former answers never go out', async ({
  page,
  platform,
}) => {
  await openStep(page, 'Written');
  await page.getByTestId('exam-launch').click();
  const answer = page.getByTestId('open-question-answer').first();
  const sendAll = async () => {
    for (const circle of [2, 3]) await showCard(page, circle);
    await send(page);
  };
  await answer.fill('Call');
  await platform.addFault({ method: 'POST', path: '/mw/step_quiz/validateQuiz/1515', status: 500 });
  await sendAll();
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await showCard(page, 1);
  await answer.fill('Call 112 and wait beside the gate');
  await page.reload();
  await launchAnew(page);
  await expect(answer).toHaveValue('Call 112 and wait beside the gate');

  await sendAll();
  await expect(page.getByText('Correction pending')).toBeVisible();
  const sent = (await platform.requests()).filter(({ path: address }) => address.includes('validateQuiz'));
  expect(sent.map(({ body }) => body)).toMatchObject(
    ['Call', 'Call 112 and wait beside the gate'].map((text) => ({ 'questions[0][response]': text })),
  );
});

test('an exam goes on in another tab with the newest answers', async ({ page, context }) => {
  await openStep(page, 'Written');
  const launch = page.getByTestId('exam-launch');
  const answerIn = (tab: Page) => tab.getByTestId('open-question-answer').first();
  await launch.click();
  await answerIn(page).fill('Call');
  await page.goBack();
  await page.getByRole('button', { name: "Don't submit" }).click();

  const other = await context.newPage();
  await launchAnew(other);
  await answerIn(other).fill('Call 112');
  await launch.click();
  await expect(answerIn(page)).toHaveValue('Call 112');

  // Both are open now, and each keeps to what it shows.
  await answerIn(other).fill('Run');
  await page.waitForTimeout(500);
  await expect(answerIn(page)).toHaveValue('Call 112');
});
