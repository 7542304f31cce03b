import { BuildSettings } from '@/config/buildSettings';
import { launchRecord } from '@/platform/launch';
import { createTimeout } from '@/utils/createTimeout';
import { preparePlatform } from '../../server/preparePlatform';
import { AnalyticsService } from './AnalyticsService';

interface Received {
  service: string;
  name: string;
  properties?: object;
  user?: object;
}

const USER = {
  userId: 7,
  analyticsData: { visitor: { id: 'prod-7', team: 'Sales' }, account: { id: 'demo-acme' } },
  username: 'ada',
  subdomain: 'acme',
  role: 'learner',
  environment: 'production',
  catalogActivated: true,
  communityActivated: false,
  sprintActivated: false,
};

const receive = jest.fn();

const { platform, control } = preparePlatform();

let reads = 0;

/** What each service has got before an event that is logged last. The platform keeps those of earlier calls. */
async function readEvents(): Promise<{ product: Received[]; guidance: Received[] }> {
  reads += 1;
  const end = `End${reads}`;
  AnalyticsService.logEvent(end);
  for (;;) {
    // Once more where a connection has broken: nothing else would send it.
    AnalyticsService.sendWaitingEvents();
    const answer = await fetch(`${platform.url}/control/reports`);
    const { events }: { events: Received[] } = await answer.json();
    const hasHeardAll = (service: string) => events.some((event) => event.service === service && event.name === end);
    if (hasHeardAll('product') && hasHeardAll('guidance')) {
      const heardBy = (service: string) =>
        events.filter((event) => event.service === service && !event.name.startsWith('End'));
      return { product: heardBy('product'), guidance: heardBy('guidance') };
    }
    await createTimeout(10);
  }
}

const toTexts = (events: Received[]) => events.map(({ name, properties }) => [name, properties]);
const toNames = (events: Received[]) => events.map(({ name }) => name);

beforeAll(() => {
  launchRecord.build = {
    PLATFORM_URL: platform.url,
    PRODUCT_EVENTS_KEY: 'demo-product-key',
    GUIDANCE_EVENTS_KEY: 'demo-guidance-key',
  };
});
beforeEach(() => {
  AnalyticsService.init();
});
afterEach(() => {
  AnalyticsService.resetUserTrackers();
  jest.restoreAllMocks();
});

test('an event reaches every receiver, whatever another one does', () => {
  const report = jest.spyOn(console, 'error').mockReturnValue();
  const removeBroken = AnalyticsService.addReceiver(() => {
    throw new Error('full');
  });
  const remove = AnalyticsService.addReceiver(receive);

  AnalyticsService.logEvent('BoostStarted', { id: 3 });
  remove();
  AnalyticsService.logEvent('BoostFinished');
  removeBroken();
  expect(receive.mock.calls).toEqual([['BoostStarted', { id: 3 }, undefined]]);
  expect(report).toHaveBeenCalledWith('Error while tracking the event BoostStarted', { id: 3 }, 'full');
});

test('each service gets the events that it wants, under its own names and without secrets', async () => {
  AnalyticsService.logEvent('DashboardPressTrainingCard', { trainingId: 3 });
  AnalyticsService.logEvent('ProductTourStarted');
  AnalyticsService.logEvent('StoreAnswer', { page: 'https://acme.example/a?key=s3cret', accessToken: 's3cret' });
  AnalyticsService.logNavigationEvent({ routeName: 'Training', params: { title: 'x', id: 5 } });
  AnalyticsService.logNavigationEvent({ routeName: 'Training', params: { title: 'x' } });
  const made = { message: 'x', url: 'https://acme.example/x', video: { name: 'x' }, attachments: [{ id: 5 }] };
  const place = { stepId: '7', stepType: 'exam', trainingIds: [3], isDone: true };
  AnalyticsService.logNavigationEvent({ routeName: 'Step', params: { ...made, ...place } });
  const reason = { subtitle: 'error_page.no_training.description' };
  AnalyticsService.logNavigationEvent({ routeName: 'Error', params: { title: 'x', ...reason } });

  const { product, guidance } = await readEvents();
  expect(toTexts(product)).toEqual([
    ['DashboardPressTrainingCard', { trainingId: 3 }],
    ['ProductTourStarted', undefined],
    ['StoreAnswer', { page: 'https://acme.example/a' }],
    ['NavigateToTraining', { id: 5 }],
    ['NavigateToTraining', undefined],
    ['NavigateToStep', place],
    ['NavigateToError', reason],
  ]);
  expect(toTexts(guidance)).toEqual([
    ['DashboardTrainingCardClicked', { trainingId: 3 }],
    ['StoreAnswer', { page: 'https://acme.example/a' }],
  ]);
});

test('both services know the user until the session ends, but for events that are anonymous', async () => {
  await AnalyticsService.setUserContext(USER);
  AnalyticsService.logEvent('StoreAnswer', undefined, { isAnonymous: true });
  AnalyticsService.logEvent('LogOut');
  AnalyticsService.resetUserContext();
  AnalyticsService.logEvent('AppLaunched');

  const shared = { environment: 'production', isCatalogActivated: true, isBoostActivated: false };
  const { product, guidance } = await readEvents();
  expect(product.map(({ user }) => user)).toEqual([
    undefined,
    expect.objectContaining({ id: 'prod-7', username: 'ada', isScreenReaderEnabled: false, ...shared }),
    undefined,
  ]);
  expect(guidance.map(({ user }) => user)).toEqual([
    undefined,
    {
      visitor: expect.objectContaining({ id: 'prod-7', team: 'Sales', OS: 'android', ...shared }),
      account: { id: 'demo-acme' },
    },
    undefined,
  ]);
});

test.each([
  ['store', undefined],
  ['preproduction', { id: 'NOT_LOGGED_IN' }],
])('a visitor without a real name, in a build for "%s"', async (environment, identified) => {
  jest.replaceProperty(BuildSettings, 'environment', environment);
  launchRecord.build.PRODUCT_EVENTS_TEST_KEY = '0c2f7a914be85d36a7f1c08e5b9d2463';
  const visitor = { id: 'NOT_LOGGED_IN' };
  await AnalyticsService.setUserContext({ ...USER, analyticsData: { visitor } });
  AnalyticsService.logEvent('AppLaunched');

  const { product, guidance } = await readEvents();
  expect(product[0]?.user).toEqual(identified && expect.objectContaining(identified));
  expect(guidance[0]?.user).toMatchObject({ visitor });
});

test('a refusal drops what waits, and names nobody until the user allows it again', async () => {
  AnalyticsService.logEvent('Login');
  const identified = AnalyticsService.setUserContext(USER);
  AnalyticsService.resetUserTrackers();
  await identified;
  AnalyticsService.logEvent('StoreAnswer');
  await AnalyticsService.setUserContext(USER);
  AnalyticsService.logEvent('StoreAnswer');

  AnalyticsService.init();
  AnalyticsService.logEvent('UpdateProfile');
  expect(await readEvents()).toEqual({
    product: [{ service: 'product', name: 'UpdateProfile' }],
    guidance: [{ service: 'guidance', name: 'ProfileUpdated' }],
  });
});

test('what could not be sent goes with the next events, unless the user has refused meanwhile', async () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  const fail = async (name: string) => {
    await control.addFault({ method: 'POST', path: '/events/product', drop: 'before' });
    AnalyticsService.logEvent(name);
    AnalyticsService.sendWaitingEvents();
  };
  await fail('NavigateToHome');
  while (warn.mock.calls.length < 1) await createTimeout(10);
  expect(toNames((await readEvents()).product)).toEqual(['NavigateToHome']);

  warn.mockClear();
  await fail('NavigateToProfile');
  AnalyticsService.resetUserTrackers();
  while (warn.mock.calls.length < 1) await createTimeout(10);
  AnalyticsService.init();
  expect(toNames((await readEvents()).product)).toEqual(['NavigateToHome']);
});

test('an end-to-end test reports nothing', async () => {
  AnalyticsService.resetUserTrackers();
  launchRecord.arguments.TARVION_E2E_TEST = true;
  AnalyticsService.init();
  AnalyticsService.logEvent('Login');
  await AnalyticsService.setUserContext(USER);
  AnalyticsService.logEvent('Login');

  launchRecord.arguments.TARVION_E2E_TEST = undefined;
  AnalyticsService.init();
  expect(await readEvents()).toEqual({ product: [], guidance: [] });
});
