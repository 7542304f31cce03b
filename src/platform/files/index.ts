import { Directory, File, FileMode } from 'expo-file-system';
import { createDownloadResumable } from 'expo-file-system/legacy';
import { decodeText } from '@/utils/decodeText';
import { refusePage } from './refusePage';
import { runDownload, stopDownloads } from './runningDownloads';
import type { DownloadAnswer, Files } from './types';

/** Into the place of another one, which stands aside meanwhile. */
async function moveFolder(folder: Directory, to: string): Promise<void> {
  const aside = new Directory(`${to}.former`);
  if (aside.exists) aside.delete();
  const former = new Directory(to);
  if (former.exists) await former.move(aside);
  try {
    await folder.move(new Directory(to));
  } catch (error) {
    if (aside.exists) await aside.move(new Directory(to));
    throw error;
  }
  if (aside.exists) aside.delete();
}

const listFiles = (folder: Directory, path = ''): string[] =>
  folder
    .list()
    .flatMap((entry) =>
      entry instanceof Directory ? listFiles(entry, `${path}${entry.name}/`) : `${path}${entry.name}`,
    );

/** Seconds without a byte, after which a connection counts as broken. */
const LONGEST_SILENCE = 60;

async function download(
  address: string,
  uri: string,
  headers: Record<string, string> | undefined,
  signal: AbortSignal,
): Promise<DownloadAnswer> {
  const { uri: unfinished } = new File(`${uri}.part`);
  let silence = 0;
  // The newer way of this package tells no status, and its other old one never ends when a connection breaks off.
  const arrival = createDownloadResumable(address, unfinished, { headers }, () => {
    silence = 0;
  });
  const stop = () => void arrival.cancelAsync();
  signal.addEventListener('abort', stop);
  // An iPhone goes on while it is locked, but tries for days and never tells that the connection has failed. Ticks stand
  // still whenever the app does.
  const clock = setInterval(() => {
    silence += 1;
    if (silence === LONGEST_SILENCE) stop();
  }, 1000);
  try {
    const answer = await arrival.downloadAsync();
    if (!answer || signal.aborted) throw new Error(`The download was ended after ${silence} s without a byte`);

    const { status } = answer;
    if (status < 200 || status >= 300) return { uri, status };
    refusePage(uri, new Headers(answer.headers));
    await new File(unfinished).move(new File(uri), { overwrite: true });
    return { uri, status };
  } finally {
    clearInterval(clock);
    const rest = new File(unfinished);
    if (rest.exists) rest.delete();
  }
}

export const files: Files = {
  // Devices do so for all apps.
  keep: async () => undefined,

  getSize: async (uri) => {
    const file = new File(uri);
    return file.exists ? file.size : undefined;
  },

  list: async (uri) => {
    const folder = new Directory(uri);
    return folder.exists ? listFiles(folder) : [];
  },

  makeFolder: async (uri) => new Directory(uri).create({ intermediates: true, idempotent: true }),

  download: (address, uri, headers) => runDownload(uri, (signal) => download(address, uri, headers, signal)),

  readPart: async (uri, start, end) => {
    // The file's own `slice` reads all of it first.
    const handle = new File(uri).open(FileMode.ReadOnly);
    try {
      handle.offset = start;
      return handle.readBytes(end - start);
    } finally {
      handle.close();
    }
  },

  // Calls send only what they can read by themselves.
  toFormField: async (uri, name, type) => Object({ name, type, bytes: () => new File(uri).bytes() }),

  readText: async (uri) => decodeText(await new File(uri).bytes()),

  writeText: async (uri, text) => new File(uri).write(text),

  move: async (from, to) => {
    const folder = new Directory(from);
    if (folder.exists) await moveFolder(folder, to);
    else await new File(from).move(new File(to), { overwrite: true });
  },

  remove: async (uri) => {
    await stopDownloads(uri);
    const found = [new File(uri), new Directory(uri)].find(({ exists }) => exists);
    found?.delete();
    return Boolean(found);
  },
};
