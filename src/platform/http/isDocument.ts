import { fetchWithTimeout } from '.';
import { guessDocument } from './guessDocument';

/** Web views show no PDF, and nothing that does not tell what it is. */
const DOCUMENT_TYPES = ['application/pdf', 'application/octet-stream'];

/** Whether a file lies at the address, and no page. */
export async function isDocument(url: string): Promise<boolean> {
  try {
    const { headers } = await fetchWithTimeout(url, { method: 'HEAD', withoutOwnHeaders: true });
    return DOCUMENT_TYPES.includes(headers.get('Content-Type') ?? '');
  } catch {
    return guessDocument(url);
  }
}
