import { configure, render } from '@testing-library/react';
import type { ReactElement, ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import type { AppStore } from './state';
import { startEmptyStore } from './testStore';

// The true list draws no row where nothing has a size. It gives way to this one in all that is imported after this file.
jest.mock('@/components/lists/TRFlatList/TRFlatList', () =>
  jest.requireActual('@/components/lists/TRFlatList/testList'),
);

// The machine may be busy with more than this test.
configure({ asyncUtilTimeout: 10_000 });

const NO_INSETS = { top: 0, bottom: 0, left: 0, right: 0 };

// Whoever has left a dialog gets to the heading of the page, which a test may not have. A press ends the wait for it.
afterAll(() => void document.dispatchEvent(new Event('pointerdown')));

/**
 * For tests in the environment "jsdom": draws an element as the app's pages are drawn. A store that the test has
 * started itself may have workflows.
 */
export async function renderInApp(element: ReactElement, started?: AppStore) {
  const store = started ?? (await startEmptyStore()).store;
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <SafeAreaInsetsContext value={NO_INSETS}>{children}</SafeAreaInsetsContext>
    </Provider>
  );
  return { store, ...render(element, { wrapper }) };
}
