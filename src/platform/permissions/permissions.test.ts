import { permissions } from '.';

const state = { camera: 'prompt', microphone: 'prompt' };
const stop = jest.fn();
const getUserMedia = jest.fn(async () => ({ getTracks: () => [{ stop }] }));
const query = jest.fn(async ({ name }: { name: 'camera' | 'microphone' }) =>
  Object.assign(new EventTarget(), { state: state[name] }),
);

Object.assign(navigator, { mediaDevices: { getUserMedia }, permissions: { query } });

const refuse = (name: string) => getUserMedia.mockRejectedValueOnce(Object.assign(new Error(), { name }));

test('a question opens the device for a moment, and a closed one can be asked again', async () => {
  expect(await permissions.check('camera')).toBe('denied');
  expect(getUserMedia).not.toHaveBeenCalled();
  expect(await permissions.request('camera')).toBe('granted');
  expect(getUserMedia).toHaveBeenCalledWith({ video: true });
  expect(stop).toHaveBeenCalledTimes(1);

  refuse('NotAllowedError');
  expect(await permissions.request('microphone')).toBe('denied');
  state.microphone = 'denied';
  refuse('NotAllowedError');
  expect(await permissions.request('microphone')).toBe('blocked');
  refuse('NotFoundError');
  expect(await permissions.request('microphone')).toBe('unavailable');
});

test('what a browser does not tell is remembered, and told to whoever watches', async () => {
  query.mockRejectedValue(new TypeError('unknown name'));
  const listener = jest.fn();
  refuse('NotAllowedError');
  expect(await permissions.request('camera')).toBe('blocked');
  expect(await permissions.check('camera')).toBe('blocked');

  const end = permissions.watchCamera(listener);
  await new Promise(setImmediate);
  expect(listener.mock.calls).toEqual([[false]]);
  await permissions.request('camera');
  await new Promise(setImmediate);
  expect(listener.mock.calls).toEqual([[false], [true]]);
  end();
});

test.each([
  ['readStorage', 'granted'],
  ['readCalendar', 'unavailable'],
] as const)('in a browser "%s" is %s', async (permission, status) => {
  expect(await permissions.check(permission)).toBe(status);
});
