import { act, createRef } from 'react';
import { create } from 'react-test-renderer';
import type { PlaybackStatus, VideoHandle } from './types';

// The devices' side. The browser's is proved in a browser.
const { VideoView } = jest.requireActual<typeof import('./VideoView')>('./VideoView.tsx');

/** Plays nothing, and tells what a test makes it tell. */
const mockPlayer = {
  currentTime: 0,
  duration: 20,
  listeners: new Set<{ name: string; call: (event: object) => void }>(),
  addListener(name: string, call: (event: object) => void) {
    const listener = { name, call };
    this.listeners.add(listener);
    return { remove: () => this.listeners.delete(listener) };
  },
  tell(name: string, event: object = {}) {
    for (const listener of [...this.listeners]) if (listener.name === name) listener.call(event);
  },
  pause: jest.fn(),
  replaceAsync: jest.fn(async () => undefined),
};
jest.mock('expo-video', () => ({ useVideoPlayer: () => mockPlayer, VideoView: () => null }));

async function draw() {
  const film = createRef<VideoHandle>();
  const told: (PlaybackStatus | string | undefined)[] = [];
  const tell = (value?: PlaybackStatus | string) => void told.push(value);
  await act(async () => create(<VideoView ref={film} onStatus={tell} onError={tell} />));
  return { film, told };
}

test('a film is told of from where it begins, not from where the player still is', async () => {
  const { film, told } = await draw();
  const loading = film.current?.load({ uri: 'a', extension: 'm3u8' }, { position: 5000 });
  mockPlayer.tell('timeUpdate');
  mockPlayer.tell('statusChange', { status: 'readyToPlay' });
  expect(await loading).toMatchObject({ position: 5000, duration: 20_000 });
  expect(mockPlayer.replaceAsync).toHaveBeenCalledWith({ uri: 'a', contentType: 'hls' });
  expect(mockPlayer.currentTime).toBe(5);

  mockPlayer.currentTime = 0.1;
  mockPlayer.tell('timeUpdate');
  expect(told).toEqual([]);
  for (const time of [5.1, 2]) {
    mockPlayer.currentTime = time;
    mockPlayer.tell('timeUpdate');
  }
  mockPlayer.tell('playToEnd');
  expect(told).toMatchObject([{ position: 5100 }, { position: 2000, didJustFinish: false }, { didJustFinish: true }]);
});

test('a film that cannot be loaded says why', async () => {
  const { film, told } = await draw();
  const loading = film.current?.load({ uri: 'a' });
  mockPlayer.tell('statusChange', { status: 'error', error: { message: 'No such film' } });
  expect(await loading).toBeNull();

  mockPlayer.replaceAsync.mockRejectedValueOnce(new Error('No address'));
  expect(await film.current?.load({ uri: '' })).toBeNull();
  expect(told).toEqual(['No such film', 'No address']);
});
