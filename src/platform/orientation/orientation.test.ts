import { device } from '@/platform/device';
import { orientationControl } from '.';
import { ScreenOrientation } from './ScreenOrientation';

test.each([
  [500, 500, 'landscape'],
  [499, 500, 'portrait'],
])('a window of %d × %d is %s', (width, height, orientation) => {
  jest.spyOn(orientationControl, 'getWindowSize').mockReturnValue({ width, height });
  expect(ScreenOrientation.getScreenOrientation()).toBe(orientation);
});

test('only phones, and only for some routes, are locked', () => {
  const lock = jest.spyOn(orientationControl, 'lock');
  const isTablet = jest.spyOn(device, 'isTablet').mockReturnValue(true);
  ScreenOrientation.onScreenChanged('Login');
  isTablet.mockReturnValue(false);
  ScreenOrientation.onScreenChanged('Training');
  expect(lock).not.toHaveBeenCalled();
  ScreenOrientation.onScreenChanged('Login');
  expect(lock.mock.calls).toEqual([['portrait']]);
});
