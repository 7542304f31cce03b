import { call } from 'typed-redux-saga';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeDraft } from '@/modules/drafts/actions';
import { goOffline, prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { storeProfile } from '@/modules/profile/actions';
import { ToastsService } from '@/services/toasts/ToastsService';
import { toFormData } from '@/utils/formData';
import { fetchTalk, onTalkMute, pinUnpinMessage, postDeleteMessage, postMessage, postUpdatedMessage } from '../actions';
import { storedMessageSelector } from '../messageSelectors';
import { communitySagas } from '.';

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

test.each([
  ['a pin', 'POST', 'pinMessage', pinUnpinMessage(TALK, OWN, false)],
  ['an edit', 'POST', 'editMessage', postUpdatedMessage(TALK, OWN, 'New', [])],
  ['a deletion', 'DELETE', `deleteMessage/${OWN}`, postDeleteMessage(TALK, OWN)],
  ['a mute', 'PUT', 'updateNotificationMutedState', onTalkMute(TALK, 202, 1)],
])('%s whose answer got lost has gone through', async (_, method, path, action) => {
  const showSuccess = jest.spyOn(ToastsService, 'showSuccess').mockReturnValue();
  const showInfo = jest.spyOn(ToastsService, 'showInfo').mockReturnValue();
  await platform.addFault({ method, path: `/mw/communities/${path}`, drop: 'after' });
  dispatch(action);
  await until(() => showSuccess.mock.calls.length + showInfo.mock.calls.length);
  expect(showError).not.toHaveBeenCalled();
});

test('whoever pins without a network reads why nothing happens', () => {
  goOffline();
  dispatch(pinUnpinMessage(TALK, OWN, false));
  expect(showError.mock.calls).toEqual([['No internet connection']]);
});
