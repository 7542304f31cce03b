import {
  BaseNavigationContainer,
  createNavigatorFactory,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import type { ReactNode } from 'react';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { NavigationService } from './NavigationService';

const { navigationRef } = NavigationService;

// Navigators without any look.

function PlainStack(props: { children: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, props);
  return <NavigationContent>{state.routes.map(({ key }) => descriptors[key]?.render())}</NavigationContent>;
}

function PlainTabs(props: { children: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(TabRouter, props);
  return <NavigationContent>{state.routes.map(({ key }) => descriptors[key]?.render())}</NavigationContent>;
}

const Stack = createNavigatorFactory(PlainStack)();
const Tabs = createNavigatorFactory(PlainTabs)();
const Nothing = () => null;

const TabScreens = () => (
  <Tabs.Navigator>
    <Tabs.Screen name="Home" component={Nothing} />
    <Tabs.Screen name="Forum" component={Nothing} />
  </Tabs.Navigator>
);

const Screens = () => (
  <BaseNavigationContainer ref={navigationRef} navigationInChildEnabled>
    <Stack.Navigator>
      <Stack.Screen name="Main" component={TabScreens} />
      <Stack.Screen name="Training" component={Nothing} />
      <Stack.Screen name="MyTrainings" component={Nothing} />
    </Stack.Navigator>
  </BaseNavigationContainer>
);

/** The root stack's routes with their parameters, and the focused tab. */
function readRoutes(): string {
  return (navigationRef.getRootState()?.routes ?? [])
    .map(({ name, params, state }) => {
      const tab = state?.routes[state.index ?? 0]?.name;
      return [name, tab && `/${tab}`, params && JSON.stringify(params)].filter(Boolean).join('');
    })
    .join(' ');
}

let screens: ReactTestRenderer | undefined;

const start = () =>
  act(() => {
    screens = create(<Screens />);
  });

afterEach(() => act(() => screens?.unmount()));

const { goBack, navigate, navigateDeprecated, popTo, popToMainAndNavigate, push, replace, resetToMainAndNavigate } =
  NavigationService;
const training = (trainingId: number) => () => push('Training', { trainingId });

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
];

test.each(REQUESTS)('%s', async (_name, requests, routes) => {
  await start();
  for (const request of requests) await act(request);
  expect(readRoutes()).toBe(routes);
});

test('a request that comes before the screens is lost', async () => {
  navigate('MyTrainings');
  resetToMainAndNavigate('MyTrainings');
  goBack();
  await start();
  expect(readRoutes()).toBe('Main/Home');
});

test.each([
  [null, 'none'],
  [undefined, 'none'],
  [false, false],
  [0, 0],
  ['', ''],
])('a parameter of %p is read as %p', (value, expected) => {
  const route = { params: { value } };
  expect(NavigationService.getParam({ route }, 'value', 'none')).toBe(expected);
  expect(NavigationService.getParamFromRoute(route, 'value', 'none')).toBe(expected);
});

test('getters do without a screen', () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  expect(NavigationService.getParam<{ id: number }, 'id', number>(undefined, 'id', 7)).toBe(7);
  expect(NavigationService.getAllParams(null)).toEqual({});
  expect(warn).toHaveBeenCalledTimes(2);
  expect(NavigationService.getRouteName(undefined)).toBe('');
  expect(NavigationService.getRoute({})).toEqual({});
});

test.each([
  ['Reviews', 'Reviews'],
  ['Training', 'Mine'],
])('the header of %s reads %s', (name, title) => {
  expect(NavigationService.getScreenTitle({ name, params: { title: 'Mine' } })).toBe(title);
  expect(NavigationService.getScreenTitle({ name: 'Training' })).toBe('');
});
