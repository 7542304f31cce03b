import type { DownloadKind } from './types';

/** Its questions come with its content. */
export const survey: DownloadKind = {
  // biome-ignore lint/correctness/useYield: there is nothing to wait for.
  *download() {
    return true;
  },
};
