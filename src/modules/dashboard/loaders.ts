/*
 * Fetches the sections of the home screen and stores them, one saga for each section. A loader
 * asks the server, passes the answer through a formatter and puts the result into the store.
 * sectionLoader wraps each of them so that a failure is reported and ends there, and so that the
 * section's loading flag is lowered afterwards. The exported loaders take no arguments and share
 * no state but the store, so they can run side by side; the last one merely asks for a check of
 * the downloaded steps.
 */
import { call, put, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { apiCall } from '@/modules/apiCall';
import { isPalvexCustomerSelector } from '@/modules/authentication/selectors/addresses';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { formatObjectiveList } from '@/modules/objectives/formatters';
import type { PathsAnswer } from '@/modules/paths/answers';
import { userIdSelector } from '@/modules/profile/selectors';
import { loadProfile } from '@/modules/profile/sharedSagas';
import { askForSessions } from '@/modules/sessions/askForSessions';
import { storeUpcomingSessions as storeAllUpcomingSessions } from '@/modules/sessions/upcoming/actions';
import type { UpcomingSessionAnswer } from '@/modules/sessions/upcoming/answers';
import { formatUpcomingSessions as formatAllUpcomingSessions } from '@/modules/sessions/upcoming/formatters';
import { checkDownloadSteps } from '@/modules/steps/actions';
import { stepsOfflineListSelector } from '@/modules/steps/selectors/offline';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { Helpers } from '@/utils/Helpers';
import { storeObjectives, storeQuickLinks, storeTrainingPaths, storeTrainings, storeUpcomingSessions } from './actions';
import type { CustomFieldValueAnswer, DashboardObjectivesAnswer, DashboardTrainingsAnswer } from './answers';
import { DashboardListEndpoint, FLAGS, ITEMS_PER_PAGE } from './constants';
import { formatQuickLinks, formatTrainingPaths, formatTrainingsMigrated, formatUpcomingSessions } from './formatters';

const toQuery = Helpers.objectToQueryParams;

/**
 * The addresses are put together once, when the module is loaded, so nothing in them may depend on
 * the user or the state.
 */
const SESSIONS = `/sessions/getUserUpcomingSessions${toQuery({ limit: ITEMS_PER_PAGE })}`;
const TRAININGS = { endpoint: DashboardListEndpoint.DashboardTrainings, params: { limit: ITEMS_PER_PAGE } };
const PATHS = `/paths/getMyPathtrainings${toQuery({ page: 1, limit: ITEMS_PER_PAGE, orderByProgress: true })}`;
const OBJECTIVES = `/objectives/getMyObjectives${toQuery({
  itemsPerPage: ITEMS_PER_PAGE,
  page: 1,
  order: 'desc',
  sort: 'progress.subscription',
  progress: 'notstarted.ongoing',
})}`;

function* loadUpcomingSessions() {
  const answer = yield* askForSessions<UpcomingSessionAnswer[] | null>(SESSIONS);
  const { list, items } = formatUpcomingSessions(answer);
  yield* put(storeUpcomingSessions(list, items));
  const all = formatAllUpcomingSessions(answer);
  // One answer fills two parts of the store. A full page is taken as a sign that more sessions may
  // follow: with exactly ITEMS_PER_PAGE of them the last argument is true, with one less it is
  // false.
  yield* put(storeAllUpcomingSessions(all.list, all.items, all.list.length === ITEMS_PER_PAGE));
}

function* loadTrainings() {
  const answer = yield* call(apiCall<DashboardTrainingsAnswer | null>, TRAININGS);
  // No answer stores an empty list here, which clears the section. loadObjectives does otherwise:
  // without an answer it leaves the stored objectives as they are.
  const { list, items } = formatTrainingsMigrated(answer?.trainings ?? []);
  yield* put(storeTrainings(list, items));
}

function* loadTrainingPaths() {
  const { list, items } = formatTrainingPaths(yield* getFromMiddleware<PathsAnswer | null>(PATHS));
  yield* put(storeTrainingPaths(list, items));
}

function* loadObjectives() {
  const answer = yield* getFromMiddleware<DashboardObjectivesAnswer | null>(OBJECTIVES);
  if (!answer) return;
  const { list, items } = formatObjectiveList(answer.objectives);
  yield* put(storeObjectives(list, items));
}

function* loadQuickLinks() {
  // For other customers nothing is requested or stored, but the section's flag is still lowered by
  // sectionLoader.
  if (!(yield* select(isPalvexCustomerSelector))) return;
  const path = `/customfields/getCustomfieldsForEntity/user/${yield* select(userIdSelector)}`;
  yield* put(storeQuickLinks(formatQuickLinks(yield* getFromMiddleware<CustomFieldValueAnswer[] | null>(path))));
}

/** What cannot be loaded leaves what its section shows, and disturbs no other. */
const sectionLoader = (flag: (typeof FLAGS)[keyof typeof FLAGS], load: () => unknown) =>
  function* loadSection() {
    // This return comes before the try, so the flag is not lowered here. The sagas that run the
    // loaders lower the flags themselves.
    if (!(yield* select(isConnectedSelector))) return;
    try {
      yield* call(load);
    } catch (error) {
      // The error must not go further: the loaders run together under one all effect, which would
      // cancel the others as soon as one of them threw.
      reportFailure(`Home could not be loaded (${flag}):`, error);
    } finally {
      // A finally block also runs when the saga is cancelled, so a load that is broken off does
      // not leave its placeholder standing.
      yield* put(storeFlag(flag, false));
    }
  };

function* checkDownloads() {
  // This reads the store alone and needs no flag. With no offline steps, no action is sent.
  const stepIds = (yield* select(stepsOfflineListSelector)).map(({ id }) => id);
  if (stepIds.length > 0) yield* put(checkDownloadSteps(stepIds));
}

export const loaders = [
  sectionLoader(FLAGS.STATISTICS_LOADING, loadProfile),
  sectionLoader(FLAGS.SESSIONS_LOADING, loadUpcomingSessions),
  sectionLoader(FLAGS.TRAININGS_LOADING, loadTrainings),
  sectionLoader(FLAGS.TRAINING_PATHS_LOADING, loadTrainingPaths),
  sectionLoader(FLAGS.QUICK_LINKS_LOADING, loadQuickLinks),
  sectionLoader(FLAGS.OBJECTIVES_LOADING, loadObjectives),
  checkDownloads,
];
