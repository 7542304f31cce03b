import { all, call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { attempt } from '@/modules/workflows/attempt';
import { loadPage, type PageOutcome } from '@/modules/workflows/loadPage';
import { watchEvery } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { fetchResources, setHasFilters, storeRecentlyViewedResources, storeResources } from '../actions';
import type { FolderAnswer, RecentlyViewedAnswer } from '../answers';
import { FLAGS, getFetchResourcesFlag, getFolderFlag, ROOT_FOLDER_ID } from '../constants';
import { compareFilters } from '../filters';
import { formatFilters, formatFolderPage, formatRecentlyViewedResourcesMigrated } from '../formatters';
import { showFolder } from '../navigation';
import { resourcesListCurrentPageSelector, resourcesSelectedFiltersSelector } from '../selectors';

type Request = ReturnType<typeof fetchResources>['payload'];

/** Without an answer the former list stays. */
function* getRecentlyViewedResourcesSaga() {
  const endpoint = '/resources/recently-viewed';
  const outcome = yield* attempt(call(apiCall<RecentlyViewedAnswer[] | null>, { endpoint }));
  if (!outcome?.answer) return;
  const { list, items } = formatRecentlyViewedResourcesMigrated(outcome.answer);
  yield* put(storeRecentlyViewedResources(list, items));
}

/** Each folder has a list of its own, and flags: those without its id are for whoever does not care which one it is. */
function* loadFolder({ folderId, isLoadMore, isRefresh }: Request): SagaGenerator<PageOutcome> {
  const { loadingFlag, errorFlag } = getFetchResourcesFlag(isLoadMore, isRefresh);
  const outcome = yield* whileLoading(loadingFlag, () =>
    loadPage({
      list: `resources/${folderId}`,
      isFirst: !isLoadMore,
      flags: { loading: getFolderFlag(loadingFlag, folderId), error: getFolderFlag(errorFlag, folderId) },
      filterSelector: resourcesSelectedFiltersSelector,
      *request(filters) {
        const isFiltered = compareFilters(filters);
        yield* put(setHasFilters(isFiltered));
        const page = isLoadMore ? (yield* select(resourcesListCurrentPageSelector, folderId)) + 1 : 1;
        const params = { page, ...formatFilters(filters) };
        const { answer } = yield* all({
          answer: call(apiCall<FolderAnswer>, { endpoint: `/resources/${folderId}`, params }),
          viewed: call(function* showViewed() {
            if (folderId === ROOT_FOLDER_ID && !isFiltered) yield* getRecentlyViewedResourcesSaga();
          }),
        });
        return answer;
      },
      *store(answer) {
        yield* put(storeResources(formatFolderPage(folderId, answer)));
        // What had failed belonged to the former list.
        for (const flag of [FLAGS.FETCH_RESOURCES_ERROR, FLAGS.LOAD_MORE_RESOURCES_ERROR] as const)
          yield* put(storeFlag(getFolderFlag(flag, folderId), false));
      },
    }),
  );
  if (outcome === 'stored' || outcome === 'failed') yield* put(storeFlag(errorFlag, outcome === 'failed'));
  return outcome;
}

function* fetchResourcesSaga({ payload }: ReturnType<typeof fetchResources>) {
  if (!(yield* select(isConnectedSelector))) return;
  const isStillThere = NavigationService.rememberPlace();
  const outcome = yield* call(loadFolder, payload);
  if (!payload.fromDeepLink || !isStillThere()) return;
  if (outcome !== 'failed') showFolder(payload.folderId);
  else
    NavigationService.replace('Error', {
      title: 'error_page.no_resource_folder.title',
      subtitle: 'error_page.no_resource_folder.description',
    });
}

export const folderSagas = [watchEvery(fetchResources, fetchResourcesSaga)];
