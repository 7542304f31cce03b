/*
 * Loads single courses of the catalogue into the store, registers the learner for them, opens
 * their programme and sends reviews. The detail of a course plays two parts: it is what the page
 * shows, and it is the proof of what the platform holds when a request was refused or its answer
 * got lost. A change therefore runs in a fixed order: send it once, find out from the detail if
 * needed, load the detail, tell the learner, and try the detail once more if it failed. Loading
 * flags are kept by course. Choices whose fate is unknown are remembered in `openChoices`, outside
 * the store.
 */
import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeTraining } from '@/modules/catalog/actions';
import type { CatalogSessionAnswer, CatalogTrainingAnswer, TrainingSessionAnswer } from '@/modules/catalog/answers';
import { REGISTRATION_STATUS } from '@/modules/catalog/constants';
import { getTrainingFlagKey } from '@/modules/catalog/trainingFlags';
import { formatTraining, formatTrainingSessions, formatUpcomingSessions } from '@/modules/catalog/trainingFormatters';
import type { RegistrationOptions } from '@/modules/catalog/types';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { dropDraft } from '@/modules/drafts/actions';
import { storeFlag } from '@/modules/flags/actions';
import { userIdSelector } from '@/modules/profile/selectors';
import { fetchTabReviews, refreshReviews } from '@/modules/reviews/actions';
import { noteStanding } from '@/modules/trainings/actions';
import { MyTrainingListTypesProgress } from '@/modules/trainings/listTypes';
import { attempt } from '@/modules/workflows/attempt';
import { showFailure, Untold, withFailureToast } from '@/modules/workflows/failures';
import { askIfLost, findOut } from '@/modules/workflows/lostAnswers';
import { onlineOrTell } from '@/modules/workflows/offline';
import { openLater } from '@/modules/workflows/openLater';
import { watchLatestOfEach } from '@/modules/workflows/watchLatestOfEach';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { isUnanswered, noteUnanswered } from '@/platform/http';
import { AnalyticsService } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { EventBus } from '@/services/EventBus';
import { ToastsService } from '@/services/toasts/ToastsService';
import type { RootState } from '@/store/current';
import { deepEqual } from '@/utils/deepEqual';
import { toFormData } from '@/utils/formData';
import { Helpers } from '@/utils/Helpers';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  fetchTraining,
  postTrainingReview,
  refreshCatalogDetail,
  registerToTraining,
  registerToTrainingWithOptions,
  renewTraining,
  showTrainingProgram,
} from './actions';
import { PAUSE_BEFORE_SECOND_TRY } from './constants';
import {
  hasRegistrationSelector,
  isSameReview,
  isSessionRegistrationTypeSelector,
  isTrainingPrerequisitesDoneGenerator,
  ownReviewSelector,
  proposeSessionsSelector,
  registrationStatusSelector,
  trainingLastFetchDateSelector,
} from './selectors';
import type { RegistrationChoice, WrittenReview } from './types';

/**
 * Has to be asked anew whenever it matters, since the learner can move on while a saga waits. It
 * may give nothing, which the callers allow for.
 */
const getPageInFront = () => NavigationService.navigationRef.getCurrentRoute();

// The course itself.

function* fetchDetail(trainingId: number): SagaGenerator<void> {
  const path = `/trainings/Marlune/getMarluneTrainingDetails/${trainingId}`;
  // Stores only once the answer is there and formatted. A failure is thrown to the caller and
  // leaves what is held untouched.
  yield* put(storeTraining(trainingId, formatTraining(yield* getFromMiddleware<CatalogTrainingAnswer>(path))));
}

/** Tells whether the detail is there. */
function* updateDetail(trainingId: number): SagaGenerator<boolean> {
  // `fetchDetail` itself gives nothing. `attempt` wraps that nothing in an outcome when it
  // succeeds, and gives no outcome when it fails, so the wrapper alone tells the two apart.
  return Boolean(yield* attempt(fetchDetail(trainingId)));
}

/**
 * Runs inside the caller, whose loader therefore stays through the pause and the request. Callers
 * put it last, after the learner has been told. Its result is dropped: there is no third try.
 */
function* updateDetailLater(trainingId: number) {
  yield* delay(PAUSE_BEFORE_SECOND_TRY);
  yield* updateDetail(trainingId);
}

/** Whoever has gone elsewhere meanwhile stays there, also when that is another course. */
function replaceFailedPage(trainingId: number): void {
  const page = getPageInFront();
  const params: { trainingId?: unknown } = page?.params ?? {};
  // Without a page or without parameters the comparison fails as well, and nothing is replaced.
  if (page?.name !== 'CatalogTraining' || params.trainingId !== trainingId) return;
  // Names the page by its key, so that exactly the page that was checked is the one replaced.
  NavigationService.replaceRoute(page.key, 'Error', {
    title: 'error_page.no_catalog_training.title',
    subtitle: 'error_page.no_catalog_training.description',
  });
}

/** Whether the platform does not give it. Where nobody has answered, the page itself offers another try. */
function* isRefused(trainingId: number): SagaGenerator<boolean> {
  try {
    yield* fetchDetail(trainingId);
    return false;
  } catch (error) {
    reportFailure('A course of the catalogue could not be loaded:', error);
    // A lost answer gives `false` here, just as a loaded course does. The caller tells these two
    // apart by what the store holds.
    return !isUnanswered(error);
  }
}

function* fetchTrainingSaga({ payload: { trainingId, origin } }: ReturnType<typeof fetchTraining>) {
  yield* whileLoading(getTrainingFlagKey('TRAINING_LOADING', trainingId), function* load() {
    // Without a connection the second half is not run, so no request is made and nothing counts as
    // missing.
    const isMissing = (yield* select(isConnectedSelector)) && (yield* isRefused(trainingId));
    // Read after the request, so a course loaded just now counts as well as one held from before.
    // `null` means that it was never loaded.
    const isHeld = (yield* select(trainingLastFetchDateSelector, trainingId)) !== null;
    // Written in both cases, because a success has to take back the error of an earlier try. For a
    // refused course 999 that is not held, the flag becomes `true`; for a held course 2 without a
    // network it becomes `false`.
    yield* put(storeFlag(getTrainingFlagKey('TRAINING_ERROR', trainingId), !isHeld));
    // Only somebody who came by a link is taken to the error page. From elsewhere, the error flag
    // is all that a refusal leaves.
    if (isMissing && origin === 'deepLink') yield* call(replaceFailedPage, trainingId);
  });
}

function* renewTrainingSaga({ payload: { trainingId } }: ReturnType<typeof renewTraining>) {
  // Works silently: no loader, and a failure leaves the held course as it is.
  if (yield* select(isConnectedSelector)) yield* updateDetail(trainingId);
}

function* refreshCatalogDetailSaga({ payload: { trainingId } }: ReturnType<typeof refreshCatalogDetail>) {
  // Returns before the flag is raised, so without a connection neither a loader nor a message
  // appears.
  if (!(yield* select(isConnectedSelector))) return;
  yield* whileLoading(getTrainingFlagKey('CATALOG_TRAINING_REFRESH', trainingId), function* refresh() {
    // The reviews follow only when the detail has come, so a failed refresh gives one message and
    // no further request.
    if (yield* updateDetail(trainingId)) yield* put(refreshReviews(trainingId));
    else showFailure();
  });
}

// The registration.

/** Nothing when the learner has no choice. */
function* fetchOptions(trainingId: number) {
  const options: Partial<RegistrationOptions> = {};
  // The two questions are independent, and a course may offer periods, sessions or both. A failure
  // of either request is thrown and ends the registration.
  if (yield* select(isSessionRegistrationTypeSelector, trainingId)) {
    const path = `/trainingsessions/getTrainingSessions/${trainingId}`;
    options.trainingSessions = formatTrainingSessions(yield* getFromMiddleware<TrainingSessionAnswer[] | null>(path));
  }
  if (yield* select(proposeSessionsSelector, { trainingId })) {
    const path = `/sessions/TrainingBoard/getAllSessionFromTraining/${trainingId}`;
    const answer = yield* getFromMiddleware<{ upComingSession?: CatalogSessionAnswer[] } | null>(path);
    options.upComingSessions = formatUpcomingSessions(answer?.upComingSession);
  }
  // Counts the kinds of choice, not their entries: a course that proposes sessions but has none
  // coming up still gives options, and so leads to the dialog.
  return Object.keys(options).length > 0 ? options : undefined;
}

const subscribe = (trainingId: number, options = {}) => {
  // The further options follow `by`: `subscribe(2)` asks for `marluneSubscription/2?by=user`, and
  // a chosen period adds `&ts=602`.
  const query = Helpers.objectToQueryString({ by: 'user', ...options });
  return getFromMiddleware(`/trainings/Marlune/marluneSubscription/${trainingId}?${query}`);
};

/**
 * For what the platform takes only once. Where it refuses the request, or nobody hears its answer, the detail tells whether
 * it has something of the kind already. Gives that, or nothing when the request was accepted.
 */
const askOnce = <Held>(
  trainingId: number,
  request: SagaGenerator<unknown>,
  heldSelector: (state: RootState, trainingId: number) => Held | null,
): SagaGenerator<Held | undefined> =>
  askIfLost(
    function* send() {
      try {
        yield* request;
        // Leaves out the platform's own answer, because `undefined` is the sign for callers that
        // the request was accepted, as opposed to something it held already.
        return undefined;
      } catch (failure) {
        throw noteUnanswered(failure);
      }
    },
    function* findHeld(failure) {
      // The store may still show the state before the request, so the detail has to be loaded
      // before the selector is asked.
      yield* fetchDetail(trainingId);
      const held = yield* select(heldSelector, trainingId);
      // Nothing of the kind is held, so the request has truly failed. The first failure is passed
      // on, not a new one, and the learner hears about what they tried to do.
      if (!held) throw failure;
      return held;
    },
  );

function* isPending(trainingId: number) {
  // Reads what is held, so the detail has to be brought up to date first. A course without any
  // status is not pending.
  return (yield* select(registrationStatusSelector, trainingId)) === REGISTRATION_STATUS.PENDING;
}

function* showRegistration(trainingId: number): SagaGenerator<void> {
  const text = (yield* isPending(trainingId)) ? 'user_pending_approval' : 'user_registered';
  // `call` runs the function without its service as `this`, as it does with the other services
  // here. Such a function must not depend on `this`.
  yield* call(ToastsService.showSuccess, t(text));
}

function* celebrateRegistration(trainingId: number) {
  // The event goes out before the toast. This is only for a registration made at once; a choice,
  // or a registration found to exist already, gets the toast alone.
  yield* call(EventBus.emit, EventBus.EVENTS.SHOW_FEEDBACK);
  yield* showRegistration(trainingId);
}

/** The learner has changed what they had sent, and the platform has what came first. */
function* tellFirstCounts(): SagaGenerator<void> {
  yield* call(ToastsService.showError, t('first_one_counts'));
}

/**
 * What the platform has accepted is a success, whatever becomes of the detail behind it: otherwise the learner would
 * register again.
 */
function* confirmRegistration(trainingId: number, tell = showRegistration) {
  // Comes first because both `tell` and the check for approval read the status it brings. A
  // failure is only remembered here, not thrown, as the registration itself stands.
  const isKnown = yield* updateDetail(trainingId);
  yield* tell(trainingId);
  // Enters the course among those not started, with no progress and no score. One that awaits
  // approval is left out, as the learner cannot begin it yet.
  const standing = { trainingId, list: MyTrainingListTypesProgress.NotStarted, progress: 0, score: null };
  if (!(yield* isPending(trainingId))) yield* put(noteStanding(standing));
  // Last, so that the learner has not had to wait for the pause before reading the message.
  if (!isKnown) yield* updateDetailLater(trainingId);
}

const arePrerequisitesDoneSelector = isTrainingPrerequisitesDoneGenerator();

/** Tells whether the learner can be registered at once. If not, all that can be done now is done. */
function* prepareRegistration({ payload }: ReturnType<typeof registerToTraining>): SagaGenerator<boolean> {
  const { trainingId, setShowPrerequisitesDialog, setShowRegistrationDialog } = payload;
  // What is held may be of yesterday.
  yield* fetchDetail(trainingId);
  // A registration awaiting approval counts too. It may have been made on another device; sending
  // a second one would only be refused, so its state is told instead.
  if (yield* select(hasRegistrationSelector, trainingId)) {
    yield* showRegistration(trainingId);
    return false;
  }
  // Asked before the options, so that nobody picks a session of a course they may not take yet.
  if (!(yield* select(arePrerequisitesDoneSelector, trainingId))) {
    yield* call(setShowPrerequisitesDialog, true);
    return false;
  }
  const options = yield* fetchOptions(trainingId);
  if (!options) return true;
  // Stored before the dialog opens, since the dialog takes its offer from the store. The
  // registration then goes on with `registerToTrainingWithOptions`, and this one ends with
  // `false`.
  yield* put(storeTraining(trainingId, options));
  yield* call(setShowRegistrationDialog, true);
  return false;
}

const REGISTRATION_FAILED = 'A registration has failed:';

const registerToTrainingSaga = withFailureToast(
  REGISTRATION_FAILED,
  function* register(action: ReturnType<typeof registerToTraining>) {
    const { trainingId } = action.payload;
    yield* whileLoading(getTrainingFlagKey('REGISTER_LOADING', trainingId), function* registerAtOnce() {
      // Leaving here also lowers the flag, so no loader turns behind an opened dialog.
      if (!(yield* prepareRegistration(action))) return;
      // The result is of no interest: without a choice, a registration found on the platform is as
      // good as one accepted now. A real failure is thrown past the confirmation to
      // `withFailureToast`.
      yield* askOnce(trainingId, subscribe(trainingId), hasRegistrationSelector);
      yield* confirmRegistration(trainingId, celebrateRegistration);
    });
  },
);

const logChoice = (name: string) => call(AnalyticsService.logEvent, name, { origin: 'Catalog' });

function* registerToGroup(trainingId: number, sessionGroupId: number) {
  // Group 501 for the learner 7 becomes the fields `sessiongroup[]` = 501 and `users` = 7.
  const form = toFormData({ 'sessiongroup[]': sessionGroupId, users: yield* select(userIdSelector) });
  yield* sendToMiddleware('POST', `/users/addUserToTraining/${trainingId}`, form);
  // Comes after the request, so it is not logged when that throws. The choices in
  // `registerToSessions` are logged before theirs.
  yield* logChoice('SubscribeToSessionGroup');
}

function* registerToSessions(trainingId: number, { trainingSession, physicalSessions }: RegistrationChoice) {
  if (trainingSession) yield* logChoice('SubscribeToTrainingSession');
  if (physicalSessions) yield* logChoice('SubscribeToSessions');
  // Makes one parameter for each module: `{ 62: 621, 63: 631 }` becomes
  // `modulesession-62=621&modulesession-63=631`. An empty object adds none, but has been logged
  // above as a choice.
  const sessions = Object.entries(physicalSessions ?? {}).map(([module, session]) => [
    `modulesession-${module}`,
    session,
  ]);
  yield* subscribe(trainingId, { ts: trainingSession, ...Object.fromEntries(sessions) });
}

/** By the course: what was chosen, as long as nobody knows whether it has arrived. */
const openChoices = new Map<number, RegistrationChoice>();

/** Gives whether the platform has this choice. It takes the first one alone, and accepts all others without a word. */
function* sendChoice(trainingId: number, choice: RegistrationChoice): SagaGenerator<boolean> {
  const open = openChoices.get(trainingId);
  // Only a choice that ended without any word from the platform is found here. It has to be
  // cleared up before a new one is sent, as the earlier one may have been taken.
  if (open) {
    // If this fails too, it throws: nothing is sent, and the open choice is kept for the next try.
    yield* findOut(() => fetchDetail(trainingId));
    openChoices.delete(trainingId);
    // With a registration there, the earlier choice is the one that counts. After period 602,
    // choosing 602 again gives `true`, while 601 gives `false`. Without a registration the earlier
    // choice never arrived, and the new one is sent below.
    if (yield* select(hasRegistrationSelector, trainingId)) return deepEqual(open, choice);
  }
  const { sessionGroupId } = choice;
  // A group takes precedence: when one is chosen, period and sessions are not sent.
  const request = sessionGroupId ? registerToGroup(trainingId, sessionGroupId) : registerToSessions(trainingId, choice);
  try {
    yield* askOnce(trainingId, request, hasRegistrationSelector);
    return true;
  } catch (failure) {
    // After a clear refusal there is nothing to clear up, so only an unknown outcome is
    // remembered. The failure is thrown on either way, which keeps the dialog open and lets the
    // learner be told.
    if (failure instanceof Untold) openChoices.set(trainingId, choice);
    throw failure;
  }
}

/**
 * The order of the wrappers matters: the connection is checked before the flag is raised, so an
 * offline press gives a message and no loader, and any failure within reaches the toast.
 */
const registerToTrainingWithOptionsSaga = withFailureToast(
  REGISTRATION_FAILED,
  onlineOrTell(function* register({ payload }: ReturnType<typeof registerToTrainingWithOptions>) {
    // Takes the dialog's function out, so that `choice` holds only what was chosen. `sendChoice`
    // compares two choices by their content, and a function among it could make equal ones differ.
    const { trainingId, setShowRegistrationDialog, ...choice } = payload;
    yield* whileLoading(
      getTrainingFlagKey('REGISTER_WITH_OPTIONS_LOADING', trainingId),
      function* registerWithChoice() {
        const isTaken = yield* sendChoice(trainingId, choice);
        // Reached only when the platform has a registration, be it this choice or an earlier one.
        // A failure skips it, and the learner can choose again.
        yield* call(setShowRegistrationDialog, false);
        yield* confirmRegistration(trainingId, isTaken ? showRegistration : tellFirstCounts);
      },
    );
  }),
);

// What else the page offers.

function* fetchProgramAddress(trainingId: number) {
  const path = `/documents/getTrainingProgram/${trainingId}?type=trainingProgram`;
  const program = yield* getFromMiddleware<{ token?: string; iddocument?: number | string } | null>(path);
  // Turns an incomplete answer into a failure, so that no address is built from a missing id or
  // token.
  if (!program?.token || !program.iddocument) throw new Error('The course has no programme');
  // Both parts go into an address: the id '4 2' becomes '4%202', and the ampersand in 'a&b'
  // becomes '%26' instead of starting a new parameter.
  const [id, token] = [program.iddocument, program.token].map(encodeURIComponent);
  const file = yield* getFromMiddleware<{ url?: string } | null>(`/documents/downloadDocument/${id}?token=${token}`);
  return file?.url;
}

function* showTrainingProgramSaga({ payload: { trainingId } }: ReturnType<typeof showTrainingProgram>) {
  // Nothing may be waited for before this line, because the opening has to start within the press
  // itself. The address is handed over later, when `load` has ended.
  yield* openLater(() =>
    whileLoading(getTrainingFlagKey('CATALOG_TRAINING_PROGRAM_LOADING', trainingId), function* load() {
      // `attempt` keeps a failure from being thrown into the opening, which then gets `undefined`
      // in place of an address while the learner reads the message.
      const outcome = yield* attempt(fetchProgramAddress(trainingId));
      if (!outcome) showFailure();
      return outcome?.answer;
    }),
  );
}

function* sendReview(trainingId: number, review: WrittenReview) {
  const body = toFormData({
    'review-title': review.title,
    'review-content': review.content,
    'review-value': review.rating,
    'review-share': review.share,
  });
  const request = sendToMiddleware('POST', `/reviews/Marlune/post_review/${trainingId}`, body);
  // Gives nothing when this review was accepted, or the learner's review that the platform held
  // already. The second case needs a look at what it says.
  return yield* askOnce(trainingId, request, ownReviewSelector);
}

const postTrainingReviewSaga = withFailureToast(
  'A review could not be sent:',
  function* post({ payload: { trainingId, ...review } }: ReturnType<typeof postTrainingReview>) {
    // Read before anything is sent, while the form of this review is still the page in front.
    const form = getPageInFront()?.key;
    yield* whileLoading(getTrainingFlagKey('CATALOG_TRAINING_POST_REVIEW_LOADING', trainingId), function* send() {
      const held = yield* sendReview(trainingId, review);
      // When a review was found, `askOnce` has just loaded the detail, and asking again would
      // bring nothing new.
      const isKnown = held !== undefined || (yield* updateDetail(trainingId));
      yield* put(fetchTabReviews(trainingId));
      // The platform holds another text than the one just sent. Returning here leaves both the
      // form and the draft as they are, so the learner's newer words are not lost.
      if (held && !isSameReview(held, review)) {
        yield* tellFirstCounts();
        return;
      }
      // The learner may have left the form, or opened another one, while the answer was under way.
      // Only the same key may be closed; where no page was in front at the start, there is nothing
      // to close.
      if (form && getPageInFront()?.key === form) yield* call(NavigationService.leaveRoute, form);
      yield* put(dropDraft(`review ${trainingId}`, review));
      yield* call(ToastsService.showSuccess, t('review_sent'));
      if (!isKnown) yield* updateDetailLater(trainingId);
    });
  },
);

/**
 * The key by which the watchers below tell courses apart. Each action listed there needs a
 * `trainingId` in its payload.
 */
const trainingOf = ({ payload }: { payload: { trainingId: number } }): number => payload.trainingId;

/**
 * Each kind of action has its own watcher. A second `fetchTraining` for course 2 takes the place
 * of the first, while one for course 3 runs beside it. An action that is not listed here starts no
 * saga of this module.
 */
export const catalogTrainingSagas = [
  watchLatestOfEach(fetchTraining, trainingOf, fetchTrainingSaga),
  watchLatestOfEach(renewTraining, trainingOf, renewTrainingSaga),
  watchLatestOfEach(refreshCatalogDetail, trainingOf, refreshCatalogDetailSaga),
  watchLatestOfEach(registerToTraining, trainingOf, registerToTrainingSaga),
  watchLatestOfEach(registerToTrainingWithOptions, trainingOf, registerToTrainingWithOptionsSaga),
  watchLatestOfEach(showTrainingProgram, trainingOf, showTrainingProgramSaga),
  watchLatestOfEach(postTrainingReview, trainingOf, postTrainingReviewSaga),
];
