/** A browser has no documents folder, and no file has been put there. */
export const FILE_SYSTEM_PATH = '';
