import { BaseNavigationContainer, type NavigationState, type PartialState } from '@react-navigation/native';
import { useEffect } from 'react';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { systemHistory } from '@/platform/history';
import { Stack, Tabs } from '@/utils/testNavigators';
import { followSteps } from './followSteps';
import { NavigationService } from './NavigationService';
import { followVisit } from './visits';

const { navigationRef } = NavigationService;

const Nothing = () => null;

const beginHome = jest.fn();

function Home() {
  useEffect(() => void beginHome(), []);
  return null;
}

const ProfileScreens = () => (
  <Stack.Navigator>
    <Stack.Screen name="Profile" component={Nothing} />
    <Stack.Screen name="Settings" component={Nothing} />
  </Stack.Navigator>
);

const TabScreens = () => (
  <Tabs.Navigator>
    <Tabs.Screen name="Home" component={Home} />
    <Tabs.Screen name="Forum" component={Nothing} />
    <Tabs.Screen name="ProfileTabs" component={ProfileScreens} />
  </Tabs.Navigator>
);

const tellSystem = jest.spyOn(systemHistory, 'follow').mockReturnValue();

function follow(): void {
  const [state, page] = [navigationRef.getRootState(), navigationRef.getCurrentRoute()];
  if (state && page) followVisit(state, page);
  followSteps();
}

const Screens = () => (
  <BaseNavigationContainer ref={navigationRef} navigationInChildEnabled onStateChange={follow}>
    <Stack.Navigator>
      <Stack.Screen name="Main" component={TabScreens} />
      <Stack.Screen name="Training" component={Nothing} />
      <Stack.Screen name="MyTrainings" component={Nothing} />
    </Stack.Navigator>
  </BaseNavigationContainer>
);

type AnyState = NavigationState | PartialState<NavigationState>;

/** The focused route within another one, and those within that. */
function readFocused(state: AnyState | undefined): string {
  const route = state?.routes[state.index ?? 0];
  return route ? `/${route.name}${readFocused(route.state)}` : '';
}

/** The root stack's routes with their parameters, and what is focused within them. */
const readRoutes = (): string =>
  (navigationRef.getRootState()?.routes ?? [])
    .map(({ name, params, state }) => name + readFocused(state) + (params ? JSON.stringify(params) : ''))
    .join(' ');

let screens: ReactTestRenderer | undefined;

const start = () =>
  act(() => {
    screens = create(<Screens />);
  });

afterEach(() => act(() => screens?.unmount()));

const {
  goBack,
  leaveRoute,
  navigate,
  navigateDeprecated,
  popTo,
  popToMainAndNavigate,
  push,
  replace,
  replaceRoute,
  resetToMainAndNavigate,
  showTabAnew,
  visit,
} = NavigationService;
const training = (trainingId: number) => () => push('Training', { trainingId });
const openByLink = (tab: 'Forum' | 'ProfileTabs', page: string) => () =>
  visit({ isGoal: ({ name }) => name === page }, () => navigate('Main', { screen: tab }));
const [toForum, toProfile] = [openByLink('Forum', 'Forum'), openByLink('ProfileTabs', 'Profile')];

const REQUESTS: [string, (() => void)[], string][] = [
  ['a new route', [() => navigate('Training', { trainingId: 1 })], 'Main/Home Training{"trainingId":1}'],
  [
    'the focused route again',
    [training(1), () => navigate('Training', { trainingId: 2 })],
    'Main/Home Training{"trainingId":2}',
  ],
  [
    'the tabs beneath a screen',
    [training(1), () => navigate('Main', { screen: 'Forum' })],
    'Main/Forum{"screen":"Forum"}',
  ],
  ['a tab beneath a screen', [training(1), () => navigate('Forum')], 'Main/Forum'],
  [
    'a route alone',
    [training(1), () => navigate('MyTrainings', { initialTabIndex: 1 }, true)],
    'MyTrainings{"initialTabIndex":1}',
  ],
  ['a tab alone', [() => navigate('Forum', undefined, true)], 'Main/Forum'],
  [
    'a route that the stack holds',
    [training(1), () => push('MyTrainings'), () => navigateDeprecated('Training', { trainingId: 2 })],
    'Main/Home Training{"trainingId":2}',
  ],
  [
    'back to a route',
    [training(1), () => push('MyTrainings'), () => popTo('Training', { trainingId: 2 })],
    'Main/Home Training{"trainingId":2}',
  ],
  ['another in its place', [training(1), () => replace('MyTrainings')], 'Main/Home MyTrainings{}'],
  ['one more', [training(1), training(1)], 'Main/Home Training{"trainingId":1} Training{"trainingId":1}'],
  ['the tabs with a route above', [training(1), () => resetToMainAndNavigate('MyTrainings')], 'Main/Home MyTrainings'],
  [
    'back from there',
    [() => navigate('MyTrainings', {}, true), () => resetToMainAndNavigate('MyTrainings'), goBack],
    'Main/Home',
  ],
  ['the tabs', [training(1), () => resetToMainAndNavigate('Main')], 'Main/Home'],
  [
    'a route right above the tabs',
    [training(1), training(2), () => popToMainAndNavigate('MyTrainings')],
    'Main/Home MyTrainings',
  ],
  [
    'Back from a tab, while another one has more open',
    [() => navigate('Settings'), () => navigate('Home'), goBack, () => navigate('ProfileTabs')],
    'Main/ProfileTabs/Settings',
  ],
  ['back from a link in a page', [training(1), toForum, goBack], 'Main/Home Training{"trainingId":1}'],
  ['back from a link within a link', [training(1), toForum, toProfile, goBack], 'Main/Forum{"screen":"Forum"}'],
  ['back from both', [training(1), toForum, toProfile, goBack, goBack], 'Main/Home Training{"trainingId":1}'],
  [
    'back from a page above what a link has opened',
    [training(1), toForum, training(2), goBack],
    'Main/Forum{"screen":"Forum"}',
  ],
  [
    'back after a link, by a tab of the learner’s own choice',
    [training(1), toForum, () => navigate('ProfileTabs'), () => navigate('Forum'), goBack],
    'Main/Home{"screen":"Forum"}',
  ],
  [
    'a route right above the tabs, while one of them has more open',
    [() => navigate('Settings'), () => navigate('Home'), () => popToMainAndNavigate('ProfileTabs')],
    'Main/ProfileTabs/Settings',
  ],
];

test.each(REQUESTS)('%s', async (_name, requests, routes) => {
  await start();
  for (const request of requests) await act(request);
  expect(readRoutes()).toBe(routes);
});

test.each([
  ['a page above the tabs', 'Training', () => resetToMainAndNavigate('Training', { trainingId: 1 })],
  ['another tab', 'Settings', () => showTabAnew('ProfileTabs', { name: 'Settings', params: {} })],
])('a link to %s leaves the tabs as they were', async (_name, page, open) => {
  beginHome.mockClear();
  await start();
  await act(() => visit({ isGoal: ({ name }) => name === page }, open));
  expect(navigationRef.getCurrentRoute()?.name).toBe(page);
  await act(goBack);
  expect(readRoutes()).toBe('Main/Home');
  expect(beginHome).toHaveBeenCalledTimes(1);
});

test('the system knows how many steps lead back from a link, and a link that is pressed twice adds none', async () => {
  await start();
  const toTraining = () =>
    visit({ isGoal: ({ name }) => name === 'Training' }, () => resetToMainAndNavigate('Training', { trainingId: 1 }));
  const requests = [() => navigate('Settings'), toTraining, toTraining, () => push('MyTrainings'), goBack, goBack];
  const counts: unknown[] = [];
  for (const request of requests) {
    await act(request);
    counts.push(tellSystem.mock.lastCall?.[0]);
  }
  expect(counts).toEqual([2, 3, 3, 4, 3, 2]);
  expect(readRoutes()).toBe('Main/ProfileTabs/Settings');
});

test('a late answer changes the page that has asked, wherever the learner is by then', async () => {
  await start();
  const open = async (request: () => void): Promise<string> => {
    await act(request);
    return navigationRef.getCurrentRoute()?.key ?? '';
  };
  const settings = await open(() => navigate('Settings'));
  const first = await open(training(1));
  await act(() => push('MyTrainings'));
  await act(() => replaceRoute(first, 'Training', { trainingId: 2 }));
  expect(readRoutes()).toBe('Main/ProfileTabs/Settings Training{"trainingId":2} MyTrainings{}');

  await act(() => replaceRoute(first, 'MyTrainings'));
  await act(() => leaveRoute(first));
  expect(readRoutes()).toBe('Main/ProfileTabs/Settings Training{"trainingId":2} MyTrainings{}');

  const second = navigationRef.getRootState()?.routes[1]?.key ?? '';
  await act(() => leaveRoute(second));
  expect(readRoutes()).toBe('Main/ProfileTabs/Settings');

  await act(() => navigate('Home'));
  await act(() => leaveRoute(settings));
  expect(readRoutes()).toBe('Main/Home');
  await act(() => navigate('ProfileTabs'));
  expect(readRoutes()).toBe('Main/ProfileTabs/Profile');
});

test('a late answer can tell whether the learner is still where they were', async () => {
  await start();
  await act(training(1));
  const isStillThere = NavigationService.rememberPlace();
  const found = [isStillThere()];
  for (const request of [() => push('MyTrainings'), goBack, goBack, training(1)]) {
    await act(request);
    found.push(isStillThere());
  }
  expect(found).toEqual([true, false, true, false, false]);
});

test('a page that ends while a link has led away from it is not there on the way back', async () => {
  await start();
  for (const request of [training(1), () => push('MyTrainings')]) await act(request);
  const ended = navigationRef.getCurrentRoute()?.key ?? '';
  for (const request of [toForum, toProfile, () => leaveRoute(ended), goBack, goBack]) await act(request);
  expect(readRoutes()).toBe('Main/Home Training{"trainingId":1}');
});

test('a request that comes before the screens is lost', async () => {
  navigate('MyTrainings');
  resetToMainAndNavigate('MyTrainings');
  goBack();
  await start();
  expect(readRoutes()).toBe('Main/Home');
});
