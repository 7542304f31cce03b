import type { UnknownAction } from '@reduxjs/toolkit';
import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import type { FlagName } from '@/modules/flags/types';
import { showFailure } from '@/modules/workflows/failures';
import { loadPage } from '@/modules/workflows/loadPage';
import { watchEvery } from '@/modules/workflows/watchers';
import type { RootState } from '@/store/current';
import { Helpers } from '@/utils/Helpers';
import {
  fetchAssessments,
  fetchSkills,
  loadMoreAssessments,
  loadMoreSkills,
  refreshAssessments,
  refreshSkills,
  storeAssessments,
  storeSkills,
} from './actions';
import type { AssessmentAnswer, PageAnswer, SkillAnswer } from './answers';
import {
  getAssessmentsFlagKey,
  getSkillsFlagKey,
  type ListFlag,
  NB_ASSESSMENTS_PER_FETCH,
  NB_SKILLS_PER_FETCH,
  ORDER_DESC,
  SORT_DATE,
} from './constants';
import { formatAssessments, formatSkills } from './formatters';
import {
  assessmentsLastFetchDateSelector,
  assessmentsNextCursorSelector,
  skillsLastFetchDateSelector,
  skillsNextCursorSelector,
} from './selectors';

/** Milliseconds, so that whoever scrolls on and on does not ask for every page at once. */
const PAUSE_BEFORE_NEXT_PAGE = 400;

/** Skills of a course, or assessments of a skill: they differ in this alone. */
interface List {
  path: string;
  size: number;
  getFlag: (key: ListFlag) => FlagName;
  lastFetchDateSelector: (state: RootState) => number | null;
  nextCursorSelector: (state: RootState) => string | null;
  /** Stores a page. The first one takes the place of those that are held. */
  store: (answer: PageAnswer<never>, isFirst: boolean) => UnknownAction;
}

const skillsOf = ({ trainingId }: ReturnType<typeof fetchSkills>['payload']): List => ({
  path: `/skills/mobile/getSkillsByTraining/${trainingId}`,
  size: NB_SKILLS_PER_FETCH,
  getFlag: (key) => getSkillsFlagKey(key, trainingId),
  lastFetchDateSelector: (state) => skillsLastFetchDateSelector(state, trainingId),
  nextCursorSelector: (state) => skillsNextCursorSelector(state, trainingId),
  store: (answer: PageAnswer<SkillAnswer>, isFirst) => storeSkills(trainingId, formatSkills(answer), isFirst),
});

const assessmentsOf = ({ trainingId, skillId }: ReturnType<typeof fetchAssessments>['payload']): List => ({
  path: `/skills/mobile/getAssessmentsByTrainingAndSkill/${trainingId}/${skillId}`,
  size: NB_ASSESSMENTS_PER_FETCH,
  getFlag: (key) => getAssessmentsFlagKey(key, trainingId, skillId),
  lastFetchDateSelector: (state) => assessmentsLastFetchDateSelector(state, trainingId, skillId),
  nextCursorSelector: (state) => assessmentsNextCursorSelector(state, trainingId, skillId),
  store: (answer: PageAnswer<AssessmentAnswer>, isFirst) =>
    storeAssessments(trainingId, skillId, formatAssessments(answer), isFirst),
});

/** A complete list is asked for from its beginning once more before it says so. */
const load = ({ path, size, getFlag, nextCursorSelector, store }: List, loading: ListFlag, error?: ListFlag) => {
  const isNext = loading === 'IS_LOADING_MORE';
  return loadPage({
    list: path,
    isFirst: !isNext,
    flags: { loading: getFlag(loading), error: error && getFlag(error) },
    filterSelector: () => undefined,
    *request() {
      if (isNext) yield* delay(PAUSE_BEFORE_NEXT_PAGE);
      const after = isNext ? yield* select(nextCursorSelector) : null;
      const query = Helpers.objectToQueryString({ size, order: ORDER_DESC, sort: SORT_DATE, after });
      return { after, answer: yield* getFromMiddleware<PageAnswer<never>>(`${path}?${query}`) };
    },
    *store({ after, answer }) {
      yield* put(store(answer, !after));
      yield* put(storeFlag(getFlag('LOADING_MORE_ERROR'), false));
      yield* put(storeFlag(getFlag('HAS_LOADED_ALL'), isNext && !(yield* select(nextCursorSelector))));
    },
  });
};

/** Without a network the stored pages will do. */
function* open(list: List): SagaGenerator<void> {
  if (yield* select(isConnectedSelector)) yield* load(list, 'LOADING', 'ERROR');
  else yield* put(storeFlag(list.getFlag('ERROR'), (yield* select(list.lastFetchDateSelector)) === null));
}

function* refresh(list: List): SagaGenerator<void> {
  if ((yield* load(list, 'REFRESHING')) === 'failed') showFailure();
}

function* loadMore(list: List): SagaGenerator<void> {
  yield* load(list, 'IS_LOADING_MORE', 'LOADING_MORE_ERROR');
}

// `loadPage` sees to it that of each list the latest first page counts, and one further page comes at a time.
export const skillsSagas = [
  watchEvery(fetchSkills, ({ payload }) => call(open, skillsOf(payload))),
  watchEvery(refreshSkills, ({ payload }) => call(refresh, skillsOf(payload))),
  watchEvery(loadMoreSkills, ({ payload }) => call(loadMore, skillsOf(payload))),
  watchEvery(fetchAssessments, ({ payload }) => call(open, assessmentsOf(payload))),
  watchEvery(refreshAssessments, ({ payload }) => call(refresh, assessmentsOf(payload))),
  watchEvery(loadMoreAssessments, ({ payload }) => call(loadMore, assessmentsOf(payload))),
];
