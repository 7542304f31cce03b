import type { Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

/** Opens a step from its course, and waits for its text. */
async function openStep(page: Page, course: string, step: string): Promise<void> {
  await signInAndSkipTours(page);
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await page.getByText('Courses', { exact: true }).click();
  await page.getByRole('button', { name: course, exact: true }).click();
  await page.getByRole('tab', { name: 'Steps' }).click();
  await page.getByTestId('training_step_touchable').filter({ hasText: step }).click();
  await expect(page.locator('iframe')).toBeVisible();
}

const text = (page: Page) => page.frameLocator('iframe');
const next = (page: Page) => page.getByTestId('step-navigation-next');

test('a text is shown and counted, and leads on to the end of its course', async ({ page, platform }) => {
  await openStep(page, 'Posture', 'Chair');
  await expect(text(page).getByRole('heading', { name: 'How high?' })).toBeVisible();
  await page.setViewportSize({ width: 390, height: 500 });
  const whole = text(page).locator('html');
  await whole.press('End');
  await expect(text(page).getByRole('link')).toBeInViewport();
  await text(page).getByText('How high?').click();
  await page.keyboard.press('ArrowDown');
  await expect(whole).toHaveCSS('outline-style', 'none');
  await page.keyboard.press('Shift+Tab');
  await expect(whole).toHaveCSS('outline-style', 'solid');
  await page.setViewportSize({ width: 390, height: 844 });
  await page.getByRole('button', { name: 'Full screen' }).click();
  await expect(next(page)).toBeHidden();
  await page.goBack();
  await next(page).click();
  await expect(text(page).getByText('Stand up once an hour.')).toBeVisible();

  const findCalls = async (step: number) => {
    const requests = await platform.requests();
    return requests.filter(({ path }) => path.includes(`/${step}`)).map(({ method, path }) => `${method} ${path}`);
  };
  await expect
    .poll(() => findCalls(1092))
    .toEqual(
      expect.arrayContaining([
        'GET /mw/step_text/1092?visualization=true',
        'POST /mw/userstepstates/UniqueUSS/1092',
        'POST /mw/stepdatas/addStepData/1092',
      ]),
    );
  // The step after it is only made ready.
  await expect
    .poll(() => findCalls(1093))
    .toEqual([
      'GET /mw/trainings/Training/getTrainingViewStepDetails/109/1093',
      'GET /mw/step_text/1093?visualization=true',
    ]);

  await next(page).click();
  await expect(text(page).getByText('as high as your eyes')).toBeVisible();
  await next(page).click();
  await expect(page.getByText('You completed the course Posture')).toBeVisible();
  await page.getByRole('button', { name: 'Go to dashboard' }).click();
  const questionnaire = page.getByRole('dialog', { name: 'Give your opinion' });
  await expect(questionnaire.getByText('How easy was it to navigate')).toBeVisible();
  await questionnaire.getByRole('button', { name: 'Close' }).click();
  await expect(questionnaire).toBeHidden();
  await expect(page.getByTestId('home-screen-container')).toBeVisible();
});

test('whoever has left something out is led there, and not asked for an opinion', async ({ page }) => {
  await openStep(page, 'Posture', 'Screen');
  await next(page).click();
  await page.getByRole('button', { name: 'Keep learning' }).click();
  await expect(text(page).getByText('Stand up once an hour.')).toBeVisible();
  await expect(page.getByRole('dialog', { name: 'Give your opinion' })).toHaveCount(0);
});

test('whoever leaves before the time is over is asked, and the time stands still', async ({
  page,
  context,
  platform,
}) => {
  await openStep(page, 'Ladders', 'Check');
  const notice = page.getByText('A minimum time spent on this step is required');
  await expect(notice).toBeVisible();
  const clock = page.getByTestId('step-navigation-timer');
  await expect(clock).toContainText('00:0');
  await expect(next(page)).toBeDisabled();
  await page.goBack();
  const question = page.getByTestId('step_screen_step_validation_modal');
  await expect(question).toContainText('Step not validated yet');
  await page.goBack();
  await expect(question).toBeVisible();
  const timeLeft = await clock.textContent();
  await page.waitForTimeout(1500);
  await expect(clock).toHaveText(timeLeft ?? '');

  await question.getByRole('button', { name: 'Continue step' }).click();
  await context.setOffline(true);
  await expect(clock).toBeHidden();
  await expect(notice).toBeHidden();
  // As long as the platform has not counted the time.
  await expect(next(page)).toBeDisabled();
  await context.setOffline(false);
  await next(page).click();
  await expect(text(page).getByText('Keep both hands free')).toBeVisible();
  const requests = await platform.requests();
  expect(requests.some(({ method, path }) => method === 'PUT' && path.startsWith('/mw/userstepstates/'))).toBe(true);
});

test('learners talk about a step, and crash reports tell no word of it', async ({ page, platform }) => {
  await openStep(page, 'Ladders', 'Types');
  await cutNetwork(page);
  await page.getByTestId('step-navigation-comments').click();
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await page.context().setOffline(false);
  await page.getByRole('button', { name: 'See 3 replies' }).click();
  await expect(page.getByTestId('step-comment-answer')).toHaveCount(3);

  await page.getByRole('button', { name: 'Write a comment' }).click();
  await page.keyboard.type('a < b, says Zoe');
  await platform.addFault({ method: 'POST', path: '/mw/stepcomments', drop: 'after' });
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByTestId('comment-writer')).toHaveCSS('opacity', '0');
  await expect(page.getByText('a < b, says Zoe', { exact: true })).toBeVisible();
  await expect(page.getByTestId('write-comment-button')).toBeFocused();
  await expect(page.getByRole('alert')).toBeEmpty();

  // What was begun belongs to whom it answers.
  const writer = page.getByTestId('text-input-comment-writer');
  const write = async (button: string, text: string) => {
    await page.getByRole('button', { name: button }).first().click();
    await writer.fill(text);
    await page.getByRole('heading', { name: 'Comments' }).click();
  };
  await write('Reply', 'the red one');
  await page.getByRole('button', { name: 'Reply' }).first().click();
  await expect(writer).toHaveValue('the red one');
  await writer.evaluate((field) => {
    // Some browsers give a pressed button no focus.
    const leave = (event: Event) => event.defaultPrevented || field.blur();
    addEventListener('mousedown', leave, { once: true });
  });
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('the red one')).toBeVisible();
  await write('Write a comment', 'to everybody');
  await page.getByRole('button', { name: 'Reply' }).first().click();
  await expect(writer).toHaveValue('');
  // A tap beside the window closes it.
  await page.getByRole('heading', { name: 'Comments' }).click();
  await page.mouse.click(195, 10);
  await expect(writer).toHaveCount(0);
  await page.getByTestId('step-navigation-comments').click();
  await page.getByRole('button', { name: 'Write a comment' }).click();
  await expect(writer).toHaveValue('to everybody');
  await platform.addFault({ method: 'POST', path: '/mw/stepcomments', delay: 1500 });
  await page.getByRole('button', { name: 'Send' }).click();
  await page.keyboard.type(', too late');
  // Its arrival leaves the next one alone.
  await page.getByRole('button', { name: 'Reply' }).first().click();
  await page.keyboard.type('the blue one');
  await expect(page.getByRole('button', { name: 'Send' })).toBeVisible();
  await expect(page.getByText('to everybody', { exact: true })).toBeVisible();
  await expect(writer).toBeFocused();
  await expect(writer).toHaveValue('the blue one');
  await page.getByRole('heading', { name: 'Comments' }).click();
  await page.getByRole('button', { name: 'Write a comment' }).click();
  await expect(writer).toHaveValue('');

  await page.evaluate(() => void setTimeout(() => Promise.reject(new Error('x'))));
  await expect.poll(async () => (await platform.reports()).crashes.length).toBe(1);
  const report = JSON.stringify((await platform.reports()).crashes);
  expect(report).toContain('POST_STEP_COMMENTS');
  expect(report).not.toMatch(/Zoe|Moreau/);
});

test('a text leads nowhere by itself, runs no scripts, and keeps its films', async ({ page, platform }) => {
  const asked: string[] = [];
  await page.context().route('*://*.example/**', (route) => {
    asked.push(new URL(route.request().url()).host);
    return route.fulfill({ contentType: 'text/html', body: '<h1>Elsewhere</h1>' });
  });
  const content = `
    <meta http-equiv="Refresh" content="0; url=http://refresh.example/"><base href="http://base.example/">
    <noscript><p title="</noscript><meta http-equiv='refresh' content='0; url=http://hidden.example/'>"></p></noscript>
    <script>location = 'http://script.example/'</script>
    <img src="data:," alt="" onerror="location = 'http://handler.example/'"><object data="http://object.example/"></object>
    <iframe srcdoc="<script>new Image().src = 'http://inner.example/'</script>"></iframe>
    <form action="http://form.example/"><p>Which chair?</p><button>Send</button></form>
    <svg><a href="http://svg.example/"><text y="20">This one</text></a></svg>
    <iframe src="//film.example/"></iframe>`;
  await platform.addFault({ method: 'GET', path: '/mw/step_text/1091', status: 200, body: { content }, times: 9 });
  await openStep(page, 'Posture', 'Chair');
  await expect(text(page).frameLocator('iframe').last().getByText('Elsewhere')).toBeVisible();
  await text(page).getByRole('button', { name: 'Send' }).click();
  await text(page).getByText('This one').click();
  await page.waitForTimeout(1000);
  await expect(text(page).getByText('Which chair?')).toBeVisible();
  expect(asked).toEqual(['film.example']);
});

test('what was read before the last start shows at once, however long the platform takes', async ({
  page,
  platform,
}) => {
  await openStep(page, 'Posture', 'Chair');
  await expect(text(page).getByRole('heading', { name: 'How high?' })).toBeVisible();
  const path = '/mw/trainings/Training/getTrainingViewStepDetails/109/1091';
  await platform.addFault({ method: 'GET', path, delay: 60_000 });
  await page.goto('/training/view/109/step/1091');
  await page.getByTestId('training_step_touchable').filter({ hasText: 'Chair' }).click();
  await expect(text(page).getByRole('heading', { name: 'How high?' })).toBeVisible({ timeout: 3000 });
});

test('a step that is not on the device comes once the network is back', async ({ page, context }) => {
  await openStep(page, 'Posture', 'Chair');
  await expect(next(page)).toBeEnabled();
  await context.setOffline(true);
  const failure = page.getByTestId('step-failed');
  await expect(async () => {
    await next(page).click({ timeout: 500 });
    await expect(failure).toHaveText('No internet connection', { timeout: 500 });
  }).toPass();
  await context.setOffline(false);
  await expect(text(page).locator('p').first()).toBeVisible();
});

test('a step that the platform fails to send can be asked for again', async ({ page, platform }) => {
  const path = '/mw/trainings/Training/getTrainingViewStepDetails/109/1091';
  await platform.addFault({ method: 'GET', path, times: 1, status: 500 });
  const isOpen = openStep(page, 'Posture', 'Chair');
  await page.getByTestId('step-failed').getByRole('button', { name: 'Retry' }).click();
  await isOpen;
  await expect(text(page).getByRole('heading', { name: 'How high?' })).toBeVisible();
});
