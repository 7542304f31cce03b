import { act } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { startEmptyStore } from '@/store/testStore';
import { TRNotificationNumber } from './TRNotificationNumber';

test.each([
  [{ number: 0 }, []],
  [{ number: -1 }, []],
  [{ number: 9, maxNumber: 9 }, ['9', 12]],
  [{ number: 12, maxNumber: 9 }, ['9+', 10.4]],
  [{ number: 12, maxNumber: 9, isPlusIsFirst: true }, ['+9', 10.4]],
  [{ number: 12, maxNumber: 9, size: 24, fontType: 'xxsSemiBold' }, ['9+', 10]],
  [{ number: 250 }, ['250', 12]],
] as const)('%j shows %j', async (props, shown) => {
  const { store } = await startEmptyStore();
  const { root } = await act(async () =>
    create(
      <Provider store={store}>
        <TRNotificationNumber {...props} />
      </Provider>,
    ),
  );
  const texts = root.findAllByType(Text).flatMap((text) => {
    const { fontSize } = StyleSheet.flatten(text.props.style);
    return [text.props.children, fontSize];
  });
  expect(texts).toEqual(shown);
});
