import { t } from '@/i18n/i18n';
import { refusePage } from '@/platform/files/refusePage';
import { isStream } from './openFilm';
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

/**
 * For one that is loaded. Of some films browsers play the sound alone. A stream may be a recorded talk, and Safari knows its
 * size only once it plays.
 */
export const lacksPicture = ({ videoWidth }: HTMLVideoElement, source: VideoSource): boolean =>
  videoWidth === 0 && !isStream(source) && !SOUND.test(source.uri);

export const explainForeignKind = ({ uri }: VideoSource): string =>
  t('file_type_not_supported', { extension: ENDING.exec(uri)?.[1] ?? 'video' });
