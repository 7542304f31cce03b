import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { startEmptyStore } from '@/store/testStore';
import { TRActionToolBar } from './TRActionToolBar';

test.each([
  [{ backText: 'Cancel' }, ['Cancel', 'Next']],
  [{ backText: 'Cancel', onBackPress: null }, ['Next']],
  [{ backText: '', onBackPress: jest.fn() }, ['Next']],
])('%j shows %j', async (props, labels) => {
  const { store } = await startEmptyStore();
  const tree = await act(async () =>
    create(
      <Provider store={store}>
        <TRActionToolBar buttonText="Next" {...props} />
      </Provider>,
    ),
  );
  expect(tree.root.findAllByType('button').map((button) => button.props['aria-label'])).toEqual(labels);
});
