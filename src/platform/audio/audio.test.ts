import type { SoundStatus } from './types';

// The devices' side. The browser's is proved in a browser.
const { openSound } = jest.requireActual<typeof import('./index')>('./index.ts');

/** Plays nothing, and tells what a test makes it tell. */
const mockPlayer = {
  listeners: [] as ((status: object) => void)[],
  tell(status: object) {
    for (const hear of this.listeners) hear(status);
  },
  addListener(_name: string, listener: (status: object) => void) {
    this.listeners.push(listener);
    return { remove: jest.fn() };
  },
  pause: jest.fn(),
  seekTo: jest.fn(async () => undefined),
};
jest.mock('expo-audio', () => ({ createAudioPlayer: () => mockPlayer, setAudioModeAsync: async () => undefined }));

test('a sound is told of in milliseconds from its loading on, also while it waits for more', () => {
  const told: (SoundStatus | 'failed')[] = [];
  const listeners = { onStatus: (status: SoundStatus) => told.push(status), onError: () => told.push('failed') };
  openSound('a', listeners);

  const status = { currentTime: 1.5, duration: 30, playing: true, didJustFinish: false, error: null };
  mockPlayer.tell({ ...status, isLoaded: false, isBuffering: true });
  expect(told).toEqual([]);
  mockPlayer.tell({ ...status, isLoaded: true, isBuffering: false });
  mockPlayer.tell({ ...status, isLoaded: false, isBuffering: true });
  mockPlayer.tell({ ...status, error: 'No such file' });
  const playing = { position: 1500, duration: 30_000, isPlaying: true, didJustFinish: false };
  expect(told).toEqual([{ ...playing, isBuffering: false }, { ...playing, isBuffering: true }, 'failed']);
});
