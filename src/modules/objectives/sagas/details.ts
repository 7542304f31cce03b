import { all, call, put, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { userIdSelector } from '@/modules/profile/selectors';
import { attempt } from '@/modules/workflows/attempt';
import { showFailureAbove } from '@/modules/workflows/failures';
import { watchEvery } from '@/modules/workflows/watchers';
import { AnalyticsService } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { storeObjectiveData, toggleObjectiveDetails } from '../actions';
import type { ObjectiveInfoAnswer } from '../answers';
import { formatDetails } from '../formatters';
import { itemSelector, screenSelector } from '../listSelectors';
import type { ObjectiveRecord, ObjectivesKind } from '../types';

function* fetchDetails({ objectiveId }: ObjectiveRecord) {
  const path = `/objectives/getUserObjectiveInfo/${objectiveId}/${yield* select(userIdSelector)}`;
  const answer = yield* getFromMiddleware<ObjectiveInfoAnswer | null>(path);
  if (!answer) throw new Error('The details of the goal are missing');
  return formatDetails(answer);
}

function* openDetails(screenType: ObjectivesKind, id: number, objective: ObjectiveRecord, fetchDate: number) {
  const store = (data: Partial<ObjectiveRecord>) => put(storeObjectiveData(screenType, id, data));
  if (!(yield* select(isConnectedSelector))) {
    if (objective.detailsLastFetchDate) yield* store({ detailsState: 'opened' });
    else showFailureAbove();
    return;
  }
  yield* store({ detailsState: 'loading' });
  try {
    const details = yield* call(fetchDetails, objective);
    yield* store({ detailsLastFetchDate: fetchDate, detailsState: 'opened', details });
  } catch (error) {
    reportFailure('The details of a goal could not be loaded:', error);
    showFailureAbove();
    yield* store({ detailsState: 'closed' });
  }
}

function* toggleObjectiveDetailsSaga({ payload }: ReturnType<typeof toggleObjectiveDetails>) {
  const { screenType, id, lastFetchDate } = payload;
  const objective = yield* select(itemSelector, screenType, id);
  if (!objective) return;
  const { detailsState } = objective;
  AnalyticsService.logEvent('TOGGLE_OBJECTIVE_DETAILS', { detailsState });
  if (detailsState === 'opened') yield* put(storeObjectiveData(screenType, id, { detailsState: 'closed' }));
  if (detailsState === 'closed') yield* openDetails(screenType, id, objective, lastFetchDate);
}

/** Asks anew for all that is open in a list. What cannot be had stays as it was. */
export function* renewDetails(kind: ObjectivesKind) {
  const { list, items } = yield* select(screenSelector, kind);
  const opened = [...new Set(list)].flatMap((id) => {
    const objective = items[id];
    return objective?.detailsState === 'opened' ? [{ id, objective }] : [];
  });
  yield* all(
    opened.map(({ id, objective }) =>
      call(function* renew() {
        const renewed = yield* attempt(call(fetchDetails, objective));
        if (!renewed) return;
        yield* put(storeObjectiveData(kind, id, { details: renewed.answer, detailsLastFetchDate: Date.now() }));
      }),
    ),
  );
}

export const detailsSagas = [watchEvery(toggleObjectiveDetails, toggleObjectiveDetailsSaga)];
