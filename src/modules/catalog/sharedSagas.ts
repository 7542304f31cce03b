import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFilterOptions } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { getErrorMessage } from '@/utils/errors';
import type { CatalogFilterOptions } from './answers';
import { FLAGS } from './constants';
import { whileLoading } from './loading';

/** For a request whose failure nobody has to hear of. Gives what came, or nothing. */
export function* attempt<Answer>(request: SagaGenerator<Answer>): SagaGenerator<{ answer: Answer } | undefined> {
  try {
    return { answer: yield* request };
  } catch (error) {
    CrashReportService.captureGeneralBreadcrumb(`catalogue: ${getErrorMessage(error)}`);
    return undefined;
  }
}

/** What the catalogue can be filtered by. */
export function* fetchCatalogFilterOptions() {
  if (!(yield* select(isConnectedSelector))) return;
  yield* whileLoading(FLAGS.CATALOG_FILTER_OPTIONS_LOADING, function* load() {
    const outcome = yield* attempt(call(apiCall<CatalogFilterOptions | null>, { endpoint: '/catalog/filter-options' }));
    if (outcome?.answer) yield* put(storeFilterOptions(FilterTypes.trainings, { ...outcome.answer }));
  });
}
