import { act } from 'react';
import { create } from 'react-test-renderer';
import { permissions } from '@/platform/permissions';
import { TRCamera } from './TRCamera';

jest.mock('@/platform/camera/CameraView', () => ({ CameraView: () => 'camera' }));

test('the camera waits 400 ms once, from when it is both wanted and allowed', async () => {
  jest.useFakeTimers();
  let tell = (_isGranted: boolean) => {};
  jest.spyOn(permissions, 'watchCamera').mockImplementation((listener) => {
    tell = listener;
    return () => undefined;
  });
  const screen = await act(async () => create(<TRCamera isActive />));
  const pass = (milliseconds: number) => act(async () => jest.advanceTimersByTime(milliseconds));
  const change = (isActive: boolean) => act(async () => screen.update(<TRCamera isActive={isActive} />));

  await pass(5000);
  expect(screen.toJSON()).toBeNull();
  await act(async () => tell(true));
  await pass(399);
  expect(screen.toJSON()).toBeNull();
  await pass(1);
  expect(screen.toJSON()).toBe('camera');

  await change(false);
  expect(screen.toJSON()).toBeNull();
  await change(true);
  expect(screen.toJSON()).toBe('camera');
  await act(async () => tell(false));
  expect(screen.toJSON()).toBeNull();
});
