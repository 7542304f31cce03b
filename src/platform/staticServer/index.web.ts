import { buildValues } from '@/config/buildValues';
import { findServed, listServed } from './findServed';
import type { StaticServer } from './types';

interface Host {
  /** Resolves when the worker behind it can answer. */
  ready: Promise<void>;
  close(): void;
}

const PATIENCE_MS = 15_000;

/** Bytes that may stand before a page's first element. */
const PROLOGUE_SIZE = 2048;

/** A package can ask for whatever it likes. */
async function answer(question: unknown, folder: string): Promise<unknown> {
  if (typeof question === 'string') return findServed(folder, question);
  const { listFiles, startOf }: { listFiles?: unknown; startOf?: unknown } = Object(question);
  if (startOf) return (await findServed(folder, String(startOf))).slice(0, PROLOGUE_SIZE).arrayBuffer();
  return listServed(folder, String(listFiles));
}

/**
 * Opens the page at the packages' own origin that joins their worker to the app. The browser keeps both, so that it opens
 * without a network too. Without a folder there is nothing to be had.
 */
function openHost(folder?: string): Host {
  const address = buildValues.packagesUrl;
  // On the app's own origin a package would read the session.
  if (!address || address === location.origin) throw new Error('There is no place for packages');

  const frame = document.createElement('iframe');
  const closing = new AbortController();
  const { signal } = closing;
  const ready = new Promise<void>((resolve, reject) => {
    const hear = ({ source, origin, data, ports: [port] }: MessageEvent<unknown>): void => {
      if (source !== frame.contentWindow || origin !== address) return;
      if (data === 'ready') resolve();
      else if (!port) reject(new Error(String(data)));
      else if (!folder) port.postMessage(null);
      else
        answer(data, folder).then(
          (found) => port.postMessage(found),
          () => port.postMessage(null),
        );
    };
    window.addEventListener('message', hear, { signal });
    signal.addEventListener('abort', () => reject(new Error('The server has been stopped')));
    setTimeout(() => reject(new Error('The place for packages does not answer')), PATIENCE_MS);
  });
  frame.hidden = true;
  frame.src = `${address}/packages/`;
  document.body.append(frame);
  return {
    ready,
    close: () => {
      closing.abort();
      frame.remove();
    },
  };
}

let current: Host | undefined;

export const staticServer: StaticServer = {
  prepare: async () => {
    const host = openHost();
    await host.ready.finally(host.close);
  },

  start: async (folder) => {
    current?.close();
    const host = openHost(folder);
    current = host;
    await host.ready.catch((error) => {
      host.close();
      throw error;
    });
    return buildValues.packagesUrl;
  },

  stop: async () => current?.close(),
};
