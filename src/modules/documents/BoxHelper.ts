import { fetchWithTimeout } from '@/platform/http';
import { getErrorMessage } from '@/utils/errors';

const CONTENT_API = 'https://api.box.com';

/** What the document store makes of each file, so that devices can show it. */
const COPIES = '[pdf][jpg?dimensions=1024x1024][extracted_text]';

export interface BoxFileInfo {
  extension?: string;
  authenticated_download_url?: string;
  representations?: { entries?: unknown[] };
}

/** Nothing when the store does not answer. */
async function getFileInfo(token: string, boxId: number | string): Promise<BoxFileInfo | undefined> {
  const path = `/2.0/files/${encodeURIComponent(boxId)}?fields=representations,authenticated_download_url,extension`;
  try {
    const headers = { Authorization: `Bearer ${token}`, 'x-rep-hints': COPIES };
    const response = await fetchWithTimeout(CONTENT_API + path, { headers });
    return await response.json();
  } catch (error) {
    console.warn('Error in getFileInfo', getErrorMessage(error));
    return undefined;
  }
}

export const BoxHelper = { getFileInfo };
