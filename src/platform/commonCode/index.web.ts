import type { CommonCode } from './types';

declare global {
  /** The build puts it into the page in place of the file, which would hold up the first screen. */
  var loadCommonCode: CommonCode['load'] | undefined;
}

export const commonCode: CommonCode = { load: async () => globalThis.loadCommonCode?.() };
