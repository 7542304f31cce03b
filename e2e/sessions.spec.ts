import { readFile } from 'node:fs/promises';
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';
import { draw, isInked } from './signing';

// Somewhere else than the sessions.
test.use({ viewport: { width: 390, height: 844 }, timezoneId: 'America/New_York' });

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const sessions = (page: Page) => page.getByTestId(/^session-item-\d+-with(out)?-url$/);

test('a learner reads about the sessions of a module, books one and gives it back', async ({ page, context }) => {
  await context.route('https://www.openstreetmap.org/**', (route) => route.fulfill({ body: 'A map' }));
  await signInAndSkipTours(page);
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await page.getByRole('button', { name: /^Courses/ }).click();
  await press(page, 'Fire safety');
  await page.getByRole('button', { name: /^Show classroom sessions/ }).click();
  await expect(sessions(page)).toHaveCount(4);

  const second = sessions(page).nth(1);
  for (const text of ['Upcoming', 'Scheduled', '09:00 to 17:30', 'Room 3', 'Ana Ruiz', '3/12', 'French (Belgium)']) {
    await expect(second).toContainText(text);
  }
  await second.getByRole('button', { name: 'Description' }).click();
  await expect(page.getByText('Stairs behind the canteen')).toBeVisible();
  await page.getByTestId('dialog-close-button').click();
  const [map] = await Promise.all([page.waitForEvent('popup'), second.getByRole('button', { name: 'Porto' }).click()]);
  await expect(map).toHaveURL('https://www.openstreetmap.org/search?query=Porto');
  const events: string[] = [];
  page.on('download', (event) => events.push(event.suggestedFilename()));
  const [file] = await Promise.all([page.waitForEvent('download'), second.getByTestId('session_calendar').dblclick()]);
  expect(await readFile(await file.path(), 'utf8')).toMatch(
    /DTSTART:\d{8}T0[78]0000Z\r\n(?:.*\r\n)+LOCATION:Porto - Room 3\r\n/,
  );

  await sessions(page).nth(2).getByRole('button', { name: 'Register' }).click();
  await expect(sessions(page)).toHaveCount(1);
  await expect(page.getByRole('heading', { level: 1 })).toBeFocused();
  await expect(sessions(page)).toContainText('Registered');
  const [meeting] = await Promise.all([page.waitForEvent('popup'), press(page, 'Join')]);
  await expect(meeting).toHaveURL(/\/site\/meeting$/);
  await press(page, 'Unregister');
  await expect(sessions(page)).toHaveCount(4);
  expect(events).toEqual(['Evacuation drill.ics']);
});

test('sessions that could not be loaded come once the network is back', async ({ page, context, platform }) => {
  await signInAndSkipTours(page);
  await page.goto('/training/view/102/step/1021');
  await platform.addFault({ method: 'GET', path: '/mw/sessions/getAllSessionsForTrainingView/1022', status: 500 });
  await page.getByRole('button', { name: /^Show classroom sessions/ }).click();
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
  await context.setOffline(true);
  await expect(page.getByTestId('offline-notice')).toBeVisible();
  await context.setOffline(false);
  await expect(sessions(page)).toHaveCount(4);
});

test('whoever presses twice books a session once', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await page.goto('/training/view/102/sessions/1022');
  // The course ends here, although nothing was held of it.
  await expect(page.getByRole('button', { name: 'Finish' })).toBeEnabled();
  const register = sessions(page).nth(1).getByRole('button', { name: 'Register' });
  const unregister = page.getByRole('button', { name: 'Unregister' });
  const getTop = async (button: Locator) => (await button.boundingBox())?.y ?? 0;
  await register.click();
  const place = await getTop(unregister);
  await unregister.click();

  // Now it comes right under the finger.
  await register.hover();
  await page.mouse.wheel(0, (await getTop(register)) - place);
  await expect.poll(() => getTop(register)).toBeCloseTo(place, 0);
  await register.click();
  // As people press twice.
  await page.waitForTimeout(400);
  await page.mouse.down();
  await page.mouse.up();
  await unregister.click();
  await expect(register).toBeVisible();
  const sent = (await platform.requests()).filter(({ path }) => path.includes('trainingSessionUnregister'));
  expect(sent).toHaveLength(2);
});

test('a sheet is signed for each half-day, and whoever cannot sign is not caught there', async ({
  page,
  context,
  platform,
}) => {
  await signInAndSkipTours(page);
  await page.goto('/training/view/190/sessions/1901');
  const validate = page.getByRole('button', { name: 'Validate' });
  await expect(page.getByText('(Morning)')).toBeVisible();
  await expect(validate).toBeDisabled();
  await draw(page);
  await expect(validate).toBeEnabled();
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(validate).toBeDisabled();

  await draw(page);
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('back-button')).toBeHidden();
  await context.setOffline(true);
  await validate.click();
  await expect(page.getByTestId('back-button')).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByText('No internet connection')).toHaveCount(0);

  // The drawing is still there.
  await validate.dblclick();
  await expect(page.getByText('(Afternoon)')).toBeVisible();
  await expect(validate).toBeDisabled();
  // Whoever cannot draw writes their name. It outlives a turn.
  await page.setViewportSize({ width: 390, height: 844 });
  const pad = page.getByRole('main').getByTestId('session_sign_attendance_area').frameLocator('iframe');
  await pad.getByRole('textbox', { name: 'Sign directly in the box' }).pressSequentially('Lea Moreau');
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(pad.getByRole('textbox')).toHaveValue('Lea Moreau');
  await pad.getByRole('textbox').press('End');
  // On a slow device the page can begin before it has any size.
  await pad.locator('canvas').evaluate((canvas) => Object.assign(canvas, { width: 0, height: 0 }));
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Remove' })).toBeFocused();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(sessions(page)).toContainText('Finished');
  const sent = (await platform.requests()).filter(({ path }) => path.includes('postSignature'));
  expect(sent.map(({ body }) => body)).toMatchObject([{ 'data[period]': 'am' }, { 'data[period]': 'pm' }]);
  for (const { body } of sent) expect(await isInked(page, Object(body)['data[signature]'])).toBe(true);
});

const MAIL = '/TrainingBoard/signAttendanceEmail?sessionId=19021&token=a%2Bb%26c&data=half%3D2%26day%3D1';

test('the link of a mail leads to the sheet, for the one who has it to sign', async ({ page }) => {
  await signInAndSkipTours(page);
  await page.goto(MAIL);
  await expect(page.getByText('In the hall')).toBeVisible();
  await draw(page);
  await press(page, 'Validate');
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
});

test('what a learner has booked stands on the home screen, until it is given back', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await page.getByRole('button', { name: 'See more: Upcoming classroom sessions' }).click();
  const cards = page.getByTestId(/^upcoming-sessions-main-view-item-\d+$/);
  await expect(cards).toHaveCount(3);
  await cards.filter({ hasText: 'Theory' }).click();
  const path = '/mw/trainings/Training/trainingSessionUnregister/17011';
  await platform.addFault({ method: 'GET', path, drop: 'after' });
  await press(page, 'Unregister');
  await expect(cards).toHaveCount(2);
  await expect(page.getByTestId('back-button')).toHaveCount(1);
  await page.getByTestId('back-button').click();
  await expect(page.getByTestId('home-sessions-list-item-title')).toHaveText(['Driving', 'Questions']);
});
