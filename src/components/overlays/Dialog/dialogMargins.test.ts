const PHONE = { width: 390, height: 844 };
const TABLET = { width: 820, height: 1180 };

test.each([
  ['an online phone', PHONE, 20, 'online upright', [16, 16, 10]],
  ['an offline phone', PHONE, 47, 'upright', [16, 16, 16]],
  ['a phone with a notch', PHONE, 47, 'online upright', [16, 16, 44]],
  ['a turned phone with a notch', PHONE, 47, 'turned', [16, 44, 16]],
  ['a tablet', TABLET, 20, 'upright', [80, 80, 80]],
  ['a turned tablet', TABLET, 20, 'online turned', [80, 184, 80]],
  ['a low window of a tablet', TABLET, 0, 'turned low', [16, 15, 16]],
])('above, beside and below a dialog on %s', (_, window, top, state, margins) => {
  jest.resetModules();
  const insets = { top, bottom: 0, left: 0, right: 0 };
  jest.doMock('react-native-safe-area-context', () => ({ initialWindowMetrics: { insets } }));
  const { Dimensions }: typeof import('react-native') = require('react-native');
  Dimensions.set({ window: { ...window, scale: 1, fontScale: 1 } });
  const { getDialogMargins }: typeof import('./dialogMargins') = require('./dialogMargins');

  const { marginTop, marginHorizontal, marginBottom } = getDialogMargins(
    state.includes('online'),
    state.includes('turned'),
    state.includes('low'),
  );
  expect([marginTop, marginHorizontal, marginBottom]).toEqual(margins);
});
