const PLAIN = { top: 20, bottom: 0, left: 0, right: 0 };
const NOTCH_ABOVE = { top: 47, bottom: 34, left: 0, right: 0 };
const NOTCH_ASIDE = { top: 0, bottom: 21, left: 47, right: 47 };
const SWIPE_LINE = { top: 24, bottom: 24, left: 0, right: 0 };
const BUTTONS_BELOW = { top: 24, bottom: 48, left: 0, right: 0 };
const BUTTONS_ASIDE = { top: 24, bottom: 0, left: 0, right: 48 };

/** The modules as a device of this kind first uses them. */
function startOn(width: number, height: number, insets = PLAIN) {
  jest.resetModules();
  jest.doMock('react-native-safe-area-context', () => ({ initialWindowMetrics: { insets } }));
  const { Dimensions }: typeof import('react-native') = require('react-native');
  const resize = (size: { width: number; height: number }) =>
    Dimensions.set({ window: { ...size, scale: 1, fontScale: 1 } });
  resize({ width, height });
  const { Metrics }: typeof import('./Metrics') = require('./Metrics');
  const { DeviceInsets }: typeof import('./DeviceInsets') = require('./DeviceInsets');
  return { Metrics, DeviceInsets, resize };
}

test('constants stay what they were at the first use, functions follow the window', () => {
  const { Metrics, resize } = startOn(400, 800);
  expect(Metrics.getMediaMaxWidth('portrait')).toBe(360);
  resize({ width: 1000, height: 700 });
  expect(Metrics.PAGE_PADDING).toBe(20);
  expect(Metrics.LOGIN_INPUT_WIDTH).toEqual({ width: 336, maxWidth: 400 });
  expect(Metrics.getNavBarHeight()).toBe(56);
  expect(Metrics.getNavBarHeight('landscape')).toBe(48);
  expect(Metrics.getMediaMaxWidth('portrait')).toBe(960);
});

test('a tablet has a wider grid', () => {
  const { Metrics } = startOn(800, 1200);
  expect(Metrics.GRIDx10).toBe(75);
  expect(Metrics.LOGIN_INPUT_WIDTH).toEqual({ width: 736, maxWidth: 480 });
  expect(Metrics.getNavBarHeight('landscape')).toBe(64);
  expect(Metrics.getReadableWidthStyle('portrait')).toEqual({ width: 755, maxWidth: 480 });
});

test('media leave room for padding, notch, floating button and avatar', () => {
  const { Metrics } = startOn(800, 400, NOTCH_ASIDE);
  expect(Metrics.getMediaMaxWidth('portrait', true)).toBe(740);
  expect(Metrics.getMediaMaxWidth('landscape')).toBe(692);
  expect(Metrics.getMediaMaxWidth('landscape', true)).toBe(606);
  expect(Metrics.getMediaMaxWidth('landscape', true, false)).toBe(672);
  expect(Metrics.getMediaMaxWidthForComment('portrait', false)).toBe(695);
  expect(Metrics.getMediaMaxWidthForComment('portrait', false, true, 20)).toBe(670);
  expect(Metrics.getReadableWidthStyle('landscape')).toEqual({ width: 638, maxWidth: 400 });
});

test.each([
  ['a plain phone', 400, PLAIN, 16, 0],
  ['a notch above', 400, NOTCH_ABOVE, 34, 34],
  ['a notch aside', 400, NOTCH_ASIDE, 34, 34],
  ['a line to swipe from', 400, SWIPE_LINE, 24, 0],
  // They are elsewhere as soon as the phone is turned.
  ['buttons below', 400, BUTTONS_BELOW, 48, 48],
  ['buttons aside', 400, BUTTONS_ASIDE, 48, 48],
  ['buttons on a tablet', 800, BUTTONS_BELOW, 48, 0],
])('space to keep clear with %s', (_device, width, insets, below, aside) => {
  const { DeviceInsets } = startOn(width, 800, insets);
  expect(DeviceInsets.getBottomSpace(16)).toBe(below);
  expect(DeviceInsets.getHorizontalSpace()).toBe(aside);
});
