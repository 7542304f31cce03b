/*
 * Runs the sagas of this module against a test platform that answers requests, and checks what the
 * learner is told and what was sent. Toasts, events, navigation and the dialog callbacks are
 * replaced by recorders that write into one list, `seen`, so that a test can compare them together
 * with their order. A typical test dispatches an action, waits until no loading flag is raised,
 * and then compares `seen`, the recorded requests and the store. Faults are put on the platform
 * before the request they are meant for, and are used up by it. Store, list and spies are set up
 * anew before each test.
 */
import { storeTraining } from '@/modules/catalog/actions';
import { getTrainingFlagKey } from '@/modules/catalog/trainingFlags';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import {
  goOffline,
  goOnline,
  prepareTestPlatform,
  startTestSession,
  type TestSession,
} from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { storeProfile } from '@/modules/profile/actions';
import { AnalyticsService } from '@/services/AnalyticsService';
import { EventBus } from '@/services/EventBus';
import { LinkingService } from '@/services/linking/LinkingService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  fetchTraining,
  postTrainingReview,
  refreshCatalogDetail,
  registerToTraining,
  registerToTrainingWithOptions,
  showTrainingProgram,
} from './actions';
import { catalogTrainingSagas } from './sagas';
import { registrationDataForDialogGenerator, registrationStatusSelector } from './selectors';
import type { RegistrationChoice } from './types';

// The second try of a detail waits for this pause. It has to be long enough for a test to look at
// the state before that try, and short enough to wait for.
jest.mock('./constants', () => ({ PAUSE_BEFORE_SECOND_TRY: 1000 }));
jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 500] }));

const DETAIL = '/mw/trainings/Marlune/getMarluneTrainingDetails/';
const SUBSCRIPTION = '/mw/trainings/Marlune/marluneSubscription/';
const SETTINGS = { catalog: { proposesessions: true }, classroomsession: { usegroupedsession: true } };

const platform = prepareTestPlatform();
let store: TestSession['store'];
/** What the learner was told and shown, in its order. */
let seen: unknown[];

/**
 * Looks up `seen` when it is called, not when it is made. The recorders in the test tables are
 * made before any `beforeEach` has run, and still write into the list of the test that uses them.
 * `void` makes the recorder give back nothing.
 */
const note =
  (name: string) =>
  (...args: unknown[]) =>
    void seen.push([name, ...args]);

/** By the ends of their addresses. */
const asked = async () =>
  (await platform.requests())
    .filter(({ path }) => /Marlune\/|Session|addUser|documents|post_review/.test(path))
    .map(({ path }) => path.replace(/^\/mw\/\w+\/(Marlune\/)?/, ''));

/**
 * A flag that was never stored counts as not raised, because only `true` does.
 */
const isRaised = (name: Parameters<typeof getTrainingFlagKey>[0], trainingId: number) =>
  store.getState().flags[getTrainingFlagKey(name, trainingId)] === true;

/**
 * Waits for the sagas by their flags: any raised flag with LOADING or REFRESH in its name keeps it
 * waiting, while TRAINING_ERROR does not. It has to be called after the dispatch that raises the
 * flag, or it would find everything quiet and end at once.
 */
const isQuiet = () =>
  until(() => !Object.entries(store.getState().flags).some(([name, value]) => value && /LOADING|REFRESH/.test(name)));

/**
 * Answers the next `times` GET requests for the path with a 500, so the platform has spoken and
 * refused. For an answer that never comes, the tests use `drop` instead.
 */
const fail = (path: string, times = 1) => platform.addFault({ method: 'GET', path, status: 500, times });

/**
 * Ends only when the loader has gone, which includes a second try of the detail where the saga
 * makes one.
 */
const register = async (trainingId: number) => {
  store.dispatch(registerToTraining(trainingId, note('requirements'), note('dialog')));
  await isQuiet();
};

/**
 * Goes straight to the choice, without `register` before it. A test that wants the dialog to have
 * been opened has to call that first.
 */
const choose = async (trainingId: number, choice: RegistrationChoice) => {
  store.dispatch(registerToTrainingWithOptions(trainingId, choice, note('dialog')));
  await isQuiet();
};

/**
 * Sets the page in front until the next `goTo` or the end of the test. The default key is made of
 * both arguments, so `goTo('AddReview', 107)` gives 'AddReview-107'; a key of its own stands for
 * another page of the same name and course.
 */
const goTo = (name: string, trainingId: number, key = `${name}-${trainingId}`) =>
  jest.spyOn(NavigationService.navigationRef, 'getCurrentRoute').mockReturnValue({ key, name, params: { trainingId } });

beforeEach(async () => {
  // The session comes first, since all that is stored below goes into its store. The settings
  // switch on the offer of sessions, and the profile id 7 is what later appears as `users` in the
  // body of a group registration.
  ({ store } = await startTestSession(catalogTrainingSagas));
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, SETTINGS, {}));
  store.dispatch(storeProfile({ id: 7 }));
  seen = [];
  jest.spyOn(ToastsService, 'showSuccess').mockImplementation(note('success'));
  jest.spyOn(ToastsService, 'showError').mockImplementation(note('error'));
  jest.spyOn(EventBus, 'emit').mockImplementation(note('event'));
  jest.spyOn(NavigationService, 'leaveRoute').mockImplementation(note('leave'));
  jest.spyOn(NavigationService, 'replaceRoute').mockImplementation(note('replace'));
});
// Puts the real functions back, the route of `goTo` included, so no page in front is carried over
// into the next test.
afterEach(() => jest.restoreAllMocks());

const WENT_WRONG = ['error', 'Something went wrong, please try again later'];
const REGISTERED = ['success', 'You have been registered'];
const PENDING = ['success', 'Your registration is now awaiting approval by the administrator'];
const FEEDBACK = ['event', 'show-feedback'];

// One course for each way out of a registration. The feedback event stands before the toast
// because the saga emits it first. Where something is still to be done, the only entry is the
// dialog that was opened, and no registration is held.
test.each([
  ['registers at once', 2, [FEEDBACK, REGISTERED], 'validated'],
  ['waits for approval', 11, [FEEDBACK, PENDING], 'pending'],
  ['asks for other courses first', 12, [['requirements', true]], null],
  ['offers a choice', 6, [['dialog', true]], null],
  ['refuses', 24, [WENT_WRONG], null],
])('a course that %s', async (_, trainingId, expected, status) => {
  await register(trainingId);
  expect(seen).toEqual(expected);
  expect(registrationStatusSelector(store.getState(), trainingId)).toBe(status);
});

test('the periods and sessions on offer are those that can be chosen', async () => {
  const logged = jest.spyOn(AnalyticsService, 'logEvent').mockReturnValue();
  await register(6);
  const offer = registrationDataForDialogGenerator()(store.getState(), { trainingId: 6 });
  // `toMatchObject` ignores further fields of an object but not further entries of a list, so a
  // session too many on offer would fail here. Session 622 is offered although it has no seats
  // left, and says so.
  expect(offer).toMatchObject({
    trainingSessions: [{ id: 601 }, { id: 602 }],
    physicalSessions: [
      { id: 62, sessions: [{ id: 621 }, { id: 622, hasAvailableSeats: false }] },
      { id: 63, sessions: [{ id: 631 }] },
    ],
  });

  // Module 63 is written before 62 on purpose: JavaScript walks through number-like keys in
  // ascending order, so the query below has 62 first.
  await choose(6, { trainingSession: 602, physicalSessions: { 63: 631, 62: 621 } });
  expect(await asked()).toContain('marluneSubscription/6?by=user&ts=602&modulesession-62=621&modulesession-63=631');
  // The first entry is the dialog opened by `register`, which the cut leaves out.
  expect(seen.slice(1)).toEqual([['dialog', false], REGISTERED]);
  expect(logged.mock.calls.map(([name]) => name)).toEqual(['SubscribeToTrainingSession', 'SubscribeToSessions']);
});

test('what is on offer stays open until the platform has accepted a choice', async () => {
  // Group 502 is refused. No `['dialog', false]` may appear then, or the learner could not choose
  // again.
  await choose(5, { sessionGroupId: 502 });
  expect(seen).toEqual([WENT_WRONG]);
  await choose(5, { sessionGroupId: 501 });
  expect(seen.slice(1)).toEqual([['dialog', false], REGISTERED]);
  // Both tries went to the same address, so only the last request is the accepted one. Its form
  // values arrive as text, hence '501' and '7'.
  const [request] = (await platform.requests()).filter(({ path }) => path.includes('addUser')).slice(-1);
  expect(request?.body).toEqual({ 'sessiongroup[]': '501', users: '7' });
});

test('who has chosen can still have to wait for approval', async () => {
  await register(16);
  await choose(16, { physicalSessions: {} });
  expect(seen.slice(-1)).toEqual([PENDING]);
});

test.each([
  ['validated', 2, REGISTERED],
  ['pending', 16, PENDING],
])('who was registered elsewhere meanwhile (%s) is asked for nothing', async (status, trainingId, text) => {
  await choose(trainingId, { physicalSessions: {} });
  // Takes the registration out of the store while the platform keeps it. That is the state of a
  // device that has not heard of a registration made elsewhere.
  store.dispatch(storeTraining(trainingId, { registration: undefined }));
  // Marks how much was seen and asked so far, so that the comparisons below cover the second
  // registration alone. A single request for the detail has to be enough: nothing is subscribed
  // again and no dialog opens.
  const before = [seen.length, (await asked()).length] as const;
  await register(trainingId);
  expect(seen.slice(before[0])).toEqual([text]);
  expect((await asked()).slice(before[1])).toEqual([`getMarluneTrainingDetails/${trainingId}`]);
  expect(registrationStatusSelector(store.getState(), trainingId)).toBe(status);
});

test('an accepted registration is a success, and only the detail behind it is asked for again, later', async () => {
  // The detail before the registration is answered as ever.
  await platform.addFault({ method: 'GET', path: `${DETAIL}2` });
  // The faults for one address are used up in turn: the first detail passes, the second fails, and
  // the third is answered normally again.
  await fail(`${DETAIL}2`);
  // Not awaited here, because the state between the success message and the second try is what the
  // next lines look at.
  const registered = register(2);
  await until(() => seen.length > 0);
  const requests = ['getMarluneTrainingDetails/2', 'marluneSubscription/2?by=user', 'getMarluneTrainingDetails/2'];
  // By now the detail behind the registration has failed and the learner has read the success, but
  // the pause before the second try is still running. The fourth request shows up only after
  // `registered` has ended.
  expect(await asked()).toEqual(requests);
  await registered;
  expect(seen).toEqual([FEEDBACK, REGISTERED]);
  expect(await asked()).toEqual([...requests, 'getMarluneTrainingDetails/2']);
  // Only the last detail can have brought this status, as the one before it failed.
  expect(registrationStatusSelector(store.getState(), 2)).toBe('validated');
});

test('of each course the latest request counts, and no loader stays', async () => {
  // Slows down both requests for course 2, so that the second is dispatched while the first is
  // under way, and course 3 overtakes them.
  await platform.addFault({ method: 'GET', path: `${DETAIL}2`, delay: 500, times: 2 });
  for (const id of [2, 2, 3]) store.dispatch(fetchTraining(id));
  await until(() => !isRaised('TRAINING_LOADING', 3));
  expect(isRaised('TRAINING_LOADING', 2)).toBe(true);
  await isQuiet();
  // Course 3 was answered first and is held first. Course 2 is there once, although it was asked
  // for twice.
  expect(store.getState().catalog.all.map(({ id }) => id)).toEqual([3, 2]);
});

test('without a network a held course will do', () => {
  store.dispatch(storeConnectionState(false));
  // Even a course stored without any content counts as held, so 2 raises no error, while 3, of
  // which nothing is held, does.
  store.dispatch(storeTraining(2, {}));
  for (const id of [2, 3]) store.dispatch(fetchTraining(id));
  // Nothing is awaited in this test: without a connection no request is made, and the sagas have
  // run to their end when `dispatch` returns.
  expect([isRaised('TRAINING_ERROR', 2), isRaised('TRAINING_ERROR', 3)]).toEqual([false, true]);
  const { flags } = store.getState();
  store.dispatch(refreshCatalogDetail(2));
  store.dispatch(registerToTrainingWithOptions(2, {}, note('dialog')));
  // Equal flags show that neither action left a loader behind. The refresh stays silent, and only
  // the choice tells the learner about the connection.
  expect([store.getState().flags, seen]).toEqual([flags, [['error', 'No internet connection']]]);
});

// Course 999 is refused each time. The page is replaced only where both its name and its course
// still match, so a change in either one leaves the learner where they are.
test.each([
  ['is still in front', 'CatalogTraining', 999, true],
  ['has made way for another course', 'CatalogTraining', 2, false],
  ['is covered by another page', 'Reviews', 999, false],
])('a link to a course that is not there, whose page %s', async (_, name, trainingId, isReplaced) => {
  goTo(name, trainingId);
  store.dispatch(fetchTraining(999, 'deepLink'));
  await isQuiet();
  const error = { title: 'error_page.no_catalog_training.title' };
  expect(seen).toMatchObject(isReplaced ? [['replace', 'CatalogTraining-999', 'Error', error]] : []);
});

test('a link to a course whose answer gets lost leaves its page, which offers another try', async () => {
  goTo('CatalogTraining', 2);
  // The platform handles the request but its answer is dropped. That is no refusal, so the page is
  // not replaced and only its error flag is raised.
  await platform.addFault({ method: 'GET', path: `${DETAIL}2`, drop: 'after' });
  store.dispatch(fetchTraining(2, 'deepLink'));
  await isQuiet();
  expect([seen, isRaised('TRAINING_ERROR', 2)]).toEqual([[], true]);
});

test('the programme opens in the tab of the press', async () => {
  const opened = jest.spyOn(LinkingService, 'openUrlLater').mockResolvedValue();
  const address = () => opened.mock.lastCall?.[0];
  // The blank and the ampersand would break the address of the download if they were not encoded:
  // '4 2' has to become '4%202'.
  const body = JSON.stringify({ token: 'a&b', iddocument: '4 2' });
  await platform.addFault({ method: 'GET', path: '/mw/documents/getTrainingProgram/18', status: 200, body });
  store.dispatch(showTrainingProgram(18));
  // Checked directly after the dispatch, before any answer can have come: the opening has to begin
  // within the press, and the address follows later.
  expect(opened).toHaveBeenCalledTimes(1);
  // The download fails for this made-up document, so the promised address comes out empty and the
  // learner gets the failure message. The fault is used up by then, and the second press gets a
  // real address.
  expect(await address()).toBeUndefined();
  await isQuiet();
  expect(await asked()).toContain('downloadDocument/4%202?token=***');
  expect(seen).toEqual([WENT_WRONG]);

  store.dispatch(showTrainingProgram(18));
  expect(await address()).toMatch(/^http/);
});

/**
 * The blanks around the title and the rating of 0 are deliberate: they have to reach the platform
 * unchanged, and 0 must not be taken for a missing rating.
 */
const REVIEW = { title: ' Soap ', content: 'Clean.', rating: 0, share: true };

test('an accepted review closes its own form, also when the detail behind it fails', async () => {
  goTo('AddReview', 107);
  await fail(`${DETAIL}107`);
  store.dispatch(postTrainingReview(107, REVIEW));
  await isQuiet();
  expect(seen).toEqual([
    ['leave', 'AddReview-107'],
    ['success', 'Your review has been sent'],
  ]);
  // The first detail after the review failed, so this review can only come from the second try.
  expect(store.getState().catalog.all).toMatchObject([{ id: 107, userReview: { title: ' Soap ', value: 0 } }]);
});

const REVIEW_CALL = { method: 'POST', path: '/mw/reviews/Marlune/post_review/107' };
/**
 * The address without its query. The tests compare by its beginning, because the chosen period is
 * appended to it.
 */
const CHOICE_CALL = { method: 'GET', path: `${SUBSCRIPTION}6` };
const SENT = [
  ['leave', 'AddReview-107'],
  ['success', 'Your review has been sent'],
];
const MAY_HAVE_ARRIVED = ['error', 'No answer came. It may have gone through: please check before you try again.'];
const FIRST_COUNTS = ['error', 'What you sent first has arrived and counts. Your later changes were not accepted.'];
const sendReview = (review = REVIEW) => postTrainingReview(107, review);
/**
 * `physicalSessions` is empty but present, so the two choices in the tests below differ in nothing
 * but the period.
 */
const sendChoice = (trainingSession: number) =>
  registerToTrainingWithOptions(6, { trainingSession, physicalSessions: {} }, note('dialog'));

/** Once the platform has the call, and before its answer. */
const MISHAPS: [string, (trainingId: number) => Promise<void>][] = [
  ['is lost', async () => undefined],
  [
    'is lost in a tunnel',
    async (id) => {
      goOffline();
      await platform.addFault({ method: 'GET', path: DETAIL + id, drop: 'before' });
      // Longer than the 150 milliseconds by which the answer is delayed, so the answer is due
      // while the device is still offline.
      await createTimeout(250);
      goOnline();
    },
  ],
  [
    'is lost, and the platform is busy then',
    (id) => platform.addFault({ method: 'GET', path: DETAIL + id, status: 503 }),
  ],
];

describe.each(MISHAPS)('a change whose answer %s is done, and once:', (_, hinder) => {
  test.each<[string, { type: string }, { method: string; path: string }, seen: unknown[]]>([
    [
      'registration',
      registerToTraining(2, note(''), note('')),
      { method: 'GET', path: `${SUBSCRIPTION}2` },
      [FEEDBACK, REGISTERED],
    ],
    ['choice of a period', sendChoice(602), CHOICE_CALL, [['dialog', false], REGISTERED]],
    [
      'choice of a group',
      registerToTrainingWithOptions(5, { sessionGroupId: 501 }, note('dialog')),
      { method: 'POST', path: '/mw/users/addUserToTraining/5' },
      [['dialog', false], REGISTERED],
    ],
    ['review', sendReview(), REVIEW_CALL, SENT],
  ])('%s', async (_name, action, call, expected) => {
    // Only the review looks at the page in front; the other changes run the same with it.
    goTo('AddReview', 107);
    const count = async () => (await platform.requests()).filter(({ path }) => path.startsWith(call.path)).length;
    // The delay leaves time for the mishap between the arrival of the call and its lost answer.
    await platform.addFault({ ...call, delay: 150, drop: 'after' });
    store.dispatch(action);
    // The mishap has to wait for the call. For the plain registration a detail is asked for
    // beforehand, and a fault set too early would hit that one instead of the detail that finds
    // out what happened.
    await until(async () => (await count()) > 0);
    await hinder(Number(call.path.split('/').pop()));
    await isQuiet();
    // The count of 1 matters as much as the messages: what happened is found out from the detail,
    // and the change itself is not sent again.
    expect([seen, await count()]).toEqual([expected, 1]);
  });
});

// The line break in the first review checks that the same text is still recognised when it comes
// back from the platform. Where another review or period came first, the learner is told that it
// counts; the form then stays open, but the dialog closes.
test.each<[string, { type: string }, { type: string }, call: { method: string; path: string }, seen: unknown[]]>([
  [
    'the same review',
    sendReview({ ...REVIEW, content: 'Clean.\nSoft.' }),
    sendReview({ ...REVIEW, content: 'Clean.\nSoft.' }),
    REVIEW_CALL,
    SENT,
  ],
  [
    'a better review',
    sendReview(),
    sendReview({ ...REVIEW, content: 'Clean, and soft.' }),
    REVIEW_CALL,
    [FIRST_COUNTS],
  ],
  ['the same period', sendChoice(602), sendChoice(602), CHOICE_CALL, [['dialog', false], REGISTERED]],
  ['another period', sendChoice(602), sendChoice(601), CHOICE_CALL, [['dialog', false], FIRST_COUNTS]],
])('after a silence %s is sent: the learner reads what has become of it', async (_, first, second, call, expected) => {
  goTo('AddReview', 107);
  await platform.addFault({ ...call, drop: 'after' });
  // With both details failing too, nobody can tell whether the change has arrived, and the first
  // action has to end in that message.
  await fail(DETAIL + call.path.split('/').pop(), 2);
  store.dispatch(first);
  await isQuiet();
  expect(seen).toEqual([MAY_HAVE_ARRIVED]);
  store.dispatch(second);
  await isQuiet();
  expect(seen.slice(1)).toEqual(expected);
});

test('a form that was left, or refused, closes nothing', async () => {
  goTo('AddReview', 2);
  store.dispatch(postTrainingReview(2, REVIEW));
  await isQuiet();
  expect(seen).toEqual([WENT_WRONG]);

  goTo('AddReview', 107);
  store.dispatch(postTrainingReview(107, REVIEW));
  // The saga has noted the key 'AddReview-107' at the dispatch, and the answer is still to come.
  // Name and course of the new page are the same, so only the key keeps this other form from being
  // closed.
  goTo('AddReview', 107, 'another form');
  await isQuiet();
  expect(seen.slice(1)).toEqual([['success', 'Your review has been sent']]);
});
