import { stripQueryString } from '@/utils/addresses';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';
import { openFilm, waitFor } from './openFilm';
import type * as Contract from './types';

const PICTURE_TIME = 0.5;
const LARGEST_WIDTH = 1280;
/** Milliseconds in which a film should be at its picture. Some phones load none before a press. */
const PATIENCE = 30_000;
/** Milliseconds in which that should be drawn. Some browsers do not tell so, or not of a film that stands still. */
const DRAWING_PATIENCE = 1000;

/** Browsers have no such setting: there it is so from the start. */
export const prepareSound: Contract.PrepareSound = async () => undefined;

function draw(video: HTMLVideoElement): string {
  const { videoWidth, videoHeight } = video;
  const scale = Math.min(1, LARGEST_WIDTH / videoWidth);
  const canvas = document.createElement('canvas');
  canvas.width = videoWidth * scale;
  canvas.height = videoHeight * scale;
  canvas.getContext('2d')?.drawImage(video, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg');
}

/** A busy browser arrives at a place before it has drawn that. */
const waitForPicture = (video: HTMLVideoElement): Promise<void> =>
  new Promise((resolve) => video.requestVideoFrameCallback?.(() => resolve()));

export const generateThumbnail: Contract.GenerateThumbnail = async (uri) => {
  if (!uri) return null;

  const closing = new AbortController();
  setTimeout(() => closing.abort(), PATIENCE);
  const video = document.createElement('video');
  // A picture of a film that the server does not open to other pages could be drawn, but not be read.
  Object.assign(video, { crossOrigin: 'anonymous', muted: true, playsInline: true, preload: 'auto' });
  try {
    const isOpen = await openFilm(video, uri, closing.signal);
    const picture = waitForPicture(video);
    video.currentTime = PICTURE_TIME;
    const isThere = isOpen && (await waitFor(video, ['seeked', 'error'], closing.signal)) === 'seeked';
    if (!isThere) throw new Error(video.error?.message ?? 'The film cannot be loaded');

    await Promise.race([picture, createTimeout(DRAWING_PATIENCE)]);
    // Safari knows the size of a stream only once it plays.
    if (video.videoWidth === 0) throw new Error('The film has no picture yet');
    return draw(video);
  } catch (error) {
    console.warn('Error in generateThumbnail', stripQueryString(uri), getErrorMessage(error));
  } finally {
    closing.abort();
  }
};
