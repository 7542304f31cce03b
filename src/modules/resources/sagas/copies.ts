import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { fork } from 'redux-saga/effects';
import { all, call, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { flagSelector } from '@/modules/flags/selectors';
import { getRelativeDirectoryPath } from '@/modules/media/files';
import { getFileExtensionFromUri } from '@/modules/media/fileTypes';
import { handleDeleteMedia, removeItemFiles } from '@/modules/media/sharedDeletionSagas';
import { downloadAndStoreFile, removeLeftFiles } from '@/modules/media/sharedDownloadSagas';
import { withinSession } from '@/modules/middleware/withinSession';
import { listMediaToDownload } from '@/modules/steps/mediaSources';
import { inTurn } from '@/modules/workflows/inTurn';
import { withLoading } from '@/modules/workflows/loading';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchEvery } from '@/modules/workflows/watchers';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { ToastsService } from '@/services/toasts/ToastsService';
import { generateUniqueId } from '@/utils/identifiers';
import {
  deleteOfflineResource,
  downloadResourceOffline,
  resetDownloadedResources,
  setResourcesAccessibleByIds,
  storeOfflineResource,
  updateResources,
} from '../actions';
import { getStoreResourceOfflineLoadingFlag, MEDIA_SCREEN, ResourceType } from '../constants';
import { compareContent } from '../formatters';
import { ownFilesSelector } from '../keptFiles';
import { isOfflineItemSelector, offlineItemsSelector, offlineListItemsSelector } from '../selectors';
import type { OfflineResource, ResourceContent, ResourceListItem } from '../types';
import { fetchContent, fetchWithToken } from './content';

/** Keeping a resource and removing it follow one another, in all tabs. */
const inTurnOf = <Result>(id: number, work: () => SagaGenerator<Result>) => inTurn(`resource ${id}`, work);

type Text = Extract<ResourceContent, { resourceType: 'text' }>;
type FileContent = Extract<ResourceContent, { resourceType: 'video' | 'document' }>;

const MEDIA_KINDS = { video: 'videos', document: 'documents' } as const;

/** What cannot be had is left out: the text can be read without it. */
function* handleTextDownload({ id, content }: Text): SagaGenerator<void> {
  const files = listMediaToDownload(content ?? '', ResourceType.text, id);
  yield* all(files.map(([kind, file]) => call(downloadAndStoreFile, kind, MEDIA_SCREEN, file, true)));
}

/** Gives the content with the path of its file. */
function* handleFileDownload(content: FileContent): SagaGenerator<FileContent> {
  const { id, resourceType, extension, url } = content;
  // The address that it is fetched from ends with its id.
  const details = { fileName: `${id}-${generateUniqueId()}`, extension: extension || getFileExtensionFromUri(url) };
  const systemUri = yield* fetchWithToken(id, (remoteUri, onRefusal) =>
    call(downloadAndStoreFile, MEDIA_KINDS[resourceType], MEDIA_SCREEN, { ...details, remoteUri, onRefusal }, true),
  );
  if (!systemUri) throw new Error('Cannot get download file');
  return { ...content, systemUri };
}

/** Brings onto the device what the player of a resource needs. Only then the resource counts as kept. */
function* handleDownloadResource(resource: ResourceListItem, content: ResourceContent): SagaGenerator<void> {
  if (content.resourceType === ResourceType.iframe) throw new Error('A web page cannot be kept');
  if (content.resourceType === ResourceType.text) yield* call(handleTextDownload, content);
  const kept = content.resourceType === ResourceType.text ? content : yield* call(handleFileDownload, content);
  AnalyticsService.logEvent(EventName.ResourceDownloaded);
  yield* put(storeOfflineResource(resource.id, { ...resource, content: kept }));
}

const showSuccess = () => ToastsService.showSuccess(t('resources.resource_successfully_downloaded'));

/** Whoever removes all kept resources ends the downloads that are under way. */
function* whileStoring(id: number, download: () => SagaGenerator<void>): SagaGenerator<void> {
  const downloadInTurn = withLoading({ loading: getStoreResourceOfflineLoadingFlag(id) }, function* () {
    try {
      yield* inTurnOf(id, download);
    } catch (error) {
      reportFailure(`Resource ${id} could not be downloaded:`, error);
      ToastsService.showError(t('resources.something_went_wrong_when_downloading_the_resource'));
    }
  });
  yield* withinSession(race([call(downloadInTurn), take(resetDownloadedResources)]));
}

function* downloadResourceOfflineSaga({ payload: { resource } }: ReturnType<typeof downloadResourceOffline>) {
  const { id } = resource;
  // Whoever presses twice wants it once.
  const isOnItsWay = yield* select(flagSelector, getStoreResourceOfflineLoadingFlag(id));
  if (isOnItsWay || !(yield* select(isConnectedSelector))) return;
  yield* whileStoring(id, function* store() {
    const { content } = yield* call(fetchContent, id);
    yield* call(handleDownloadResource, resource, content);
    showSuccess();
  });
}

/** Nothing unless the resource is kept, and has changed since. */
function* findOutdatedCopy(content: ResourceContent): SagaGenerator<OfflineResource | undefined> {
  const { [content.id]: kept } = yield* select(offlineItemsSelector);
  return kept && compareContent(kept, content) ? kept : undefined;
}

/** The pictures of a kept text are the same, but their former addresses may have run out. */
function* renewAddresses(content: ResourceContent) {
  const { [content.id]: kept } = yield* select(offlineItemsSelector);
  if (kept?.content.resourceType !== ResourceType.text || content.resourceType !== ResourceType.text) return;
  if (kept.content.content !== content.content) yield* put(storeOfflineResource(content.id, { ...kept, content }));
}

/** Brings the copy on the device up to date. A failure leaves it as it was. */
export function* renewCopy(content: ResourceContent): SagaGenerator<void> {
  if (!(yield* call(findOutdatedCopy, content))) {
    yield* renewAddresses(content);
    return;
  }
  yield* whileStoring(content.id, function* renew() {
    // The copy can have been renewed or removed before its turn came.
    const kept = yield* call(findOutdatedCopy, content);
    if (!kept) return;
    yield* call(handleDownloadResource, kept, content);
    if (content.resourceType !== ResourceType.text) showSuccess();
  });
}

/** Calls `onDeleted` once the files of a kept resource are gone, and it counts as kept no more. It never fails. */
export const handleDeleteResource = ({ id, type }: OfflineResource, onDeleted: () => void): SagaGenerator<void> =>
  inTurnOf(id, () => handleDeleteMedia(id, type, true, onDeleted, ownFilesSelector));

/** Whoever gives up a resource by its own control has only taken it out of the list so far. */
function* removeFilesSaga({ payload: { id } }: ReturnType<typeof deleteOfflineResource>) {
  yield* inTurnOf(id, function* remove() {
    const isKeptAgain = yield* select(isOfflineItemSelector, id);
    if (!isKeptAgain) yield* call(removeItemFiles, id, ResourceType.text, true, ownFilesSelector);
  });
}

const FOLDERS = (['images', 'videos', 'documents'] as const).map((kind) =>
  getRelativeDirectoryPath(kind, MEDIA_SCREEN),
);

/** Of downloads amid which the app has ended. */
export function* removeHalfFiles() {
  // Where nothing is kept, the records may be missing, too.
  if ((yield* select(offlineListItemsSelector)).length === 0) return;
  try {
    yield* call(removeLeftFiles, FOLDERS);
  } catch (error) {
    reportFailure('Files of the library that nobody needs stay on the device:', error);
  }
}

const isChange = isAnyOf(
  storeOfflineResource,
  deleteOfflineResource,
  resetDownloadedResources,
  setResourcesAccessibleByIds,
  updateResources,
);

/** What was heard of another tab bears a mark. That tab removes the files itself. */
const isOwnRemoval = (action: Action) => deleteOfflineResource.match(action) && !('meta' in action);

export const copySagas = [
  fork(removeHalfFiles),

  // A tab that does not know of a copy would forget it for all.
  ...shareChanges('resources', isChange),
  watchEvery(downloadResourceOffline, downloadResourceOfflineSaga),
  watchEvery(isOwnRemoval, removeFilesSaga),
];
