import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeFilterOptions, storeSelectedFilters } from '@/modules/filters/actions';
import {
  goOffline,
  goOnline,
  prepareTestPlatform,
  startTestSession,
  type TestSession,
} from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { AnalyticsService } from '@/services/AnalyticsService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  changeFavoriteTrainingState,
  favoriteTraining,
  fetchInterestedCourses,
  fetchRecommendedCourse,
  fetchUsersAvailableToShareTraining,
  redirectCatalogFilters,
  shareTrainingByEmail,
  storeTraining,
  unfavoriteTraining,
} from '../actions';
import type { RecipientAnswer } from '../answers';
import { catalogSagas } from '.';

jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 500] }));

const ADD = { method: 'POST', path: '/api-mobile/catalog/add-favorite-training/2' };
const REMOVE = { method: 'DELETE', path: '/api-mobile/catalog/remove-favorite-training/2' };
const SETTINGS = {
  catalog: { activated_catalog: true },
  aifeature: { activated_aifeatures: true, activated_course_recommendations: true },
};

const platform = prepareTestPlatform();
let store: TestSession['store'];

const training = () => store.getState().catalog.all.find(({ id }) => id === 2);
const asked = async () =>
  (await platform.requests()).filter(({ path }) => [ADD.path, REMOVE.path].includes(path)).map(({ method }) => method);

beforeEach(async () => {
  ({ store } = await startTestSession(catalogSagas));
  store.dispatch(storeFrontUrl(platform.url));
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, SETTINGS, {}));
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

test.each([
  ['favorite', true],
  ['unfavorite', false],
] as const)('where it cannot be marked, a course that was "%s" before is so again', async (before, isFavorite) => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  store.dispatch(storeTraining(2, { title: 'Fire safety at work' }));
  store.dispatch(changeFavoriteTrainingState(2, before));
  await platform.addFault({ ...ADD, status: 500 });
  store.dispatch(favoriteTraining({ trainingId: 2 }));
  expect(training()?.favorite).toBe(true);
  await until(() => showError.mock.calls.length > 0);
  expect(training()?.favorite).toBe(isFavorite);
});

test('the platform is told once more of a mark that it has not answered', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  const logEvent = jest.spyOn(AnalyticsService, 'logEvent').mockReturnValue();
  store.dispatch(storeTraining(2, { title: 'Fire safety at work' }));
  await platform.addFault({ ...ADD, drop: 'after' });
  store.dispatch(favoriteTraining({ trainingId: 2 }));
  await until(() => logEvent.mock.calls.length > 0);
  expect([training()?.favorite, showError.mock.calls.length, await asked()]).toEqual([true, 0, ['POST', 'POST']]);
});

test('the platform hears of one press at a time, and the last one counts', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  store.dispatch(storeTraining(2, { title: 'Fire safety at work' }));
  await platform.addFault({ ...ADD, status: 500, delay: 100 });
  store.dispatch(favoriteTraining({ trainingId: 2 }));
  store.dispatch(unfavoriteTraining({ trainingId: 2 }));
  store.dispatch(favoriteTraining({ trainingId: 2 }));
  await createTimeout(50);
  expect(await asked()).toEqual(['POST']);
  await until(async () => (await asked()).length === 2);
  await createTimeout(50);
  expect([await asked(), training()?.favorite, showError.mock.calls.length]).toEqual([['POST', 'POST'], true, 0]);
});

test.each([
  ['goes at once', async () => platform.addFault({ ...ADD, status: 503 }), ['POST', 'POST', 'DELETE']],
  ['goes behind the tunnel', goOffline, ['POST', 'DELETE']],
])('while nobody knows what has become of a press, the next one %s', async (_, hinder, expected) => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  store.dispatch(storeTraining(2, { title: 'Fire safety at work' }));
  await platform.addFault({ ...ADD, delay: 100, drop: 'after' });
  store.dispatch(favoriteTraining({ trainingId: 2 }));
  await until(async () => (await asked()).length > 0);
  await hinder();
  await createTimeout(200);
  store.dispatch(unfavoriteTraining({ trainingId: 2 }));
  expect(training()?.favorite).toBe(false);
  await createTimeout(100);
  goOnline();
  // The former press would be told again by now.
  await createTimeout(600);
  expect([await asked(), training()?.favorite, showError.mock.calls.length]).toEqual([expected, false, 0]);
});

test('what the platform finds out about a course waits for the course', async () => {
  store.dispatch(fetchRecommendedCourse(2));
  store.dispatch(fetchInterestedCourses(2));
  await until(async () => (await platform.requests()).filter(({ path }) => path.includes('/training/2/')).length === 2);
  await createTimeout(50);
  expect(store.getState().catalog.all).toEqual([]);

  store.dispatch(storeTraining(2, { title: 'Fire safety at work' }));
  expect(training()).toMatchObject({
    recommendedCourses: { isRecommended: expect.any(Boolean), reasons: expect.any(Array) },
    interestedCourses: expect.any(Array),
  });
});

test('a course is sent to colleagues, and whoever sends it hears how that ends', async () => {
  const recipients = await new Promise<RecipientAnswer[]>(
    (resolve) => void store.dispatch(fetchUsersAvailableToShareTraining((_, users) => resolve(users))),
  );
  const share = (ids: number[]) =>
    new Promise<boolean>((callback) => {
      const mail = { subject: 'Look', content: 'For you', trainingId: 2, recipients: ids };
      store.dispatch(shareTrainingByEmail({ ...mail, callback }));
    });
  expect(await Promise.all([share(recipients.slice(0, 2).map(({ value }) => value)), share([-1])])).toEqual([
    true,
    false,
  ]);
  expect(await platform.mails()).toHaveLength(2);
});

test.each([
  ['trainings', []],
  ['myFavorites', [['TrainingsList', { title: 'Favorites', catalogSection: 'myFavorites' }]]],
] as const)(
  'a link to %s opens the catalogue with its filters, and Back brings back the chosen ones',
  async (type, pushed) => {
    const visit = jest.spyOn(NavigationService, 'visit');
    store.dispatch(storeSelectedFilters(type, { search: 'mine' }));
    const showTabAnew = jest.spyOn(NavigationService, 'showTabAnew').mockReturnValue();
    const push = jest.spyOn(NavigationService, 'push').mockReturnValue();
    store.dispatch(storeFilterOptions('trainings', { keywords: [{ value: 12, label: 'Safety' }] }));
    store.dispatch(redirectCatalogFilters('search=007&keywords[0]=12', type, 'deepLink'));
    expect(store.getState().filters[type].selectedFilters).toMatchObject({ search: '007', keywords: [{ id: 12 }] });

    const params = { initialTabIndex: 0, origin: 'deepLink' };
    expect(showTabAnew).toHaveBeenCalledWith('CatalogStack', { name: 'Catalog', params });
    await createTimeout(200);
    expect(push.mock.calls).toEqual(pushed);

    visit.mock.lastCall?.[0].onReturn?.();
    expect(store.getState().filters[type].selectedFilters).toEqual({ search: 'mine' });
  },
);
