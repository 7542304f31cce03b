import { t } from '@/i18n/i18n';
import { isSafari } from '@/platform/device/isSafari';
import { refusePage } from '@/platform/files/refusePage';
import { createTimeout } from '@/utils/createTimeout';
import { isStream, waitFor } from './openFilm';
import type { VideoSource } from './types';

/** Recorded talks may have no picture. */
const SOUND = /\.(?:aac|flac|m4a|mp3|ogg|wav)(?:[?#]|$)/i;

const ENDING = /\.([a-z\d]+)(?:[?#]|$)/i;

/** Browsers do not tell a film that they cannot open from one that is not there. */
export async function isForeignKind(source: VideoSource): Promise<boolean> {
  // A stream lists other files, and those may be missing.
  if (isStream(source)) return false;
  const { uri } = source;
  try {
    const { ok, headers, body } = await globalThis.fetch(uri, { headers: { Range: 'bytes=0-0' } });
    void body?.cancel();
    refusePage(uri, headers);
    return ok;
  } catch {
    return false;
  }
}

/** Milliseconds. Safari may learn a film's size only after it has loaded the film. */
const SIZE_PATIENCE = 3000;

/**
 * For one that is loaded. Of some films browsers play the sound alone. A stream may be a recorded talk, and Safari knows its
 * size only once it plays. The signal ends the wait.
 */
export async function lacksPicture(video: HTMLVideoElement, source: VideoSource, signal: AbortSignal) {
  if (video.videoWidth > 0 || isStream(source) || SOUND.test(source.uri)) return false;
  // Meanwhile the sound can be played, and a short one counts as a film that was seen.
  if (isSafari()) await Promise.race([waitFor(video, ['resize'], signal), createTimeout(SIZE_PATIENCE)]);
  return video.videoWidth === 0;
}

export const explainForeignKind = ({ uri }: VideoSource): string =>
  t('file_type_not_supported', { extension: ENDING.exec(uri)?.[1] ?? 'video' });
