import { getErrorMessage } from '@/utils/errors';
import { fetchWithTimeout } from '.';

export const FileSizeUnit = { KB: 'kb', MB: 'mb', GB: 'gb' } as const;

type Unit = (typeof FileSizeUnit)[keyof typeof FileSizeUnit];

const BYTES: Record<Unit, number> = { kb: 1024, mb: 1024 ** 2, gb: 1024 ** 3 };

/** Size of a remote file with two decimals, or null when the server does not tell it. */
export async function getFileSize(url?: string | null, unit: Unit = FileSizeUnit.MB): Promise<number | null> {
  if (!url) return null;
  try {
    const { ok, headers } = await fetchWithTimeout(url, { method: 'HEAD' });
    const length = headers.get('Content-Length');
    if (!ok || !length) return null;
    return Number((Number.parseInt(length, 10) / BYTES[unit]).toFixed(2));
  } catch (error) {
    console.error('Error getting file size', getErrorMessage(error));
    return null;
  }
}
