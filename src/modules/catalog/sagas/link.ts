import { put, select } from 'typed-redux-saga';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { filtersOptionsSelector, selectedFiltersSelector } from '@/modules/filters/selectors';
import { watchLatest } from '@/modules/workflows/watchers';
import { getStore } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { parseUrlParams } from '@/utils/query';
import { redirectCatalogFilters } from '../actions';
import { TAB_INDEXES } from '../constants';
import { formatFiltersDeepLink, formatFiltersDeeplinkToReducer, formatNavigationIntoTrainingList } from '../filters';
import { showCatalog } from '../navigation';
import { catalogDefaultSortSelector } from '../selectors';

/** Milliseconds that the catalogue gets to appear, before the list opens above it. */
const SETTLING_TIME = 150;

/** The pages that it opens load their lists themselves. */
function* redirectCatalogFiltersSaga({ payload }: ReturnType<typeof redirectCatalogFilters>) {
  const { filters: query, type, origin } = payload;
  // Who searches for "007" does not mean the number.
  const search = new URLSearchParams(query).get('search') ?? '';
  const linked = formatFiltersDeepLink({ ...parseUrlParams(query), search }, yield* select(catalogDefaultSortSelector));
  const options = yield* select(filtersOptionsSelector(FilterTypes.trainings));
  const chosen = yield* select(selectedFiltersSelector(type));
  yield* put(storeSelectedFilters(type, formatFiltersDeeplinkToReducer(linked, options)));

  const list = formatNavigationIntoTrainingList(type);
  const openList = () => void setTimeout(NavigationService.push, SETTLING_TIME, 'TrainingsList', list);
  const onReturn = () => void getStore()?.dispatch(storeSelectedFilters(type, chosen));
  showCatalog(TAB_INDEXES.COURSES, origin, { goOn: list && openList, onReturn });
}

export const linkSagas = [watchLatest(redirectCatalogFilters, redirectCatalogFiltersSaga)];
