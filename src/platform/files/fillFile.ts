import { loadOnce } from '@/utils/loadOnce';
import { openFolder, readPath } from './browserFiles';

const loadWriter = loadOnce(
  () =>
    new Promise<Worker>((resolve, reject) => {
      const writer = new Worker(new URL('./writer', location.href));
      writer.onmessage = () => resolve(writer);
      writer.onerror = () => reject(new Error('What writes files could not be loaded'));
    }),
);

async function fillInWorker(uri: string): Promise<WritableStream<Uint8Array>> {
  const writer = await loadWriter();
  const { port1: port, port2 } = new MessageChannel();
  writer.postMessage(uri, [port2]);
  const tell = (message: Uint8Array | 'close' | 'abort') =>
    new Promise<void>((resolve, reject) => {
      port.onmessage = ({ data: error }) => {
        if (typeof message === 'string') port.close();
        if (error) reject(new DOMException(error.message, error.name));
        else resolve();
      };
      port.postMessage(message);
    });
  return new WritableStream({
    write: (part) =>
      tell(part).catch(async (error) => {
        // Nobody aborts a stream that has failed by itself.
        await tell('abort');
        throw error;
      }),
    close: () => tell('close'),
    abort: () => tell('abort'),
  });
}

/** The file has its new content once the stream is closed. Before version 26, Safari writes in workers alone. */
export const fillFile = async (file: FileSystemFileHandle, uri: string): Promise<WritableStream> =>
  file.createWritable ? file.createWritable() : fillInWorker(uri);

/** The same, with the folders around it. */
export async function openFile(uri: string): Promise<WritableStream> {
  const { folders, name } = readPath(uri);
  const folder = await openFolder(folders, { create: true });
  return fillFile(await folder.getFileHandle(name, { create: true }), uri);
}
