import { isSafari } from '@/platform/device/isSafari';
import { getErrorMessage } from '@/utils/errors';
import type { VideoSource } from './types';

const STREAM_TYPE = 'application/vnd.apple.mpegurl';
const STREAM_ENDING = /\.m3u8(?:[?#]|$)/;

export const isStream = ({ uri, extension }: VideoSource): boolean => extension === 'm3u8' || STREAM_ENDING.test(uri);

/** Chrome says that it plays streams, too, but breaks some of them off. */
const playsStreams = (video: HTMLVideoElement): boolean =>
  video.canPlayType(STREAM_TYPE) !== '' && (isSafari() || !('MediaSource' in window));

/** The first of these events, or the signal's end. */
export const waitFor = (video: HTMLVideoElement, names: string[], signal: AbortSignal): Promise<string> =>
  new Promise((resolve) => {
    const end = ({ type }: Event) => resolve(type);
    for (const name of names) video.addEventListener(name, end, { once: true, signal });
    signal.addEventListener('abort', end, { once: true });
  });

/** For browsers that do not play all streams by themselves. */
async function playStream(video: HTMLVideoElement, uri: string, signal: AbortSignal): Promise<void> {
  const fail = () => video.dispatchEvent(new Event('error'));
  try {
    const { default: Hls } = await import('hls.js');
    if (signal.aborted) return;

    const stream = new Hls();
    signal.addEventListener('abort', () => stream.destroy(), { once: true });
    stream.on(Hls.Events.ERROR, (_, { fatal }) => fatal && fail());
    stream.loadSource(uri);
    stream.attachMedia(video);
  } catch (error) {
    console.warn('The player of streams is not there:', getErrorMessage(error));
    fail();
  }
}

/** Resolves to whether the film can be played, once its length is known. The signal closes it. */
export async function openFilm(
  video: HTMLVideoElement,
  uri: string,
  signal: AbortSignal,
  extension?: VideoSource['extension'],
): Promise<boolean> {
  const opened = waitFor(video, ['loadedmetadata', 'error'], signal);
  const close = () => {
    // Otherwise the browser goes on fetching it.
    video.removeAttribute('src');
    video.load();
  };
  signal.addEventListener('abort', close, { once: true });

  if (isStream({ uri, extension }) && !playsStreams(video)) void playStream(video, uri, signal);
  else video.src = uri;
  // The address alone would do. But Safari lets a film be heard later only if this was called during the press.
  video.load();
  return (await opened) === 'loadedmetadata';
}
