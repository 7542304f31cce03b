import type { SaveRemoteFile } from './types';

/** The system saves a file itself when it gets the address. */
export const saveRemoteFile: SaveRemoteFile | undefined = undefined;
