/** True when a remote picture was only replaced by its downloaded copy. */
export const imageWasCached = (previousUri: string, nextUri: string): boolean =>
  previousUri.startsWith('http') && nextUri.startsWith('file');
