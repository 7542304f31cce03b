import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { storeFlag } from '@/modules/flags/actions';
import { startEmptyStore } from '@/store/testStore';
import { TRLoader } from './TRLoader';

test.each([
  { alwaysVisible: false, isShown: false },
  { alwaysVisible: true, isShown: true },
])('while a link is being opened: %j', async ({ alwaysVisible, isShown }) => {
  const { store } = await startEmptyStore();
  const tree = await act(async () =>
    create(
      <Provider store={store}>
        <TRLoader alwaysVisible={alwaysVisible} />
      </Provider>,
    ),
  );
  const isDrawn = () => tree.toJSON() !== null;
  await act(async () => void store.dispatch(storeFlag('DEEP_LINK_LOADING', true)));
  expect(isDrawn()).toBe(isShown);
  await act(async () => void store.dispatch(storeFlag('DEEP_LINK_LOADING', false)));
  expect(isDrawn()).toBe(true);
});
