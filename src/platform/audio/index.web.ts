import { doNothing } from '@/utils/doNothing';
import type * as Contract from './types';

const CHANGES = ['ended', 'loadedmetadata', 'pause', 'playing', 'seeked', 'timeupdate', 'waiting'];

const toMilliseconds = (seconds: number): number => Math.round(seconds * 1000);

export const openSound: Contract.OpenSound = (uri, { onStatus, onError }) => {
  const sound = new Audio(uri);
  const closing = new AbortController();
  const { signal } = closing;

  const report = ({ type }: Event) =>
    onStatus({
      position: toMilliseconds(sound.currentTime),
      duration: Number.isFinite(sound.duration) ? toMilliseconds(sound.duration) : undefined,
      isPlaying: !sound.paused,
      isBuffering: !sound.paused && sound.readyState < HTMLMediaElement.HAVE_FUTURE_DATA,
      didJustFinish: type === 'ended',
    });
  for (const name of CHANGES) sound.addEventListener(name, report, { signal });
  sound.addEventListener('error', onError, { signal });

  return {
    // Playing fails when somebody pauses in time. What is broken says so itself.
    play: () => void sound.play().catch(doNothing),
    pause: () => sound.pause(),
    seek: (position) => {
      sound.currentTime = position / 1000;
    },
    setVolume: (volume) => {
      // Some phones leave the volume to their keys, and can only be silenced.
      Object.assign(sound, { volume, muted: volume === 0 });
    },
    close: () => {
      closing.abort();
      sound.pause();
      // Otherwise the browser goes on fetching it.
      sound.removeAttribute('src');
      sound.load();
    },
  };
};
