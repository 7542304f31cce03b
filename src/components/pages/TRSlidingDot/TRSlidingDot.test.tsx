import { act } from 'react';
import { Animated, Dimensions, StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { startEmptyStore } from '@/store/testStore';
import { TRSlidingDot } from './TRSlidingDot';

test.each([
  [-100, {}, 0],
  [200, {}, 8],
  [1200, {}, 48],
  [400, { dotSize: 10, marginHorizontal: 6 }, 22],
  [-400, { dotSize: 10, marginHorizontal: 6 }, 2],
])('scrolled by %d, with %j, the indicator has moved by %d', async (scrolled, sizes, way) => {
  Dimensions.set({ window: { width: 400, height: 800, scale: 1, fontScale: 1 } });
  const { store } = await startEmptyStore();
  const { root } = await act(async () =>
    create(
      <Provider store={store}>
        <TRSlidingDot data={[1, 2, 3, 4]} scrollX={new Animated.Value(scrolled)} {...sizes} />
      </Provider>,
    ),
  );
  const [indicator] = root.findAll(
    ({ type, props }) => type === 'div' && props['data-testid'] === 'sliding_dot_indicator',
  );
  expect(StyleSheet.flatten(indicator?.props.style)).toMatchObject({ transform: `translateX(${way}px)` });
});
