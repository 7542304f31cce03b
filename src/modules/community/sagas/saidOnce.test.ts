import { call } from 'typed-redux-saga';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeDraft } from '@/modules/drafts/actions';
import {
  goOffline,
  goOnline,
  prepareTestPlatform,
  startTestSession,
  type TestSession,
} from '@/modules/middleware/testSession';
import { until, untilQuiet } from '@/modules/middleware/until';
import { storeProfile } from '@/modules/profile/actions';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { toFormData } from '@/utils/formData';
import {
  createTalk,
  fetchTalk,
  loadOlderMessages,
  onTalkMute,
  pinUnpinMessage,
  postDeleteMessage,
  postMessage,
  postUpdatedMessage,
  reactToMessage,
  refreshMenu,
  refreshTalk,
} from '../actions';
import type { PostedMessageAnswer } from '../answers';
import { PLACE_FLAGS } from '../flagKeys';
import { formatMessage } from '../formatters/messages';
import { storedMessageSelector } from '../messageSelectors';
import { editMessage, storeInsertedMessage } from '../storeActions';
import { editedTextSelector } from '../writing';
import { communitySagas } from '.';

jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 50, 50, 1000] }));
jest.mock('@/services/permissions', () => ({ checkNotificationsIsAllowed: async () => true }));

const TALK = 12;
const OWN = 1202;
const WRITER = `text to talk ${TALK}` as const;

const platform = prepareTestPlatform();
let session: TestSession;
let showError: jest.SpyInstance;

const dispatch = (action: Parameters<TestSession['store']['dispatch']>[0]) => session.store.dispatch(action);
const state = () => session.store.getState();
const messages = () => state().community.talks.items[TALK]?.messages ?? [];
const said = (text: string) =>
  messages().filter((id) => storedMessageSelector(state(), id)?.content === `<p>${text}</p>`).length;
const callsTo = async (part: string) => (await platform.requests()).filter(({ path }) => path.includes(part)).length;

beforeEach(async () => {
  showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  jest.spyOn(console, 'log').mockReturnValue();
  session = await startTestSession(communitySagas);
  dispatch(storeFrontUrl(platform.url));
  dispatch(storeProfile({ id: 7, displayName: 'Lea Moreau' }));
  dispatch(fetchTalk(TALK));
  await until(() => messages().length);
});
afterEach(() => jest.restoreAllMocks());

/** As another run or tab of the app has left it: the platform gets the message, and nobody hears so. */
async function leaveOpenTry(text: string, delay: number): Promise<void> {
  const newest = Math.max(...messages());
  dispatch(storeDraft(WRITER, text));
  const drafts = [{ name: WRITER, draft: text }];
  dispatch(storeDraft(`sent ${WRITER}`, { words: [`<p>${text}</p>`], drafts, newest, end: Date.now() + 30_000 }));
  await platform.addFault({ method: 'POST', path: '/mw/communities/postMessage', delay });
  const form = toFormData({ talkId: TALK, messageContent: `<p>${text}</p>` });
  void session.run(() => call(() => sendToMiddleware('POST', '/communities/postMessage', form)));
}

test('a message that went out as the app was closed takes its text out of the writer, and is told to its readers', async () => {
  await leaveOpenTry('Closed', 0);
  await until(() => callsTo('/postMessage'));
  dispatch(fetchTalk(TALK));
  await until(() => state().drafts[WRITER] === undefined);
  expect([said('Closed'), state().drafts]).toEqual([1, {}]);
  await until(() => callsTo('notifyUsersMessageWasAdded'));
  expect(await callsTo('/postMessage')).toBe(1);
});

test('who presses again waits for what is still on its way', async () => {
  await leaveOpenTry('Slow', 1500);
  const onSuccess = jest.fn();
  dispatch(postMessage(TALK, undefined, 'Slow', onSuccess));
  await until(() => onSuccess.mock.calls.length);
  expect([said('Slow'), await callsTo('/postMessage'), state().drafts]).toEqual([1, 1, {}]);
});

test('as long as the platform cannot tell, it is open whether a message has arrived', async () => {
  await platform.addFault({ method: 'POST', path: '/mw/communities/postMessage', drop: 'after' });
  for (const status of [503, 429]) {
    await platform.addFault({ method: 'GET', path: '/mw/communities/getTalkMessages', status });
  }
  const onSuccess = jest.fn();
  const press = () => dispatch(postMessage(TALK, undefined, 'Open', onSuccess));
  press();
  await until(() => showError.mock.calls.length === 1);
  press();
  await until(() => showError.mock.calls.length === 2);
  press();
  await until(() => onSuccess.mock.calls.length);
  expect([said('Open'), await callsTo('/postMessage')]).toEqual([1, 1]);
  expect(showError.mock.calls).toEqual(Array(2).fill([expect.stringContaining('It may have gone through')]));
});

test.each(['unheard', 'live'])('a message that has arrived is found below all that was said since, %s', async (way) => {
  await leaveOpenTry('Early', 0);
  await until(() => callsTo('/postMessage'));
  function* say(form: FormData) {
    const answer = yield* sendToMiddleware<PostedMessageAnswer>('POST', '/communities/postMessage', form);
    const message = answer.insertedMessage && formatMessage(answer.insertedMessage);
    if (message && way === 'live') dispatch(storeInsertedMessage(TALK, Number(message.id), message));
  }
  for (let index = 0; index < 25; index += 1) {
    await session.run(() => say(toFormData({ talkId: TALK, messageContent: `<p>${index}</p>` })));
  }
  const onSuccess = jest.fn();
  dispatch(postMessage(TALK, undefined, 'Early', onSuccess));
  await until(() => onSuccess.mock.calls.length);
  expect([said('Early'), await callsTo('/postMessage')]).toEqual([1, 26]);
});

test('nobody waits for a try that began when the clock was ahead', async () => {
  const newest = Math.max(...messages());
  dispatch(storeDraft(`sent ${WRITER}`, { words: ['<p>Now</p>'], drafts: [], newest, end: Date.now() + 3_600_000 }));
  dispatch(postMessage(TALK, undefined, 'Now'));
  await until(() => said('Now'));
});

test('neither another photo nor one in a thread is taken for the photo that was on its way', async () => {
  const newest = Math.max(...messages());
  dispatch(storeDraft(`sent ${WRITER}`, { words: ['', 7], drafts: [], newest, end: 0 }));
  const sent = [{ fileIds: [8] }, { fileIds: [7, 8] }, { fileIds: [7], answeredMessageId: 1203 }, { fileIds: [7] }];
  for (const [index, { fileIds, ...place }] of sent.entries()) {
    const id = newest + 1 + index;
    const files = fileIds.map((fileId) => ({ id: fileId, type: 'image' }));
    const answer = { id, iduser: 7, username: '', displayname: '', content: '', files, ...place };
    dispatch(storeInsertedMessage(TALK, id, formatMessage(answer)));
  }
  await until(() => callsTo('notifyUsersMessageWasAdded'));
  expect(await callsTo(`notifyUsersMessageWasAdded/${newest + sent.length}`)).toBe(1);
});

test('the words of a change that was not taken wait, until the message is changed elsewhere', async () => {
  const read = () => editedTextSelector(state(), OWN);
  await platform.addFault({ method: 'POST', path: '/mw/communities/editMessage', status: 500 });
  dispatch(postUpdatedMessage(TALK, OWN, '<p>At nine</p>', [], read()));
  await until(() => showError.mock.calls.length);
  expect(read()).toBe('<p>At nine</p>');
  dispatch(editMessage(OWN, '<p>At ten</p>', TALK));
  expect(read()).toBe('<p>At ten</p>');
});

test('a reaction stands as it was pressed last, also on an older message whose answers are lost', async () => {
  await platform.reset('talks');
  session = await startTestSession(communitySagas);
  const [talkId, reaction] = [31, { method: 'POST', path: '/mw/communities/reactMessage', drop: 'after' } as const];
  const list = () => state().community.talks.items[talkId]?.messages ?? [];
  dispatch(fetchTalk(talkId));
  await until(() => list().length);
  const newest = list().length;
  dispatch(loadOlderMessages(talkId));
  await until(() => list().length > newest);
  const [, messageId = 0] = list();
  const press = () => dispatch(reactToMessage(messageId, 1, talkId));
  const countPages = () => callsTo('getTalkMessages');
  const read = async () => [
    storedMessageSelector(state(), messageId)?.usersReactions?.items[1]?.reacted,
    await callsTo('/reactMessage'),
    showError.mock.calls.length,
  ];
  /** Nobody tells what has become of it, so many times. */
  const pressUnheard = async (times: number) => {
    const before = await countPages();
    await platform.addFault(reaction);
    await platform.addFault({ method: 'GET', path: '/mw/communities/getTalkMessages', status: 503, times });
    press();
    return before + times;
  };

  const asked = await pressUnheard(1);
  press();
  press();
  await until(async () => (await countPages()) > asked);
  await createTimeout(50);
  expect(await read()).toEqual([true, 1, 0]);

  await pressUnheard(4);
  await until(() => showError.mock.calls.length);
  expect(await read()).toEqual([true, 2, 1]);
  // The reaction has arrived: another call would turn it once more.
  press();
  await createTimeout(200);
  expect(await read()).toEqual([false, 2, 1]);
});

/** The platform acts, and its answer does not come. So many calls tell what has become of it. */
const FAULTS: [string, calls: number, faults: object[], hasTunnel?: boolean][] = [
  ['whose answer is lost', 2, [{ drop: 'after' }]],
  ['before whose answer a tunnel comes', 2, [{ drop: 'after', delay: 300 }], true],
  ['on which a gateway gives up that is busy afterwards', 4, [{ drop: 'after' }, { status: 503, times: 2 }]],
];

const talk = () => state().community.talks.items[TALK];
const CHANGES: [string, method: string, path: string, action: Parameters<typeof dispatch>[0], read: () => unknown][] = [
  ['a pin', 'POST', 'pinMessage', pinUnpinMessage(TALK, OWN, false), () => talk()?.numTalkPinnedMessages === 2],
  ['an edit', 'POST', 'editMessage', postUpdatedMessage(TALK, OWN, '<p>New</p>', [], ''), () => said('New') === 1],
  ['a deletion', 'DELETE', `deleteMessage/${OWN}`, postDeleteMessage(TALK, OWN), () => !messages().includes(OWN)],
  ['a mute', 'PUT', 'updateNotificationMutedState', onTalkMute(TALK, 202, 1), () => talk()?.isMuted],
  [
    'a new talk',
    'POST',
    'createDirectMessageTalk',
    createTalk(8),
    () => state().community.boards.items[209]?.talks.length === 2,
  ],
];

describe.each(FAULTS)('a change %s', (_fault, calls, faults, hasTunnel) => {
  test.each(CHANGES)('%s is done, once', async (_, method, call, action, isDone) => {
    const path = `/mw/communities/${call}`;
    dispatch(refreshMenu());
    await untilQuiet(session.store);
    for (const fault of faults) await platform.addFault({ method, path, ...fault });
    expect(isDone()).toBeFalsy();
    dispatch(action);
    // Meanwhile a second press does nothing.
    dispatch(action);
    if (hasTunnel) {
      await until(() => callsTo(path));
      goOffline();
      await createTimeout(400);
      // The first that comes back can be a page of the talk.
      dispatch(refreshTalk(TALK));
      await until(() => state().flags[PLACE_FLAGS.talk(TALK).refreshing] === false);
      goOnline();
    }
    await untilQuiet(session.store);
    dispatch(refreshMenu());
    await untilQuiet(session.store);
    const isShown = isDone();
    dispatch(refreshTalk(TALK));
    await untilQuiet(session.store);
    // The platform has what is shown.
    expect([isShown, isDone(), showError.mock.calls, await callsTo(path)]).toEqual([true, true, [], calls]);
  });
});

test('whoever pins without a network reads why nothing happens', () => {
  goOffline();
  dispatch(pinUnpinMessage(TALK, OWN, false));
  expect(showError.mock.calls).toEqual([['No internet connection']]);
});
