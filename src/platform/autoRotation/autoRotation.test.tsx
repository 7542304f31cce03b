import { create } from 'react-test-renderer';
import { autoRotation } from '.';
import { useAutoRotationCheck } from './useAutoRotationCheck';

const drawn: (boolean | undefined)[] = [];

function Screen() {
  drawn.push(useAutoRotationCheck());
  return null;
}

test('the answer comes after each interval, and a failed question keeps the last one', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  const error = jest.spyOn(console, 'error').mockReturnValue();
  const ask = jest.spyOn(autoRotation, 'isEnabled').mockResolvedValue(false);
  const pass = async (milliseconds: number) => {
    jest.advanceTimersByTime(milliseconds);
    for (let turn = 0; turn < 5; turn++) await new Promise(setImmediate);
  };

  const tree = create(<Screen />);
  await pass(0);
  await pass(1999);
  expect(drawn).toEqual([undefined]);
  await pass(1);
  expect(drawn).toEqual([undefined, false]);

  const failure = new Error('no service');
  ask.mockRejectedValueOnce(failure);
  await pass(2000);
  expect(error).toHaveBeenLastCalledWith('Error checking auto-rotation', failure);
  ask.mockResolvedValue(true);
  await pass(2000);
  expect(drawn).toEqual([undefined, false, true]);

  tree.unmount();
  await pass(0);
  ask.mockClear();
  await pass(4000);
  expect(ask).not.toHaveBeenCalled();
});
