import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

/** Opens a course on its steps, and past what a first visit explains. */
async function openSteps(page: Page, course: string): Promise<void> {
  await signInAndSkipTours(page);
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await page.getByText('Courses', { exact: true }).click();
  await page.getByText(course, { exact: true }).click();
  await page.getByRole('tab', { name: 'Steps' }).click();
}

const openStep = (page: Page, step: string) => page.getByText(step, { exact: true }).click();
const text = (page: Page) => page.frameLocator('iframe');
const next = (page: Page) => page.getByTestId('step-navigation-next');

test('a text step is shown and counted, and leads on', async ({ page, platform }) => {
  await openSteps(page, 'Posture');
  await openStep(page, 'Chair');
  await page.getByRole('button', { name: 'Got it' }).click();
  await expect(text(page).getByRole('heading', { name: 'How high?' })).toBeVisible();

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
  expect(await findCalls(1093)).toEqual([
    'GET /mw/trainings/Training/getTrainingViewStepDetails/109/1093',
    'GET /mw/step_text/1093?visualization=true',
  ]);
});
