/** Whether a path inside of a folder leads out of it. Archives and addresses can say anything. */
export const leadsOut = (path: string): boolean => /^(?:\/|[a-z]:)|(?:^|\/)\.\.(?:\/|$)/i.test(path);

/** The address of what lies in a folder, by its plain path. */
export const toAddress = (folder: string, path: string): string =>
  `${folder}/${encodeURI(path).replace(/[?#]/g, encodeURIComponent)}`;

/** The plain path of a file on the device, as native packages take it. */
export const unPrefixFileUri = (uri: string): string => `/${uri.replace(/^file:\/\/\//, '')}`;

/**
 * A name for a file that nothing leads out of, whatever text it comes from. It has only characters that stand in paths and
 * addresses as they are. Different texts give different names.
 */
export const toFileName = (text: string): string =>
  encodeURIComponent(text).replaceAll('~', '~~').replaceAll('%', '~').replaceAll('.', '~2E') || '~';
