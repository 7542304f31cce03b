import { saveFile } from '@/platform/files/saveFile';
import type { SaveRemoteFile } from './types';

/** A tab of its own would leave the address, and the token in it, in the browser's history. */
export const saveRemoteFile: SaveRemoteFile = async (address, name) => {
  const answer = await globalThis.fetch(address);
  if (answer.ok) saveFile(await answer.blob(), name);
  return answer.status;
};
