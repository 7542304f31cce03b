/** Elsewhere a document is read from its lasting address. */
export const canOpenTemporaryLinks = (): boolean => false;
