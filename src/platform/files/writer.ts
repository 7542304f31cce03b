import { openFolder, readPath } from './browserFiles';

/** What comes arrives beside the file, and takes its place in the end. */
async function openArrival(uri: string) {
  const { folders, name } = readPath(uri);
  const folder = await openFolder(folders);
  const open = async (arrivalName: string) => {
    const arrival = await folder.getFileHandle(arrivalName, { create: true });
    return { arrival, access: await arrival.createSyncAccessHandle() };
  };
  // What a closed page has left is written over. Another tab may be at the same file, and holds it.
  const { arrival, access } = await open(`${name}.arriving`).catch(() => open(crypto.randomUUID()));
  access.truncate(0);
  return {
    write: (part: Uint8Array) => {
      const isWhole = access.write(part, { at: access.getSize() }) === part.length;
      if (!isWhole) throw new DOMException('The disk is full', 'QuotaExceededError');
    },
    close: async () => {
      access.close();
      // Some versions of Safari move nothing to where a file is.
      await folder.removeEntry(name).catch(() => undefined);
      await arrival.move(folder, name);
    },
    abort: async () => {
      access.close();
      await folder.removeEntry(arrival.name);
    },
  };
}

addEventListener('message', ({ data: uri, ports: [port] }: MessageEvent<string>) => {
  if (!port) return;
  const opening = openArrival(uri);
  port.onmessage = async ({ data }: MessageEvent<Uint8Array | 'close' | 'abort'>) => {
    try {
      const arrival = await opening;
      await (typeof data === 'string' ? arrival[data]() : arrival.write(data));
      port.postMessage(undefined);
    } catch (error) {
      const { name, message } = error instanceof Error ? error : new Error(String(error));
      port.postMessage({ name, message });
    }
  };
});

postMessage('ready');
