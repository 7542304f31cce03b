import { act } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { startEmptyStore } from '@/store/testStore';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { TRHeader } from './TRHeader';

const NOTCH = 47;

test.each([
  ['portrait', 0, {}, { height: 64, paddingHorizontal: 0 }],
  ['portrait', NOTCH, {}, { height: 64 + NOTCH, paddingTop: NOTCH, paddingHorizontal: 0 }],
  ['portrait', NOTCH, { withStatusBarSpace: false }, { height: 64, paddingTop: 0 }],
  ['landscape', 0, {}, { height: 56, paddingHorizontal: 34 }],
] as const)('a phone in %s, its status bar %d high, %j', async (orientation, top, props, style) => {
  jest.spyOn(ScreenOrientation, 'getScreenOrientation').mockReturnValue(orientation);
  jest.spyOn(DeviceInsets, 'getHorizontalSpace').mockReturnValue(34);
  const { store } = await startEmptyStore();
  const { root } = await act(async () =>
    create(
      <Provider store={store}>
        <SafeAreaInsetsContext value={{ top, bottom: 0, left: 0, right: 0 }}>
          <TRHeader title="Home" {...props} />
        </SafeAreaInsetsContext>
      </Provider>,
    ),
  );
  expect(StyleSheet.flatten(root.findAllByType(View)[0]?.props.style)).toMatchObject(style);
});
