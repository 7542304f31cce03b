import { createTimeout } from '@/utils/createTimeout';

/** What the browser cannot show by itself, and whose reader it is. */
const READERS = [
  { pattern: /\.pdf$/i, name: 'pdf' },
  { pattern: /\.hei[cf]$/i, name: 'heic' },
];

/** Milliseconds. The worker goes on after that. */
const PATIENCE = 30_000;

/**
 * The app comes without most of what its readers of documents may need. With the first document that is taken along, the
 * worker fetches what that one's reader has: there may be no network when it is opened.
 */
export async function keepReader(uri: string): Promise<void> {
  const reader = READERS.find(({ pattern }) => pattern.test(uri));
  const worker = navigator.serviceWorker?.controller;
  if (!reader || !worker) return;

  const { port1, port2 } = new MessageChannel();
  const end = new Promise((resolve) => {
    port1.onmessage = resolve;
  });
  worker.postMessage(`keep-reader ${reader.name}`, [port2]);
  await Promise.race([end, createTimeout(PATIENCE)]);
}
