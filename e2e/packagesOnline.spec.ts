import type { Page } from '@playwright/test';
import { lessonOf, onlinePackage, openCranes, step, takeTest, turnPage } from './cranes';
import { expect, test } from './journey';

// What is pressed in the frames of other sites goes astray where the pixel ratio is only pretended.
test.use({ viewport: { width: 390, height: 844 }, deviceScaleFactor: 1 });

const goTo = (page: Page, name: string) => onlinePackage(page).getByRole('button', { name, exact: true }).click();
const place = (page: Page, text: string) => onlinePackage(page).getByText(text, { exact: true });

test('a package goes on where the learner has left it, and starts again when asked', async ({ page, platform }) => {
  await openCranes(page);
  await step(page, 'Hand signals').click();
  await turnPage(onlinePackage(page));
  await turnPage(onlinePackage(page));
  await expect(place(page, '3 of 5')).toBeVisible();

  await page.goBack();
  await expect(page.getByText('Saving your progress')).toBeVisible();
  await expect(step(page, 'Hand signals')).toContainText('In progress');
  await step(page, 'Hand signals').click();
  await expect(place(page, '3 of 5')).toBeVisible();

  const findOpenings = async () =>
    (await platform.requests()).filter(({ path }) => path.startsWith('/Mobile/scorm/171/')).map(({ path }) => path);
  for (const openings of [3, 4]) {
    await goTo(page, 'Start again');
    await onlinePackage(page).getByRole('button', { name: 'Start again' }).last().click();
    await expect.poll(findOpenings).toHaveLength(openings);
    await expect(place(page, '1 of 5')).toBeVisible();
    await turnPage(onlinePackage(page));
    await expect(place(page, '2 of 5')).toBeVisible();
  }
  expect((await findOpenings()).at(-1)).toMatch(/stepId%3D1711%26shouldReload%3D1$/);
});

test('a session that is renewed meanwhile takes nothing from a package', async ({ page, platform }) => {
  await openCranes(page);
  const isTold = page.waitForResponse(/putUserScormState/);
  await step(page, 'Hand signals').click();
  await expect(place(page, '1 of 5')).toBeVisible();
  // Otherwise this call has the session renewed, and the player opens anew before the page is turned.
  await isTold;
  await platform.expireTokens();
  await turnPage(onlinePackage(page));
  // The player opens anew, by another token.
  await expect(page.getByText('Saving your progress')).toBeVisible();
  await expect(page.getByText('Saving your progress')).toBeHidden();
  await expect(place(page, '2 of 5')).toBeVisible();
});

test('a package that has been open for long starts again', async ({ page, platform }) => {
  const isTold = () => page.waitForResponse(/putUserScormState/);
  await openCranes(page);
  await Promise.all([isTold(), step(page, 'Hand signals').click()]);
  await Promise.all([isTold(), turnPage(onlinePackage(page))]);
  await goTo(page, 'Start again');
  await platform.expireTokens();
  await onlinePackage(page).getByRole('button', { name: 'Start again' }).last().click();
  await expect(place(page, '1 of 5')).toBeVisible();
});

test.describe('the test of a package', () => {
  const packages = [
    { name: 'Hand signals', scormtype: '12', answers: ['Raise the load', 'Up', 'Emergency stop', 'Go on slowly'] },
    {
      name: 'Radio words',
      scormtype: '2004',
      answers: ['The name of the crane', 'To the driver’s right', 'Wrong, one five metres', 'Go on slowly'],
    },
  ];
  for (const { name, scormtype, answers } of packages) {
    test(`${name}: three of four are enough, and the course knows`, async ({ page, platform }) => {
      await openCranes(page);
      await step(page, name).click();
      await goTo(page, 'Test');
      await takeTest(onlinePackage(page), ...answers);
      await expect(lessonOf(onlinePackage(page)).getByText('75 of 100')).toBeVisible();
      await page.goBack();
      await expect(step(page, name)).toContainText('Score 75%');

      const told = { scormtype, state: 'completed', success: 'true', score: '75' };
      const findCall = async () =>
        (await platform.requests()).findLast(({ path }) => path.includes('/putUserScormState/'));
      // The player tells the platform itself as well, which may be faster.
      await expect.poll(findCall).toMatchObject({ method: 'PUT', body: told });
      const readMessage = async () => JSON.parse((await platform.reports()).messages.at(-1)?.message ?? '{}');
      await expect.poll(readMessage).toMatchObject({ scormtype, state: 'completed', success: true });
    });
  }
});

test('a result counts, although the app cannot pass it on and the page ends', async ({ page }) => {
  await openCranes(page);
  await step(page, 'Hand signals').click();
  await goTo(page, 'Test');
  // A page closes after five such failures, and each answer is a call of its own.
  await page.route('**/putUserScormState/*', (route) =>
    route.request().postData()?.includes('state=completed') ? route.abort() : route.fallback(),
  );
  await takeTest(onlinePackage(page), 'Raise the load', 'Up', 'Emergency stop', 'Stop');
  await expect(lessonOf(onlinePackage(page)).getByText('100 of 100')).toBeVisible();
  await page.goto('/training/view/171/step/1711');
  await expect(step(page, 'Hand signals')).toContainText('Score 100%');
});

test('a package sees nothing of the app and of the platform', async ({ page, platform }) => {
  await openCranes(page);
  await step(page, 'Hand signals').click();
  await goTo(page, 'What I can see');
  const lesson = lessonOf(onlinePackage(page));
  await expect(lesson.getByRole('status')).toHaveText('Refused: I see nothing outside of this package.');
  await expect(lesson.getByText('Address with a token: none')).toBeVisible();

  // Nobody else may show it.
  const opened = page.frames().find((frame) => /\/online\/\w+\/index\.html$/.test(frame.url()));
  const answer = await fetch(opened?.url().replace('player.acme.', '') ?? '');
  expect(answer.headers.get('Content-Security-Policy')).toMatch(/^frame-ancestors 'self' http:\/\/localhost:\d+/);
  // Its port has nothing of the platform.
  const { origin } = new URL(answer.url);
  for (const path of ['/control/requests', '/mw/oauth/token', '/']) {
    expect((await fetch(origin + path)).status, path).toBe(404);
  }
  expect(await platform.requests()).not.toEqual([]);
});

test('a learner whose progress does not arrive is told so, and leaves', async ({ page, platform }) => {
  await openCranes(page);
  await step(page, 'Hand signals').click();
  await expect(place(page, '1 of 5')).toBeVisible();
  const findCall = async () => (await platform.requests()).find(({ path }) => path.includes('/putUserScormState/'));
  await expect.poll(findCall).toBeTruthy();
  await platform.addFault({ method: 'PUT', path: (await findCall())?.path ?? '', times: 5, status: 500 });

  const notice = page.getByText('No internet connection');
  for (const name of ['2', '3', '1', '2', '3']) {
    await expect(notice).toBeHidden();
    const before = (await platform.requests()).filter(({ method }) => method === 'PUT').length;
    await onlinePackage(page)
      .getByRole('navigation')
      .getByRole('button')
      .nth(Number(name) - 1)
      .click();
    await expect
      .poll(async () => (await platform.requests()).filter(({ method }) => method === 'PUT').length)
      .toBeGreaterThan(before);
  }
  await expect(notice).toBeVisible();
  await expect(step(page, 'Hand signals')).toBeVisible();
});

test('where the company wants it, a package opens in a tab of its own', async ({ page, platform }) => {
  await platform.changeSetting({ company: 'acme', section: 'flags', key: 'mobAllowScormInAppBrowser', value: true });
  await openCranes(page);
  const tabs: Page[] = [];
  page.context().on('page', (tab) => tabs.push(tab));
  await step(page, 'Hand signals').click();
  await expect(page.getByText(/^The step will open in a new tab in \d seconds?\.$/)).toBeVisible();
  await page.getByRole('button', { name: 'Open step content' }).click();
  await expect(page.getByText('The step will open in a new tab')).toBeHidden();
  await expect.poll(() => tabs.length).toBe(1);

  const [tab] = tabs;
  const opened = tab?.frameLocator('iframe').frameLocator('iframe');
  if (!opened) throw new Error('No tab has opened');
  await opened.getByRole('button', { name: 'Test', exact: true }).click();
  await takeTest(opened, 'Raise the load', 'Up', 'Emergency stop', 'Stop');
  await expect(lessonOf(opened).getByText('100 of 100')).toBeVisible();
  await tab?.close();
  expect(tabs).toHaveLength(1);

  await page.goBack();
  await expect(step(page, 'Hand signals')).toContainText('Score 100%');
});
