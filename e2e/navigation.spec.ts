import type { Locator, Page } from '@playwright/test';
import { PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import { callAsApp, signInLearner } from '../server/asApp';
import { expect, test } from './journey';
import { openInformation, openSettings } from './settings';
import { signIn, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

async function openTerms(page: Page): Promise<void> {
  await openSettings(page);
  await page.getByRole('link', { name: 'Terms of use' }).click();
}

const chosenTab = (page: Page) => page.getByRole('tab', { selected: true });

/** A control's name, a text that is held, or a link that arrives from outside. */
type Press = string | RegExp | { held: string } | { link: string };

/**
 * How a learner gets to the routes of the root stack, each with the title of its page. "push" stands for those that only a
 * message of the platform leads to. What needs more than presses, such as a signature, is opened by its own journeys.
 */
const WAYS: Record<string, Record<string, [title: string, ...way: Press[]] | 'push'>> = {
  courses: {
    MyTrainings: ['My courses', 'See more: Resume my courses'],
    MyTrainingsReminder: ['Reminded courses', /^Notifications/, 'see them'],
    MyTrainingPaths: ['My learning paths', 'See more: My learning paths'],
    TrainingPathDetail: ['Management', /^Management/],
    Training: ['Ladders', 'See more: Resume my courses', 'Ladders'],
    Sessions: ['Evacuation drill', 'See more: Resume my courses', 'Fire safety', 'Steps', /^Show classroom/],
    Step: ['Types', { link: '/training/view/108' }, 'Steps', /^Types/],
    StepDescription: ['Description', { link: '/training/view/180' }, 'Steps', /^Tour/, /^DESCRIPTION/],
    Questions: ['Basics', { link: '/training/view/151' }, 'Steps', /^Basics/, /go!/],
    TrainingEnd: ['Hygiene', { link: '/training/view/107' }, 'Steps', /^Towels/, 'Finish'],
    Skills: ['My assessments', { link: '/training/view/107' }, 'Results', /^My assessments/],
    Assessments: ['Washing hands', { link: '/training/view/107' }, 'Results', /^My assessments/, /^See all/],
    Modules: 'push',
  },
  'catalogue and community': {
    CatalogTraining: ['Fire safety at work', /^Catalogue/, 'Fire safety at work'],
    CatalogDescription: ['Description', /^Catalogue/, 'Fire safety at work', 'Description'],
    CatalogShareTrainingByEmail: ['Share by email', /^Catalogue/, { held: 'Welcome to Acme' }, 'Share by email'],
    CatalogShareTrainingOnCommunity: [
      'Share in the community',
      /^Catalogue/,
      { held: 'Welcome to Acme' },
      'Share in the community',
    ],
    CatalogShareTrainingOnCommunitySelectBoard: [
      'Select a board or a user',
      /^Catalogue/,
      { held: 'Welcome to Acme' },
      'Share in the community',
      'Next',
    ],
    Reviews: ['Reviews', { link: '/catalog/training/18' }, 'Reviews', 'See more'],
    AddReview: ['Review this course', { link: '/catalog/training/107' }, 'Write a review'],
    ResourcesFile: ['Canteen', /^Catalogue/, 'Resources', /^Canteen/],
    WebView: ['udemy', /^Catalogue/, 'Courses', /UDEMY/],
    MembersList: ['Private discussion members', { link: '/community/talk/12' }, 'Actions', 'See board members'],
    FullScreenImage: ['Noah Lindqvist', { link: '/community/talk/12' }, 'Image'],
    EditMessage: ['Edit', { link: '/community/talk/12' }, { held: 'I do. It is on the van already.' }, 'Edit'],
    Message: 'push',
  },
  'profile and home': {
    Notifications: ['Notifications', /^Notifications/],
    UpcomingSessions: ['Upcoming classroom sessions', 'See more: Upcoming classroom sessions'],
    SessionDetail: ['Driving', /^Driving/],
    PendingEvaluations: ['Pending evaluations', /Pending evaluations/],
    EvaluationSummary: ['Evaluation', /Pending evaluations/, /^How was it/],
    EvaluationQuestions: ['How was it?', /Pending evaluations/, /^How was it/, /go!/],
    Objectives: ['Goals', 'See more: Ongoing goals'],
    BoostLearningPathChoseTraining: ['Management', 'Start boost', /^skip$/i, /^Management/],
    BoostConfiguration: ['Welcome', 'Start boost', /^Welcome/],
    LegalDocuments: ['My legal documents', /^Profile/, /Legal documents/],
    Settings: ['Settings', /^Profile/, 'Settings'],
    Terms: ['Terms of use', /^Profile/, 'Settings', 'Settings', 'Terms of use'],
    WebForm: ['Web Form', /^Profile/, 'Settings', 'Settings', /Any feedback/],
    Downloads: ['My Downloads', /^My Learning/, /^Downloads/],
    Error: ['Inaccessible link', { link: '/trainingBoard/signAttendanceEmail/17011' }],
  },
};

const ROLES = ['button', 'link', 'tab'] as const;

/** The one in view: pages below it keep theirs. */
function findControl(page: Page, name: string | RegExp): Locator {
  const controls = ROLES.map((role) => page.getByRole(role, { name, exact: true }));
  return controls
    .reduce((all, some) => all.or(some))
    .filter({ visible: true })
    .first();
}

async function press(page: Page, what: Press): Promise<void> {
  if (typeof what === 'string' || what instanceof RegExp) await findControl(page, what).click();
  else if ('link' in what) await page.goto(what.link);
  else {
    const held = page.getByRole('button', { name: what.held }).or(page.getByText(what.held));
    await held.filter({ visible: true }).first().click({ delay: 900 });
  }
}

/** How many pages the browser can lead back through. */
const readDepth = (page: Page): Promise<number> => page.evaluate(() => history.state?.step ?? 0);

/** Whoever comes for the first time is shown around, and Back would close the tips. */
async function learnTours(address: string): Promise<void> {
  const { bearer } = await signInLearner(`${address}/mw`, 'acme');
  for (const target of Object.values(PRODUCT_TOUR_TARGETS)) {
    await callAsApp(`${address}/mw/actionhistory`, 'acme', bearer, { action: 'viewed', target });
  }
}

for (const [area, routes] of Object.entries(WAYS)) {
  test(`every route about ${area} opens without an error, and the browser leads back`, async ({ page, address }) => {
    // So many pages take their time.
    test.setTimeout(180_000);
    const errors: string[] = [];
    page.on('pageerror', ({ message }) => errors.push(message));
    page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));

    await learnTours(address);
    await signIn(page);
    const home = findControl(page, /^Notifications/);
    for (const [name, route] of Object.entries(routes)) {
      if (route === 'push') continue;
      const [title, ...way] = route;
      await test.step(name, async () => {
        for (const what of way) await press(page, what);
        await expect(page).toHaveTitle(title);
        const depth = await readDepth(page);
        await page.goBack();
        await expect.poll(() => readDepth(page)).toBeLessThan(depth);
        await expect(async () => {
          if (!(await home.isVisible())) await page.goBack();
          await expect(home).toBeVisible({ timeout: 1500 });
        }).toPass();
      });
    }
    expect(errors).toEqual([]);
  });
}

test("the browser's Back leads through the tabs and out of the app, also after a reload", async ({ page }) => {
  await page.goto('about:blank');
  await signInAndSkipTours(page);
  await page.getByRole('tab', { name: 'My Learning' }).click();
  const courses = page.getByRole('button', { name: /^Courses/ });
  await courses.click();
  await expect(courses).toBeHidden();

  await page.goBack();
  await expect(courses).toBeVisible();
  await expect(page).toHaveTitle('My Learning');
  await page.goBack();
  await expect(chosenTab(page)).toHaveText('Home');

  // Two quick presses lead as far as two slow ones.
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await courses.click();
  await expect(courses).toBeHidden();
  await page.goBack();
  await page.goBack();
  await expect(chosenTab(page)).toHaveText('Home');

  await openTerms(page);
  await expect(page).toHaveTitle('Terms of use');
  await page.reload();
  await expect(chosenTab(page)).toHaveText('Home');
  await expect.poll(() => readDepth(page)).toBe(0);
  await page.goBack();
  expect(page.url()).toBe('about:blank');
});

test('what covers the app keeps Back to itself', async ({ page }) => {
  await signInAndSkipTours(page);
  await openTerms(page);
  await page.evaluate(() => {
    setTimeout(() => {
      throw new Error('x');
    });
  });
  const alert = page.getByRole('alertdialog');
  await expect(alert).toBeVisible();
  await page.goBack();
  await expect.poll(() => page.evaluate(() => history.state?.step)).toBe(2);
  await expect(alert).toBeVisible();
  await expect(page).toHaveTitle('Terms of use');
});

test('a session of the learner is counted once', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  const count = async () => {
    const requests = await platform.requests();
    return requests.filter(({ body }) => JSON.stringify(body)?.includes('learner_session')).length;
  };
  await expect.poll(count).toBe(1);
  await page.getByRole('tab', { name: 'Catalogue' }).click();
  await page.reload();
  await expect(chosenTab(page)).toHaveText('Home');
  await expect.poll(count).toBe(2);
});

test.describe('while the code of a screen cannot be fetched', () => {
  test.use({ serviceWorkers: 'block' });

  test('its route says so, and tries again', async ({ page }) => {
    await signInAndSkipTours(page);
    await page.route(/\/SettingsScreen-/, (route) => route.abort());
    await openInformation(page);
    const failure = page.getByTestId('no-connection-page');
    await expect(failure).toContainText('No internet connection');

    await page.unroute(/\/SettingsScreen-/);
    await failure.getByRole('button', { name: 'Retry' }).click();
    await expect(page.getByTestId('settings-screen')).toBeVisible();
  });
});
