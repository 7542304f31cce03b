import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';

/** As the paths of stored documents begin. The files of screens lie in its subfolders. */
export const RELATIVE_DOCUMENT_DIRECTORY_PATH = 'documents';

export const DOCUMENT_DIRECTORY_PATH = FILE_SYSTEM_PATH + RELATIVE_DOCUMENT_DIRECTORY_PATH;
