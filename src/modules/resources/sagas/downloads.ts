import { all, call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { apiCall } from '@/modules/apiCall';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { removeFilesByScreen } from '@/modules/media/actions';
import { getDirectoryPath } from '@/modules/media/files';
import { withinSession } from '@/modules/middleware/withinSession';
import { withDeviceFailureToast } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { files } from '@/platform/files';
import { saveRemoteFile } from '@/platform/remoteFiles';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { LinkingService } from '@/services/linking/LinkingService';
import { delayToast } from '@/services/toasts/delayToast';
import { increaseDurationByText, ToastsService } from '@/services/toasts/ToastsService';
import { Helpers } from '@/utils/Helpers';
import {
  checkDownloadResources,
  deleteDownloadedResources,
  downloadResourceFile,
  removeDownloadedResources,
  resetDownloadedResources,
  setResourcesAccessibleByIds,
  updateResources,
} from '../actions';
import type { AvailableResourcesAnswer } from '../answers';
import { FLAGS, MEDIA_SCREEN } from '../constants';
import type { OfflineResource, ResourceContent } from '../types';
import { createDownloadAddress, fetchContent, fetchWithToken } from './content';
import { handleDeleteResource } from './copies';

// The file itself, for the learner.

const getExtension = (content: ResourceContent): string =>
  ('extension' in content && content.extension?.replace(/[^a-z\d]/gi, '')) || 'html';

function* saveFile(id: number, save: NonNullable<typeof saveRemoteFile>): SagaGenerator<void> {
  const { title, content } = yield* call(fetchContent, id);
  const status = yield* fetchWithToken(id, function* fetch(address, onRefusal) {
    const answered = yield* call(save, address, `${title}.${getExtension(content)}`);
    if (answered === 401) onRefusal();
    return answered;
  });
  if (status < 200 || status >= 300) throw new Error(`Status ${status}`);
}

function* downloadResourceFileSaga({ payload: { id } }: ReturnType<typeof downloadResourceFile>) {
  if (!id || !(yield* select(isConnectedSelector))) return;
  try {
    if (saveRemoteFile) yield* call(saveFile, id, saveRemoteFile);
    else yield* call(LinkingService.openUrl, yield* call(createDownloadAddress, id));
    AnalyticsService.logEvent(EventName.ResourceDownloaded);
  } catch (error) {
    reportFailure(`The file of resource ${id} could not be given to the learner:`, error);
    ToastsService.showError(t('resources.something_went_wrong_when_downloading_the_resource'));
  }
}

// What the learner keeps.

const CHECK = { loading: FLAGS.CHECK_DOWNLOADED_RESOURCES_LOADING, error: FLAGS.CHECK_DOWNLOADED_RESOURCES_ERROR };

/** Judges only those that it has asked about: others can have come meanwhile. */
const checkAvailability = withLoading(CHECK, function* (resourcesIds: number[]) {
  const endpoint = `/resources/available-resources-ids${Helpers.objectToQueryParams({ resourcesIds })}`;
  const available = (yield* call(apiCall<AvailableResourcesAnswer | null>, { endpoint })) ?? [];
  const found = new Set(available.map(({ id }) => id));
  for (const isAccessible of [false, true]) {
    const judged = resourcesIds.filter((id) => found.has(id) === isAccessible);
    yield* put(setResourcesAccessibleByIds(judged, isAccessible));
  }
  yield* put(updateResources(available));
});

function* checkDownloadResourcesSaga({ payload }: ReturnType<typeof checkDownloadResources>) {
  if (yield* select(isConnectedSelector)) yield* call(checkAvailability, payload.resourcesIds);
}

function showDeletion(deleted: number, count: number): void {
  if (deleted === 0) ToastsService.showError(t('downloads.something_went_wrong_deleting_resources'));
  else if (deleted === count) ToastsService.showSuccess(t('downloads.resources_deleted_successfully', { count }));
  else ToastsService.showError(t('downloads.something_went_wrong_when_deleting_resources', { count: count - deleted }));
}

const DELETION = { loading: FLAGS.DELETE_OFFLINE_RESOURCES_LOADING };

const deleteSelection = withLoading(DELETION, function* (resources: OfflineResource[]) {
  const announcement = t('downloads.resources_are_being_deleted');
  ToastsService.showInfo(announcement);
  yield* call(delayToast, increaseDurationByText(announcement));
  let count = 0;
  const onDeleted = () => {
    count += 1;
  };
  yield* all(resources.map((resource) => call(handleDeleteResource, resource, onDeleted)));
  AnalyticsService.logEvent(EventName.ResourceDownloadedRemoved, { origin: 'MyDownloads', deleteResources: count });
  showDeletion(count, resources.length);
});

const removeAll = withDeviceFailureToast('The kept resources could not be removed:', function* remove() {
  // First, as a resource whose files are half gone must not count as kept.
  yield* put(resetDownloadedResources());
  for (const kind of ['images', 'videos', 'documents'] as const)
    yield* call(files.remove, getDirectoryPath(kind, MEDIA_SCREEN));
  yield* put(removeFilesByScreen(MEDIA_SCREEN));
  ToastsService.showSuccess(t('downloaded_resources_removed'));
});

export const downloadSagas = [
  watchLatest(checkDownloadResources, checkDownloadResourcesSaga),
  watchLatest(removeDownloadedResources, () => withinSession(call(removeAll))),
  watchEvery(deleteDownloadedResources, ({ payload }: ReturnType<typeof deleteDownloadedResources>) =>
    withinSession(call(deleteSelection, payload.resources)),
  ),
  watchEvery(downloadResourceFile, downloadResourceFileSaga),
];
