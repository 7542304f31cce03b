import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';

const isOnDevice = (uri: string): boolean => uri.startsWith('file') || uri.startsWith(FILE_SYSTEM_PATH);

/** True when a remote picture was only replaced by its downloaded copy. */
export const imageWasCached = (previousUri: string, nextUri: string): boolean =>
  previousUri.startsWith('http') && !isOnDevice(previousUri) && isOnDevice(nextUri);
