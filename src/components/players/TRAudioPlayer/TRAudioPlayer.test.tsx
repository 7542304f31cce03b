/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { storeConnectionState } from '@/modules/connection/actions';
import { openSound } from '@/platform/audio';
import type { SoundListeners } from '@/platform/audio/types';
import { renderInApp } from '@/store/renderInApp';
import { loadOutlines } from '@/theme/icons/names';
import { TRAudioPlayer } from './TRAudioPlayer';

jest.mock('@/platform/audio', () => ({ openSound: jest.fn() }));

beforeAll(loadOutlines);

const STATUS = { duration: 30_000, isPlaying: false, isBuffering: false, didJustFinish: false };

test('a sound that broke off in a tunnel goes on behind it from where it was', async () => {
  const sound = { play: jest.fn(), pause: jest.fn(), seek: jest.fn(), setVolume: jest.fn(), close: jest.fn() };
  const open = jest.mocked(openSound).mockReturnValue(sound);
  const tell = (report: (listeners: SoundListeners) => void) =>
    act(() => open.mock.lastCall && report(open.mock.lastCall[1]));
  const { store, getByTestId } = await renderInApp(<TRAudioPlayer src="https://acme.example/talk.mp3" />);
  tell(({ onStatus }) => onStatus({ ...STATUS, position: 12_000, isPlaying: true }));
  act(() => void store.dispatch(storeConnectionState(false)));
  tell(({ onError }) => onError());
  getByTestId('audio-player-failed');

  act(() => void store.dispatch(storeConnectionState(true)));
  expect(open).toHaveBeenCalledTimes(2);
  tell(({ onStatus }) => onStatus({ ...STATUS, position: 0 }));
  expect([sound.seek.mock.calls, sound.play.mock.calls]).toEqual([[[12_000]], [[]]]);
});
