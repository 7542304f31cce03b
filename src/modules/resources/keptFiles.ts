import { weakMapMemoize } from '@reduxjs/toolkit';
import { flagSelector } from '@/modules/flags/selectors';
import { downloadedFilesSelector } from '@/modules/media/selectors';
import type { FilesOfItem, ScreenFiles } from '@/modules/media/types';
import { listMediaToDownload } from '@/modules/steps/mediaSources';
import type { RootState } from '@/store/current';
import { stripQueryString } from '@/utils/addresses';
import { getStoreResourceOfflineLoadingFlag, MEDIA_SCREEN, ResourceType } from './constants';
import { isOfflineItemSelector, offlineListItemsSelector } from './selectors';
import type { ResourceContent } from './types';

/** The text that has fetched a picture or film last, by the name of the file. */
const OWNER = /\/text-(\d+)-[^/]*$/;

/** The keys of the files that a content shows. Remembered, as texts take long to read. */
const listKeys = weakMapMemoize((content: ResourceContent): string[] =>
  content.resourceType === ResourceType.text
    ? listMediaToDownload(content.content ?? '', ResourceType.text, content.id).map(([, { remoteUri }]) =>
        stripQueryString(remoteUri),
      )
    : [],
);

const isKeptSelector = (state: RootState, id: number): boolean =>
  isOfflineItemSelector(state, id) || Boolean(flagSelector(state, getStoreResourceOfflineLoadingFlag(id)));

/**
 * What goes with a resource. Texts that show the same picture have one copy of it, which bears the name of the one that
 * has fetched it last: it goes with the last of them that is kept.
 */
export function ownFilesSelector(state: RootState, id: number): FilesOfItem {
  const others = offlineListItemsSelector(state).filter((resource) => resource.id !== id);
  const needed = new Set(others.flatMap(({ content }) => listKeys(content)));
  const isLeft = (path = '') => {
    const [, owner] = OWNER.exec(path) ?? [];
    return owner !== undefined && Number(owner) !== id && !isKeptSelector(state, Number(owner));
  };
  const pick = (files: ScreenFiles = {}, named: ScreenFiles): ScreenFiles =>
    Object.fromEntries(
      Object.entries(files).filter(([key, path]) => !needed.has(key) && (Object.hasOwn(named, key) || isLeft(path))),
    );

  const named = downloadedFilesSelector(state, id, ResourceType.text, true);
  const { images, videos } = state.media;
  return {
    ...named,
    imgFiles: pick(images[MEDIA_SCREEN], named.imgFiles),
    videoFiles: pick(videos[MEDIA_SCREEN], named.videoFiles),
  };
}
