/** Address of the app's own folder. It ends with a slash. Below it the service worker answers from the browser's files. */
export const FILE_SYSTEM_PATH = `${globalThis.location?.origin ?? ''}/_device/`;
