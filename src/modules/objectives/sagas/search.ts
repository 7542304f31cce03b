import { call, cancelled, delay, put, select, take } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { FLAGS } from '@/modules/deepLinks/constants';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { showFailure } from '@/modules/workflows/failures';
import { watchLatest } from '@/modules/workflows/watchers';
import { EVENTS, EventBus } from '@/services/EventBus';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  navigateTabByObjectiveId,
  navigateToObjectives,
  storeSelectedFilters,
  storeSelectedFiltersAndNavigateToThePopulatedTab,
} from '../actions';
import { getObjectivesFlagKey, SEARCH_ORDER } from '../constants';
import { toFiltersQuery } from '../filters';
import { objectiveByIdSelector, screenSelector } from '../listSelectors';
import { isObjectivesActivatedSelector } from '../selectors';
import { tabByRoute } from '../tabs';
import type { ObjectivesFiltersValue, ObjectivesKind } from '../types';
import { isInFront } from './isInFront';
import { loadObjectives, loadUntilFound } from './pages';

const NO_ACCESS = {
  title: 'error_page.no_objectives_access.title',
  subtitle: 'error_page.no_objectives_access.description',
} as const;
const NO_OBJECTIVE = {
  title: 'error_page.no_objective.title',
  subtitle: 'error_page.no_objective.description',
} as const;

/** With new filters the lists begin anew. */
function* changeFilters(filters?: ObjectivesFiltersValue) {
  // What leaves everything in the lists is no filter.
  yield* put(storeSelectedFilters(filters && toFiltersQuery(filters) ? filters : undefined));
  for (const kind of SEARCH_ORDER) {
    yield* put(storeFlag(getObjectivesFlagKey('ERROR', kind), false));
    // Nobody waits for the answer to the former ones.
    yield* put(storeFlag(getObjectivesFlagKey('LOADING', kind), false));
  }
}

/** One request for each list: where a tab has asked for it, this one waits for the answer. */
function* hasObjectives(kind: ObjectivesKind) {
  const loading = getObjectivesFlagKey('LOADING', kind);
  while (yield* select(flagSelector, loading)) yield* take(loading);
  const hasFailed = yield* select(flagSelector, getObjectivesFlagKey('ERROR', kind));
  if (!hasFailed && (yield* select(screenSelector, kind)).lastFetchDate === null) {
    yield* loadObjectives({ kind, isFirst: true, loading: 'LOADING', error: 'ERROR' });
  }
  return (yield* select(screenSelector, kind)).list.length > 0;
}

function* fetchObjectivesByFilters({
  payload: { filters, currentIndex, routes },
}: ReturnType<typeof storeSelectedFiltersAndNavigateToThePopulatedTab>) {
  if (filters && !(yield* select(isConnectedSelector))) {
    showFailure();
    return;
  }
  yield* changeFilters(filters);
  if (!filters) return;

  // The opened tabs notice that their lists are gone, and ask for them in this very turn.
  yield* delay(0);
  const current = routes[currentIndex]?.key ?? 'ongoing';
  for (const kind of new Set([current, ...SEARCH_ORDER])) {
    if (!(yield* hasObjectives(kind))) continue;
    const index = routes.findIndex(({ key }) => key === kind);
    if (kind !== current && index >= 0 && isInFront()) EventBus.emit(EVENTS.NAVIGATE_TO_OTHER_TAB, index);
    return;
  }
}

/** First in the lists as they are now: a goal can have moved from one to the next. */
function* findObjective(id: number) {
  if (yield* select(isConnectedSelector)) {
    for (const kind of SEARCH_ORDER) {
      const outcome = yield* loadObjectives({ kind, isFirst: true });
      if (outcome === 'stored' && (yield* select(screenSelector, kind)).list.includes(id)) return kind;
    }
    // Later than all first pages, where most goals stand: they can be many.
    for (const kind of SEARCH_ORDER) if (yield* loadUntilFound(kind, id)) return kind;
  }
  return yield* select(objectiveByIdSelector, id);
}

function* showObjective(id: number, isLink: boolean) {
  if (!id) return NavigationService.navigate('Error');
  if (!(yield* select(isObjectivesActivatedSelector))) return NavigationService.navigate('Error', NO_ACCESS);

  yield* changeFilters();
  const kind = yield* findObjective(id);
  // Whoever has waited too long is elsewhere by now.
  if (isLink && !(yield* select(flagSelector, FLAGS.DEEP_LINK_LOADING))) return;
  if (kind) NavigationService.navigate('Objectives', { id, index: tabByRoute[kind] });
  else NavigationService.navigate('Error', NO_OBJECTIVE);
}

function* navigateTabByObjectiveIdSaga({ payload }: ReturnType<typeof navigateTabByObjectiveId>) {
  const isLink = payload.origin === 'deepLink';
  try {
    yield* call(showObjective, payload.selectedObjectiveId, isLink);
  } finally {
    // A newer link has a loader of its own.
    if (isLink && !(yield* cancelled())) yield* put(storeFlag(FLAGS.DEEP_LINK_LOADING, false));
  }
}

function* navigateToObjectivesSaga() {
  if (yield* select(isObjectivesActivatedSelector)) NavigationService.navigate('Objectives');
  else NavigationService.navigate('Error', NO_ACCESS);
}

export const searchSagas = [
  // A newer search ends the one before, which would move the screen by filters that no longer count.
  watchLatest(storeSelectedFiltersAndNavigateToThePopulatedTab, fetchObjectivesByFilters),
  watchLatest(navigateTabByObjectiveId, navigateTabByObjectiveIdSaga),
  watchLatest(navigateToObjectives, navigateToObjectivesSaga),
];
