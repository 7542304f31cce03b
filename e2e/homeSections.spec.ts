import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

test('the home screen tells what is next, and leads to where a course goes on', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await expect(page.getByTestId('home-objectives-list-item')).toHaveCount(3);
  const blocks = page.locator(
    '[data-testid^="home-list-"]:not([data-testid$="view"]), [data-testid^="home-sections-"]',
  );
  // Each comes with its own answer.
  await expect
    .poll(() => blocks.evaluateAll((all) => all.map((block) => block.dataset.testid?.replace(/^home-/, ''))))
    .toEqual([
      'list-news',
      'list-evaluations',
      'sections-upcoming-sessions',
      'sections-trainings',
      'sections-learning-paths',
      'sections-objectives',
      'list-boost-card-container',
    ]);
  const places = page.getByTestId('home-sessions-list-item-location');
  await expect(places).toHaveText(['Porto', 'Yard', 'Virtual classroom']);

  const courses = page.getByTestId('home-trainings-list');
  await courses.getByRole('button', { name: 'First aid' }).click();
  await expect(page.getByText('Bandages').first()).toBeVisible();
  await page.goBack();
  await courses.getByRole('button', { name: 'Language lab' }).click();
  await expect(courses).toBeHidden();
  // What waits leaves with the page.
  await page.goto('about:blank');

  const readPresses = async () =>
    (await platform.reports()).events.flatMap(({ name, service, properties }) =>
      service === 'product' && name === 'DashboardPressTrainingCard' ? [properties] : [],
    );
  await expect.poll(readPresses).toEqual([
    { trainingTitle: 'First aid', trainingId: 101 },
    { trainingTitle: 'Language lab', trainingId: 105 },
  ]);
});

test('the news take turns, and only those of the company open in the app', async ({ page, context }) => {
  await signInAndSkipTours(page);
  const card = (name: RegExp) => page.getByRole('link', { name });
  await expect(page.getByTestId('home-news-dot')).toHaveCount(4);
  await expect(card(/^Help is near/)).toBeInViewport({ ratio: 1 });

  const opened = context.waitForEvent('page');
  await card(/^Partner academy/).click();
  await (await opened).close();
  await card(/^Help is near/).click();
  await expect(page.getByText('The first five minutes')).toBeVisible();
});
