/** @jest-environment jsdom */
import { NavigationContainer } from '@react-navigation/native';
import { act } from '@testing-library/react';
import { renderInApp } from '@/store/renderInApp';
import { NavigationService } from './NavigationService';
import { RouteStack } from './RouteStack';
import { route, routeById } from './route';

const { navigate, navigationRef } = NavigationService;

const Nothing = () => null;

const nothing = () => {};
globalThis.ResizeObserver = class {
  observe = nothing;
  unobserve = nothing;
  disconnect = nothing;
};

const routes = [
  route('Main', Nothing),
  route('TrainingPathDetail', Nothing),
  routeById(({ trainingId }) => trainingId, route('Training', Nothing)),
];

test('a route by id has a page for each, any other one page', async () => {
  await renderInApp(
    <NavigationContainer ref={navigationRef}>
      <RouteStack routes={routes} />
    </NavigationContainer>,
  );
  for (const id of [1, 2]) act(() => navigate('TrainingPathDetail', { id }));
  for (const trainingId of [1, 2, '2']) act(() => navigate('Training', { trainingId }));
  expect(navigationRef.getRootState()?.routes.map(({ name, params }) => [name, params])).toEqual([
    ['Main', undefined],
    ['TrainingPathDetail', { id: 2 }],
    ['Training', { trainingId: 1 }],
    ['Training', { trainingId: '2' }],
  ]);
});
