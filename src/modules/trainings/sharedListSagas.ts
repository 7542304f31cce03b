import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFilterOptions } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { withLoading } from '@/modules/workflows/loading';
import { getErrorMessage } from '@/utils/errors';
import { filterEmptyValues } from '@/utils/records';
import type { MyTrainingsFilterOptions, MyTrainingsPage, MyTrainingsPageAnswer } from './answers';
import type { MyTrainingsFiltersDTO } from './filters';
import { FLAGS } from './flags';
import { MyTrainingsListEndpoint } from './listTypes';
import type { TrainingsProgress } from './types';

const PROGRESS = {
  not_started: { notStarted: true },
  in_progress: { onGoing: true, firstHalf: true, secondHalf: true },
  finished: { finished: true },
};

export const getFetchMyTrainingsProgressParams = (progress: TrainingsProgress) => ({ progress: PROGRESS[progress] });

interface ListRequest {
  page: number;
  type: TrainingsProgress;
  limit: number;
  filters: MyTrainingsFiltersDTO;
  /** Where there are any, the list has only those courses, however far the learner has got. */
  trainingIds: number[];
}

export function* fetchMyTrainingsByProgressList({
  page,
  type,
  limit,
  filters,
  trainingIds,
}: ListRequest): SagaGenerator<MyTrainingsPage> {
  const choice =
    trainingIds.length > 0
      ? { trainingIds }
      : { ...getFetchMyTrainingsProgressParams(type), ...filterEmptyValues(filters) };
  const answer = yield* call(apiCall<MyTrainingsPageAnswer>, {
    endpoint: MyTrainingsListEndpoint.trainingsByProgress,
    params: { page, ...choice, limit },
  });
  return { ...answer, data: answer.data ?? [] };
}

const loadFilterOptions = withLoading({ loading: FLAGS.MY_TRAININGS_FILTER_OPTIONS_LOADING }, function* loadOptions() {
  try {
    const options = yield* call(apiCall<MyTrainingsFilterOptions | null>, {
      endpoint: MyTrainingsListEndpoint.trainingsByProgressFilter,
    });
    if (options) yield* put(storeFilterOptions(FilterTypes.trainingsByProgress, { ...options }));
  } catch (error) {
    // The next list that is loaded asks again.
    console.warn('Error in loadFilterOptions', getErrorMessage(error));
  }
});

/** What the learner's courses can be filtered by. */
export function* fetchTrainingsByProgressFilterOptions() {
  if (yield* select(isConnectedSelector)) yield* call(loadFilterOptions);
}
