import { listContents, unzip } from 'react-native-zip-archive';
import { files } from '@/platform/files';
import { leadsOut, unPrefixFileUri } from '@/platform/files/names';
import type { Archive } from './types';

export const archive: Archive = {
  unpack: async (uri, folder) => {
    const path = unPrefixFileUri(uri);
    // By itself the package finds a bad name only when it has written those before it. Windows writes the other slash.
    const entries = await listContents(path);
    if (entries.some((entry) => leadsOut(entry.path.replaceAll('\\', '/'))))
      throw new Error('The archive holds a name that leads out of its folder');
    try {
      await unzip(path, unPrefixFileUri(folder));
    } catch (error) {
      await files.remove(folder);
      throw error;
    }
    return folder;
  },
};
