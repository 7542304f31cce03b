import path from 'node:path';
import type { Page } from '@playwright/test';
import type { RouteName } from '@/utils/navigation/routeParams';
import { expectSound } from './expectSound';
import { inLanguage } from './inLanguage';
import { expect, test } from './journey';
import { learnTours } from './learnTours';
import { openPushService } from './pushService';
import { openInformation, openSettings, speak } from './settings';
import { enterCompany, sendForm, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

async function openTerms(page: Page): Promise<void> {
  await openSettings(page);
  await page.getByRole('link', { name: 'Terms of use' }).click();
}

const chosenTab = (page: Page) => page.getByRole('tab', { selected: true });

/** As a name reads in English. "…" leaves out its beginning or its end. */
type Name = string;

/** A control's name, a text that is held, a link that arrives from outside, a notification, or what takes more than a press. */
type Press =
  Name | { held: Name } | { link: string } | { notification: Record<string, string> } | ((page: Page) => Promise<void>);

interface Area {
  user: string;
  /** The way that leads to each page from Home, behind the page's title. Back leads home from all but the last one. */
  ways: Partial<Record<RouteName, [title: Name, ...way: Press[]]>>;
}

/** The first one in view: pages below it keep theirs. */
const byId =
  (id: string | RegExp) =>
  (page: Page): Promise<void> =>
    page.getByTestId(id).filter({ visible: true }).first().click();

const FILM = path.join(__dirname, '../server/films/film.mp4');

const MODULES = [
  { trainingId: 101, trainingTitle: 'First aid', moduleId: 1, moduleTitle: 'Basics' },
  { trainingId: 108, trainingTitle: 'Ladders', moduleId: 2, moduleTitle: 'Up and down' },
];

/**
 * How people get to the pages. Nothing leads to "News", "Certificate", "DocumentAttachment", "FullScreenVideo",
 * "CommunitySearch" and "ForgottenCompany", and in browsers nothing to "SSOScreen".
 */
const AREAS: Record<string, Area> = {
  courses: {
    user: 'learner',
    ways: {
      MyTrainings: ['My courses', 'See more: Resume my courses'],
      MyTrainingsReminder: ['Reminded courses', 'Notifications…', 'see them'],
      MyTrainingPaths: ['My learning paths', 'See more: My learning paths'],
      TrainingPathDetail: ['Management', 'Management…'],
      Training: ['Ladders', 'See more: Resume my courses', 'Ladders'],
      Sessions: ['Evacuation drill', 'See more: Resume my courses', 'Fire safety', 'Steps', 'Show classroom sessions…'],
      TrainingEnd: ['Hygiene', { link: '/training/view/107' }, 'Steps', 'Towels…', 'Finish'],
      Skills: ['My assessments', { link: '/training/view/107' }, 'Results', 'My assessments…'],
      Assessments: ['Washing hands', { link: '/training/view/107' }, 'Results', 'My assessments…', 'See all…'],
      Modules: ['Modules', { notification: { notificationKey: 'module_open', modules: JSON.stringify(MODULES) } }],
      SignAttendanceSheet: ['Sign the attendance sheet', { link: '/training/view/190/sessions/1901' }],
    },
  },
  steps: {
    user: 'learner',
    ways: {
      Step: ['Types', { link: '/training/view/108' }, 'Steps', 'Types…'],
      StepDescription: ['Description', { link: '/training/view/180' }, 'Steps', 'Tour…', 'Description…'],
      Image: [
        'Image',
        { link: '/training/view/109' },
        'Steps',
        'Chair…',
        (page) => page.locator('iframe').contentFrame().getByRole('img').click(),
      ],
      Questions: ['Basics', { link: '/training/view/151' }, 'Steps', 'Basics…', "Let's go!…"],
      VideoAttachment: [
        'Video answer',
        { link: '/training/view/151' },
        'Steps',
        'Marked…',
        'Correction',
        byId('sent-video'),
      ],
      AudioAttachment: [
        'Video answer',
        { link: '/training/view/151' },
        'Steps',
        'Forty…',
        byId('data-summary-question'),
        byId('sent-audio'),
      ],
      StepsList: [
        'Underground',
        { link: '/training/view/160' },
        'Steps',
        'Download: Map',
        'Back',
        'My Learning…',
        'Downloads…',
        'Underground…',
      ],
      ExamCameraPreview: [
        'Video preview',
        { link: '/training/view/151' },
        'Steps',
        'Written…',
        byId('exam-launch'),
        byId('exam-video'),
        async (page) => void page.once('filechooser', (chooser) => chooser.setFiles(FILM)),
        'Select from gallery',
      ],
    },
  },
  catalogue: {
    user: 'learner',
    ways: {
      Catalog: ['Catalogue', 'Catalogue'],
      TrainingsList: ['New courses', 'Catalogue', 'See more: New courses'],
      CatalogTraining: ['Fire safety at work', 'Catalogue', 'Fire safety at work'],
      CatalogDescription: ['Description', 'Catalogue', 'Fire safety at work', 'Description'],
      CatalogShareTrainingByEmail: ['Share by email', 'Catalogue', { held: 'Welcome to Acme' }, 'Share by email'],
      CatalogShareTrainingOnCommunity: [
        'Share in the community',
        'Catalogue',
        { held: 'Welcome to Acme' },
        'Share in the community',
      ],
      CatalogShareTrainingOnCommunitySelectBoard: [
        'Select a board or a user',
        'Catalogue',
        { held: 'Welcome to Acme' },
        'Share in the community',
        'Next',
      ],
      Reviews: ['Reviews', { link: '/catalog/training/18' }, 'Reviews', 'See more'],
      AddReview: ['Review this course', { link: '/catalog/training/107' }, 'Write a review'],
      ResourcesFolder: ['Safety', 'Catalogue', 'Resources', 'Safety…'],
      ResourcesFile: ['Canteen', 'Catalogue', 'Resources', 'Canteen…'],
      WebView: ['udemy', 'Catalogue', 'Courses', '…udemy…'],
    },
  },
  community: {
    user: 'learner',
    ways: {
      Talk: ['Our stand', { link: '/community/talk/12' }],
      Thread: ['Thread', { link: '/community/talk/12' }, byId('message-replies')],
      PinnedMessages: [
        'Pinned messages ({{count}})',
        { link: '/community/talk/12' },
        'Actions',
        'See {{count}} pinned message',
      ],
      MembersList: ['Private discussion members', { link: '/community/talk/12' }, 'Actions', 'See board members'],
      FullScreenImage: ['Noah Lindqvist', { link: '/community/talk/12' }, 'Image'],
      EditMessage: ['Edit', { link: '/community/talk/12' }, { held: 'I do. It is on the van already.' }, 'Edit'],
      Search: ['Create a discussion', { link: '/community/talk/12' }, 'Menu', 'Create a discussion'],
      Message: [
        'Pinned',
        { notification: { notificationKey: 'notifyPinnedMessageCommunityTalk', title: 'Pinned', messageId: '1203' } },
      ],
    },
  },
  'profile and home': {
    user: 'learner',
    ways: {
      Home: ['My activity'],
      Notifications: ['Notifications', 'Notifications…'],
      UpcomingSessions: ['Upcoming classroom sessions', 'See more: Upcoming classroom sessions'],
      SessionDetail: ['Driving', 'Driving…'],
      PendingEvaluations: ['Pending evaluations', '…Pending evaluations'],
      EvaluationSummary: ['Evaluation', '…Pending evaluations', 'How was it…'],
      EvaluationQuestions: ['How was it?', '…Pending evaluations', 'How was it…', "Let's go!…"],
      Objectives: ['Goals', 'See more: Ongoing goals'],
      Profile: ['Profile', 'Profile'],
      LegalDocuments: ['My legal documents', 'Profile', '…Legal documents'],
      Settings: ['Settings', 'Profile', 'Settings'],
      Terms: ['Terms of use', 'Profile', 'Settings', 'Settings', 'Terms of use'],
      WebForm: ['Web Form', 'Profile', 'Settings', 'Settings', '…Any feedback on the app?'],
      MyLearning: ['My Learning', 'My Learning…'],
      MyLearningCourses: ['My courses', 'My Learning…', 'Courses…'],
      MyLearningPaths: ['My learning paths', 'My Learning…', 'Learning Paths…'],
      Downloads: ['My Downloads', 'My Learning…', 'Downloads…'],
      Error: ['Inaccessible link', { link: '/trainingBoard/signAttendanceEmail/17011' }],
    },
  },
  boost: {
    user: 'learner',
    ways: {
      BoostLaunch: ['Boost', 'My Learning…', 'Boost…'],
      Boost: ['Boost', 'My Learning…', 'Boost…', 'Skip'],
      BoostLearningPathChoseTraining: ['Management', 'Start boost', 'Management…'],
      BoostConfiguration: ['Welcome', 'Start boost', 'Welcome…'],
      BoostQuestion: ['Hygiene', 'Start boost', 'Hygiene…', byId(/button_time_5_/), 'Start boost'],
    },
  },
  'a boost that is over': {
    user: 'learner',
    ways: {
      BoostResults: [
        'Wow, perfect score!',
        'Start boost',
        'Skip',
        'Hygiene…',
        byId(/button_time_5_/),
        'Start boost',
        'False',
        'Submit answer',
        'Next',
        'A paper towel',
        'Submit answer',
        'Next',
        (page) => page.getByTestId('fillintheblanks_question_item').fill('20'),
        'Submit answer',
        'Finish boost',
      ],
    },
  },
  memorisation: {
    user: 'mindful',
    ways: {
      DomoscioLandingPage: ['Memorisation', byId('home-list-domoscio-row')],
      DomoscioLearningSession: ['Learning Session', byId('home-list-domoscio-row'), "Let's go!…"],
      DomoscioLearningSessionResult: [
        'Bravo, there is still reminders to do today!',
        byId('home-list-domoscio-row'),
        "Let's go!…",
        'Running water',
        byId('domoscio-quiz-forward'),
        byId('domoscio-quiz-forward'),
        'Pause',
      ],
    },
  },
};

const ROLES = ['button', 'link', 'tab', 'radio', 'checkbox'] as const;

const isHome = (page: Page) => page.getByTestId('home-screen-header_notifications-badge');

/** How many pages the browser can lead back through. Some may lead nowhere any more. */
const readDepth = (page: Page): Promise<number> => page.evaluate(() => history.state?.step ?? 0);

async function goHome(page: Page): Promise<void> {
  while ((await readDepth(page)) > 0) await page.goBack();
  // Nothing lies above it.
  await isHome(page).click({ trial: true });
}

const SCREENS = {
  'on a phone': { viewport: { width: 390, height: 844 }, language: 'en-US' },
  'on a tablet': { viewport: { width: 1180, height: 820 }, language: 'en-US' },
  'in Arabic': { viewport: { width: 390, height: 844 }, language: 'ar-SA' },
};

for (const [screen, { viewport, language }] of Object.entries(SCREENS)) {
  test.describe(screen, () => {
    test.use({ viewport, actionTimeout: 20_000 });

    test('every page before Home can be used by everybody', async ({ page, platform }) => {
      await speak(platform, language);
      await enterCompany(page);
      await expect(page.getByPlaceholder('Login')).toBeVisible();
      await expectSound(page, 'Login');
      await page.getByText('Forgotten password?').click();
      await expect(page.getByTestId('forgotten-password-page-input')).toBeVisible();
      await expectSound(page, 'ForgottenPassword');
      await page.goBack();

      await sendForm(page, 'newcomer', 'newcomer-1');
      const password = page.locator('input[type=password]').filter({ visible: true });
      await expect(password).toHaveCount(2);
      await expectSound(page, 'PasswordChange');
      for (const field of await password.all()) await field.fill('N3w&pass+1');
      await page.keyboard.press('Enter');
      await expect(page.locator('iframe')).toBeVisible();
      await expectSound(page, 'TermsOfUse');
    });

    test('so can the form to sign up', async ({ page }) => {
      await enterCompany(page, 'meadow');
      await page.getByRole('link', { name: 'Sign up' }).click();
      await expect(page.getByTestId('registration-page-picker')).toBeVisible();
      await expectSound(page, 'Registration');
    });

    const toPattern = inLanguage(language.slice(0, 2));

    for (const [area, { user, ways }] of Object.entries(AREAS)) {
      test(`every page about ${area} can be used by everybody, and the browser leads back`, async ({
        page,
        context,
        address,
        platform,
      }) => {
        // So many pages take their time.
        test.setTimeout(240_000);
        const errors: string[] = [];
        page.on('pageerror', ({ message }) => errors.push(message));
        page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
        const pushes = await openPushService(context, address);
        await context.grantPermissions(['notifications'], { origin: address });
        // That service has one, too.
        await page.bringToFront();

        const press = async (what: Press): Promise<void> => {
          if (typeof what === 'function') return what(page);
          if (typeof what === 'string') {
            const controls = ROLES.map((role) => page.getByRole(role, { name: toPattern(what) }));
            return controls
              .reduce((all, some) => all.or(some))
              .filter({ visible: true })
              .first()
              .click();
          }
          if ('link' in what) return void (await page.goto(what.link));
          if ('held' in what) {
            const held = page.getByRole('button', { name: what.held }).or(page.getByText(what.held));
            return held.filter({ visible: true }).first().click({ delay: 900 });
          }
          const data = { userId: '7', ...what.notification };
          await platform.push({ company: 'acme', user: 7, title: 'News', body: 'Have a look', data });
          await expect.poll(pushes.list).toEqual(['News']);
          await pushes.press('News');
          // What opens without a touch can be left by the browser's Back only a moment later.
          await expect.poll(() => readDepth(page)).toBeGreaterThan(0);
        };

        await learnTours(address, user);
        await speak(platform, language);
        await enterCompany(page);
        await sendForm(page, user, `${user}-1`);
        await expect(isHome(page)).toBeVisible();
        for (const [name, [title, ...way]] of Object.entries(ways)) {
          await test.step(name, async () => {
            await goHome(page);
            for (const what of way) await press(what);
            await expect(page).toHaveTitle(toPattern(title));
            await expectSound(page, name);
            expect.soft(errors.splice(0), name).toEqual([]);
          });
        }
        pushes.close();
      });
    }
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
  await expect.poll(() => readDepth(page)).toBe(2);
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

  test('its route says why, and tries again', async ({ page, context }) => {
    await signInAndSkipTours(page);
    await page.route(/\/SettingsScreen-/, (route) => route.abort());
    await openInformation(page);
    const failure = page.getByTestId('screen-missing');
    const retry = failure.getByRole('button', { name: 'Retry' });
    await expect(failure).toContainText('Something went wrong');
    await context.setOffline(true);
    await retry.click();
    await expect(failure).toContainText('No internet connection');

    await context.setOffline(false);
    await page.unroute(/\/SettingsScreen-/);
    await retry.click();
    await expect(page.getByTestId('settings-screen')).toBeVisible();
  });

  test('since a release has taken its place, the app can be started anew', async ({ page, baseURL }) => {
    await signInAndSkipTours(page);
    await page.route(/\/SettingsScreen-/, (route) => route.abort());
    await page.route(`${baseURL}/`, (route) => route.fulfill({ body: '<script src="/index-other.js"></script>' }));
    await openInformation(page);
    const failure = page.getByTestId('screen-missing');
    await expect(failure).toContainText('Update available');
    await page.unrouteAll();
    await failure.getByRole('button', { name: 'Update' }).click();
    await expect(chosenTab(page)).toHaveText('Home');
    await openInformation(page);
    await expect(page.getByTestId('settings-screen')).toBeVisible();
  });
});
