import { findFile } from '@/platform/files/browserFiles';
import { findPickedFile } from '@/platform/files/pickedFiles';
import { saveFile } from '@/platform/files/saveFile';
import type { OpenFile } from './types';

// A page or a drawing would run in its tab as the app, with the saved session in reach.

const SHOWN_TYPE = /^(?:image\/(?!svg)|video\/|audio\/|application\/pdf$|text\/plain$)/;
/** Of the files on the device the type is not known in time. Nothing in them runs as the app: see the service worker. */
const SHOWN_NAME = /\.(?:bmp|gif|jpe?g|png|webp|m4v|mov|mp4|webm|aac|flac|m4a|mp3|ogg|wav|pdf|txt)$/i;

function openTab(uri: string): boolean {
  const tab = window.open(uri);
  if (tab) tab.opener = null;
  return Boolean(tab);
}

/** Downloads pass the service worker by, and nobody else has the files on the device. */
async function save(uri: string): Promise<void> {
  const file = await findFile(uri);
  saveFile(file, file.name);
}

export const openFile: OpenFile = async (uri) => {
  const picked = findPickedFile(uri);
  const isShown = picked ? SHOWN_TYPE.test(picked.type) : SHOWN_NAME.test(uri);
  // Once the press is long over, the browser refuses a tab, but no download.
  if (!isShown || !openTab(uri)) await save(uri);
};
