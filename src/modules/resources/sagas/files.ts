import { call, put, select, spawn } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { attempt } from '@/modules/workflows/attempt';
import { showFailure } from '@/modules/workflows/failures';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { fetchResourceMigrated, openFile, pressResourceFile, setCurrentResource, viewResource } from '../actions';
import { getFetchResourceErrorFlag, getFetchResourceLoadingFlag } from '../constants';
import type { OfflineResource, ResourceListItem } from '../types';
import { fetchContent } from './content';
import { renewCopy } from './copies';

/** A kept one has its whole text with it. The analytics hear of all that a page is opened with. */
const withoutContent = ({ content: _, ...resource }: ResourceListItem & Partial<OfflineResource>) => resource;

function* pressResourceFileSaga({ payload }: ReturnType<typeof pressResourceFile>) {
  // The page opens with its loader.
  if (yield* select(isConnectedSelector)) yield* put(storeFlag(getFetchResourceLoadingFlag(payload.id), true));
  NavigationService.push('ResourcesFile', { ...payload, resource: withoutContent(payload.resource) });
}

function* showContent(resourceId: number) {
  const { content, type } = yield* call(fetchContent, resourceId);
  yield* put(storeFlag(getFetchResourceErrorFlag(resourceId), false));
  yield* put(setCurrentResource(content));
  // The page shows what is new at once. Whoever leaves it still gets the copy.
  yield* spawn(renewCopy, content);
  return type;
}

function explainFailure(fromDeepLink: boolean): void {
  if (!fromDeepLink) showFailure();
  else
    NavigationService.navigate('Error', {
      title: 'error_page.no_resource.title',
      subtitle: 'error_page.no_resource.description',
    });
}

function* fetchResourceSaga({ payload: { resourceId, fromDeepLink } }: ReturnType<typeof fetchResourceMigrated>) {
  const loadingFlag = getFetchResourceLoadingFlag(resourceId);
  const isStillThere = NavigationService.rememberPlace();
  try {
    // The network can go after the press, which has raised the flag.
    if (!(yield* select(isConnectedSelector))) return;
    yield* put(storeFlag(loadingFlag, true));
    const type = yield* call(showContent, resourceId);
    if (fromDeepLink && isStillThere()) NavigationService.push('ResourcesFile', { id: resourceId, type });
  } catch (error) {
    reportFailure(`Resource ${resourceId} could not be fetched:`, error);
    if (!fromDeepLink || isStillThere()) explainFailure(fromDeepLink);
    yield* put(storeFlag(getFetchResourceErrorFlag(resourceId), true));
  } finally {
    yield* put(storeFlag(loadingFlag, false));
  }
}

function* openFileSaga({ payload: { id, resource } }: ReturnType<typeof openFile>) {
  if (!(yield* select(isConnectedSelector))) return;
  yield* put(viewResource(id, resource));
  const body = { name: 'view', provider: 'Mobile App' };
  yield* attempt(call(apiCall, { endpoint: `/resources/add/data/${id}`, method: 'POST', body }));
}

export const fileSagas = [
  watchLatest(fetchResourceMigrated, fetchResourceSaga),
  watchLatest(pressResourceFile, pressResourceFileSaga),
  watchEvery(openFile, openFileSaga),
];
