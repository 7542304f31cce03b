import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { startEmptyStore } from '@/store/testStore';
import { defaultColors } from '@/theme/colors';
import { TabBarLabel } from './TabBarLabel';

test.each([
  [{ focused: true }, defaultColors.primary.toUpperCase()],
  [{ focused: true, labelColor: '' }, defaultColors.primary.toUpperCase()],
  [{ focused: true, labelColor: 'red' }, 'red'],
  [{ labelColor: 'red' }, defaultColors.grey.medium],
])('the title of a tab with %j is %s', async (props, color) => {
  const { store } = await startEmptyStore();
  const { root } = await act(async () =>
    create(
      <Provider store={store}>
        <TabBarLabel route={{ key: 'first', title: 'First' }} {...props} />
      </Provider>,
    ),
  );
  expect(root.findByType(TRStyledText).props.color).toBe(color);
});
