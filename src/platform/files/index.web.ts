import { createTimeout } from '@/utils/createTimeout';
import { decodeText } from '@/utils/decodeText';
import { findFile, openFolder, readPath } from './browserFiles';
import { fillFile, openFile } from './fillFile';
import { keepReader } from './keepReader';
import { moveFolder } from './moveFolder';
import { refusePage } from './refusePage';
import { runDownload, stopDownloads } from './runningDownloads';
import type { DownloadAnswer, Files } from './types';

const MISSING = ['NotFoundError', 'TypeMismatchError'];

/** What was looked for in vain is nothing. */
const ifThere = <Found>(search: Promise<Found>): Promise<Found | undefined> =>
  search.catch((error) => {
    if (error instanceof DOMException && MISSING.includes(error.name)) return undefined;
    throw error;
  });

/** Milliseconds until a removal is tried again, and how often. */
const [PAUSE, TRIES] = [50, 40];

/** Whether there was one. After the last write to a file, and after a broken one, the browser holds it for a moment. */
async function removeEntry(folder: FileSystemDirectoryHandle, name: string, tries = TRIES): Promise<boolean> {
  try {
    return Boolean(await ifThere(folder.removeEntry(name, { recursive: true }).then(() => true)));
  } catch (error) {
    const isHeld = error instanceof DOMException && error.name === 'NoModificationAllowedError';
    if (!isHeld || tries <= 1) throw error;
    await createTimeout(PAUSE);
    return removeEntry(folder, name, tries - 1);
  }
}

async function listFiles(folder: FileSystemDirectoryHandle, path = ''): Promise<string[]> {
  const paths: string[] = [];
  for await (const [name, entry] of folder) {
    if (entry instanceof FileSystemDirectoryHandle) paths.push(...(await listFiles(entry, `${path}${name}/`)));
    else paths.push(path + name);
  }
  return paths;
}

interface DownloadOptions {
  headers?: Record<string, string>;
  signal: AbortSignal;
}

async function download(address: string, uri: string, { headers, signal }: DownloadOptions): Promise<DownloadAnswer> {
  const { folders, name } = readPath(uri);
  const folder = await openFolder(folders);
  // Without the app's own headers, which the stores of files would have to allow one by one.
  const answer = await globalThis.fetch(address, { headers, signal });
  const { ok, status, body } = answer;
  if (!ok) return { uri, status };
  refusePage(uri, answer.headers);

  const reader = keepReader(uri);
  const isNew = !(await ifThere(folder.getFileHandle(name)));
  try {
    // The file has its new content only when all of it is there.
    const file = await folder.getFileHandle(name, { create: true });
    await (body ?? new Blob().stream()).pipeTo(await fillFile(file, uri), { signal });
  } catch (error) {
    if (isNew) await removeEntry(folder, name);
    throw error;
  }
  await reader;
  return { uri, status };
}

export const files: Files = {
  // Without it, a browser that needs room begins with what was not opened for long.
  keep: async () => void (await navigator.storage?.persist()),

  getSize: async (uri) => (await ifThere(findFile(uri)))?.size,

  list: async (uri) => {
    const { folders, name } = readPath(uri);
    const folder = await ifThere(openFolder([...folders, name]));
    return folder ? listFiles(folder) : [];
  },

  makeFolder: async (uri) => {
    const { folders, name } = readPath(uri);
    await openFolder([...folders, name], { create: true });
  },

  download: (address, uri, headers) => runDownload(uri, (signal) => download(address, uri, { headers, signal })),

  readPart: async (uri, start, end) => (await findFile(uri)).slice(start, end),

  toFormField: async (uri, name, type) => new File([await findFile(uri)], name, { type }),

  readText: async (uri) => decodeText(await (await findFile(uri)).arrayBuffer()),

  writeText: async (uri, text) => new Blob([text]).stream().pipeTo(await openFile(uri)),

  move: async (from, to) => {
    const { folders, name } = readPath(from);
    const file = await ifThere(openFolder(folders).then((folder) => folder.getFileHandle(name)));
    if (!file) return moveFolder(from, to);
    const target = readPath(to);
    await file.move(await openFolder(target.folders), target.name);
  },

  remove: async (uri) => {
    await stopDownloads(uri);
    const { folders, name } = readPath(uri);
    const folder = await ifThere(openFolder(folders));
    return folder ? removeEntry(folder, name) : false;
  },
};
