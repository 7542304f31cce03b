/** @jest-environment jsdom */
import { NavigationRouteContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react';
import { useOwnTabIndex } from './useTabIndex';

const openPage = (key: string) =>
  renderHook(() => useOwnTabIndex(0), {
    wrapper: ({ children }) => (
      <NavigationRouteContext value={{ key, name: 'Page' }}>{children}</NavigationRouteContext>
    ),
  });

test('a page that comes back after a visit shows the tab that was chosen there, another one its first', () => {
  const { result, unmount } = openPage('first');
  act(() => result.current[1](2));
  unmount();
  expect(openPage('second').result.current[0]).toBe(0);
  expect(openPage('first').result.current[0]).toBe(2);
});
