import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours, signInForFirstTime } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();
/** Opens a part of the learning area. */
const openPart = async (page: Page, name: string) => {
  await openTab(page, 'My Learning');
  await page.getByRole('button', { name: new RegExp(`^${name}`) }).click();
};
const steps = (page: Page) => page.getByTestId('training_step_touchable');

async function openFirstCourse(page: Page, title: string): Promise<void> {
  await signInAndSkipTours(page);
  await openPart(page, 'Courses');
  await press(page, title);
}

test('the first course shows the learner around, and leads on to the next step', async ({ page, platform }) => {
  await signInForFirstTime(page);
  await openPart(page, 'Learning Paths');
  await press(page, 'Safety');
  await press(page, 'First aid');
  const tooltip = page.getByRole('dialog');
  for (const [title, button] of [
    ['Start course', 'Next'],
    ['Information on the course', 'Next'],
    ['Download steps', 'got it'],
  ] as const) {
    await expect(tooltip.getByRole('heading', { name: title })).toBeVisible();
    await tooltip.getByRole('button', { name: button }).click();
  }
  const findViews = async () =>
    (await platform.requests()).filter(({ body }) => JSON.stringify(body)?.includes('"product_tour_training"'));
  await expect.poll(findViews).toHaveLength(1);

  await expect(steps(page)).toHaveText([
    'BurnsCompleted',
    'WoundsScore 80%',
    'ReportPending correction',
    'BandagesTo redo',
    'CertificateLocked',
  ]);
  await expect(steps(page).last()).toBeDisabled();

  await platform.addFault({ method: 'GET', path: '/mw/trainings/getTrainingNextElement/101', status: 500 });
  await press(page, 'Continue course');
  await expect(page.getByText('Something went wrong, please try again later')).toBeVisible();
  await press(page, 'Continue course');
  await press(page, 'got it');
  await expect(page.getByRole('heading', { name: 'Bandages' })).toBeVisible();
});

test('a course that was opened before is there without a network', async ({ page, context }) => {
  await openFirstCourse(page, 'First aid');
  await openTab(page, 'Information');
  await expect(page.getByRole('heading', { name: 'The first five minutes' })).toBeVisible();
  const [popup] = await Promise.all([
    page.waitForEvent('popup'),
    page.getByRole('link', { name: 'the page of our nurse' }).click(),
  ]);
  expect(popup.url()).toContain('/site/nurse');
  await popup.close();
  await press(page, 'Back');

  await press(page, 'First aid');
  await expect(page.getByRole('tab', { name: 'Steps' })).toHaveAttribute('aria-selected', 'true');
  const continueButton = page.getByRole('button', { name: 'Continue course' });
  await expect(continueButton).toBeVisible();
  await press(page, 'Download: Burns');
  await expect(page.getByText('Step successfully downloaded')).toBeVisible();

  await context.setOffline(true);
  await expect(continueButton).toBeHidden();
  await expect(steps(page).first()).toHaveText('BurnsCompleted');
  await expect(steps(page).first()).toBeEnabled();
  await expect(steps(page).nth(1)).toBeDisabled();

  await press(page, 'Back');
  await press(page, 'First aid');
  await expect(steps(page).first()).toHaveText('BurnsCompleted');
  await press(page, 'Back');
  await press(page, 'Data protection');
  await expect(page.getByText('No offline content is available for this course.')).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByRole('tab', { name: 'Steps' })).toBeVisible();
  await press(page, 'Back');
  await press(page, 'First aid');
  await expect(continueButton).toBeVisible();
});

test('courses tell how much time is left, and some of them are elsewhere or closed', async ({ page }) => {
  await signInForFirstTime(page);
  await openPart(page, 'Courses');
  await press(page, 'Data protection');
  // With its last word the tour shows the steps.
  await press(page, 'Next');
  await press(page, 'got it');
  await expect(page.getByRole('tab', { name: 'Steps' })).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByTestId('deadline-status-text')).toHaveText(/^Finish this course before \d\d\/\d\d\/\d{4}$/);
  await press(page, 'Back');

  for (const [title, deadline] of [
    ['First aid', '7 days to finish this course'],
    ['Travel rules', /^Deadline passed since \d\d\/\d\d\/\d{4}$/],
    ['Fire safety', 'Last day to finish this course'],
  ] as const) {
    // Whoever presses twice opens none of its steps.
    await page.getByRole('button', { name: title, exact: true }).dblclick();
    await expect(page.getByTestId('deadline-status-text')).toHaveText(deadline);
    if (title !== 'Fire safety') await press(page, 'Back');
  }
  await openTab(page, 'Steps');
  await steps(page).filter({ hasText: 'Show classroom sessions' }).click();
  await expect(page.getByTestId('sessions-screen-flat').getByText('Porto')).toBeVisible();
  await press(page, 'Back');
  await press(page, 'Back');

  await press(page, 'Language lab');
  await expect(page.getByRole('heading', { name: 'Language lab' })).toBeVisible();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Language lab' })).toBeVisible();
  await press(page, 'Back');

  await press(page, 'Negotiation');
  await expect(page.getByText(/^Course accessible from .* to /)).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByRole('button', { name: 'Language lab' })).toBeVisible();
});

test('the results of a course, those of the groups, and its end', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openPart(page, 'Learning Paths');
  await press(page, 'Safety');
  await platform.addFault({
    method: 'GET',
    path: '/mw/trainings/mobile/getTrainingSubscriptionResults/107',
    status: 500,
  });
  await press(page, 'Hygiene');
  await expect(page.getByText('Something went wrong, please try again later')).toBeVisible();
  const tab = page.getByTestId('training-results-tab');
  await tab.hover();
  await page.mouse.down();
  await page.mouse.move(200, 800, { steps: 5 });
  await page.mouse.up();

  for (const figure of [
    'Time spent01h02m05s',
    'Progress100%',
    'Last connectionNever',
    'My assessments2 skillsSEE MORE',
  ]) {
    await expect(tab).toContainText(figure);
  }
  await expect(tab).not.toContainText('Score');

  await page.getByRole('radio', { name: 'Group ranking' }).click();
  const groups = page.getByTestId('training-results-group');
  await expect(groups).toHaveText(['1Canteen92%00:45:10', '2Spring fair76%01:02:05', '3Warehouse58%00:33:00']);

  await openTab(page, 'Steps');
  await steps(page).last().click();
  await page.getByTestId('step-navigation-next').click();
  // Its path's list scrolls up to it, and the path is still named above.
  await expect(page.getByTestId('training-finish-item')).toBeInViewport({ ratio: 1 });
  const path = page.getByTestId('training-finish-path-item').filter({ hasText: 'Learning path' });
  await expect(path.getByText('Safety')).toBeInViewport({ ratio: 1 });
});

test('whoever comes back from a step finds it in the results', async ({ page }) => {
  await openFirstCourse(page, 'Travel rules');
  await openTab(page, 'Results');
  const tab = page.getByTestId('training-results-tab');
  await expect(tab).toContainText('Progress33%');
  await page.getByTestId('training-header-fab').click();
  await expect(page.locator('iframe')).toBeVisible();
  await page.goBack();
  await expect(tab).toContainText('Progress66%');
});

test('a course is finished as soon as the report of its last step has arrived', async ({ page }) => {
  await openFirstCourse(page, 'Posture');
  await steps(page).filter({ hasText: 'Desk' }).click();
  const report = '**/mw/userstepstates/UniqueUSS/1093';
  await page.route(report, (route) => route.fulfill({ status: 503 }));
  await Promise.all([page.waitForResponse(report), press(page, 'Next')]);
  await press(page, 'Finish');
  await expect(page.getByText("but you didn't complete all the steps")).toBeVisible();
  await page.unroute(report);
  await expect(page.getByText('You completed the course Posture')).toBeVisible();

  await expect(page.getByRole('heading', { name: 'Similar courses that may interest you' })).toBeVisible();
  await press(page, 'Planning a project');
  await expect(page.getByTestId('catalog-training-heading-title')).toHaveText('Planning a project');
});
