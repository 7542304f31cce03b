import { fetchWithTimeout } from '.';
import { guessDocument } from './guessDocument';

/** Web views show no PDF, and nothing that does not tell what it is. */
const DOCUMENT_TYPES = ['application/pdf', 'application/octet-stream'];

/** Statuses of an address whose token has run out. */
const REFUSALS = [401, 403];

/** Whether a file lies at the address, and no page. Nothing when the address does not let us in. */
export async function isDocument(url: string): Promise<boolean | undefined> {
  try {
    const { headers, status } = await fetchWithTimeout(url, { method: 'HEAD', withoutOwnHeaders: true });
    if (REFUSALS.includes(status)) return undefined;
    return DOCUMENT_TYPES.includes(headers.get('Content-Type') ?? '');
  } catch {
    return guessDocument(url);
  }
}
