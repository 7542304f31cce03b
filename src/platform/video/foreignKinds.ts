import { t } from '@/i18n/i18n';
import { refusePage } from '@/platform/files/refusePage';

/** It lists other files, and those may be missing. */
const STREAM = /^blob:|\.m3u8(?:[?#]|$)/;

/** Recorded talks may have no picture. */
const SOUND = /\.(?:aac|flac|m4a|mp3|ogg|wav)(?:[?#]|$)/i;

const ENDING = /\.([a-z\d]+)(?:[?#]|$)/i;

/** Browsers do not tell a film that they cannot open from one that is not there. */
export async function isForeignKind(uri: string): Promise<boolean> {
  if (STREAM.test(uri)) return false;
  try {
    const { ok, headers, body } = await globalThis.fetch(uri, { headers: { Range: 'bytes=0-0' } });
    void body?.cancel();
    refusePage(uri, headers);
    return ok;
  } catch {
    return false;
  }
}

/** For one that is loaded. Of some films browsers play the sound alone. */
export const lacksPicture = ({ videoWidth, currentSrc }: HTMLVideoElement): boolean =>
  videoWidth === 0 && !SOUND.test(currentSrc);

export const explainForeignKind = (uri: string): string =>
  t('file_type_not_supported', { extension: ENDING.exec(uri)?.[1] ?? 'video' });
