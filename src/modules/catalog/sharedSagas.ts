import { call, put, select } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFilterOptions } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { attempt } from '@/modules/workflows/attempt';
import { whileLoading } from '@/modules/workflows/whileLoading';
import type { CatalogFilterOptions } from './answers';
import { FLAGS } from './constants';

/** What the catalogue can be filtered by. */
export function* fetchCatalogFilterOptions() {
  if (!(yield* select(isConnectedSelector))) return;
  yield* whileLoading(FLAGS.CATALOG_FILTER_OPTIONS_LOADING, function* load() {
    const outcome = yield* attempt(call(apiCall<CatalogFilterOptions | null>, { endpoint: '/catalog/filter-options' }));
    if (outcome?.answer) yield* put(storeFilterOptions(FilterTypes.trainings, { ...outcome.answer }));
  });
}
