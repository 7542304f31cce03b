import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { Knob } from '@/components/fields/TRToggleSwitch/Knob';
import * as direction from '@/i18n/direction';
import { startEmptyStore } from '@/store/testStore';
import { TRSwitchMenu } from './TRSwitchMenu';

test.each([
  [false, 100],
  [true, -100],
])('right to left %s: the thumb moves by %d, and only when the position changes', async (isRTL, way) => {
  jest.spyOn(direction, 'isRTLMode').mockReturnValue(isRTL);
  const { store } = await startEmptyStore();
  const onPress = jest.fn();
  const draw = (position: number) => (
    <Provider store={store}>
      <TRSwitchMenu items={['First', 'Second']} menuWidth={202} position={position} onPress={onPress} />
    </Provider>
  );
  const tree = await act(async () => create(draw(0)));
  const getOffset = () => tree.root.findByType(Knob).props.offset;

  const [second] = tree.root.findAllByProps({ testID: 'switch-menu-1' });
  await act(async () => second?.props.onPress());
  expect(onPress).toHaveBeenCalledWith(1);
  expect(Math.abs(getOffset())).toBe(0);

  await act(async () => tree.update(draw(1)));
  expect(getOffset()).toBe(way);
  // Its label would change its colour after the test.
  await act(async () => tree.unmount());
});
