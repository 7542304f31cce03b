import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeDraft } from '@/modules/drafts/actions';
import { storeFlag } from '@/modules/flags/actions';
import { MediaFileType } from '@/modules/media/constants';
import type { UploadFile } from '@/modules/media/types';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until, untilQuiet } from '@/modules/middleware/until';
import { storeProfile } from '@/modules/profile/actions';
import { addPickedFile } from '@/platform/files/pickedFiles';
import { ToastsService } from '@/services/toasts/ToastsService';
import { holdPage } from '@/utils/leavePage';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  catchUpTalk,
  createTalk,
  fetchTalk,
  fetchThread,
  fetchUnreadMessagesCount,
  hearTalkEvent,
  initCommunity,
  loadMoreUsers,
  loadOlderMessages,
  onEntityMute,
  onTalkMute,
  postDeleteMessage,
  postMessage,
  postUpdatedMessage,
  reactToMessage,
  readTalk,
  refreshMenu,
  refreshTalk,
  searchUser,
  startConversation,
  uploadTempMedia,
} from '../actions';
import { FLAGS, SOCKET_EVENTS } from '../constants';
import { getTalkFlagKey, PLACE_FLAGS } from '../flagKeys';
import { formatMessage } from '../formatters/messages';
import { storedMessageSelector } from '../messageSelectors';
import { redirectUserToDM, redirectUserToTalk } from '../navigation/actions';
import { communityNavigationSagas } from '../navigation/sagas';
import { storeCurrentTalk } from '../navigation/storeActions';
import {
  deleteMessageMyHaveParent,
  editMessage,
  incrementUnreadMessagesCount,
  storeInsertedMessage,
  storeMessage,
} from '../storeActions';
import { attachmentsSelector, getFilesDraft } from '../writing';
import { communitySagas } from '.';
import { uploadAttachment } from './uploads';

jest.mock('@/services/permissions', () => ({ checkNotificationsIsAllowed: async () => true }));

const platform = prepareTestPlatform();
let session: TestSession;
let showError: jest.SpyInstance;

const dispatch = (action: Parameters<TestSession['store']['dispatch']>[0]) => session.store.dispatch(action);
const community = () => session.store.getState().community;
const flag = (name: string) => session.store.getState().flags[name];
const messagesOf = (talkId: number) => community().talks.items[talkId]?.messages ?? [];
const messageOf = (id: number) => storedMessageSelector(session.store.getState(), id);
const contentsOf = (talkId: number) => messagesOf(talkId).map((id) => messageOf(id)?.content);
const callsTo = async (part: string) => (await platform.requests()).filter(({ path }) => path.includes(part));

beforeEach(async () => {
  showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  jest.spyOn(console, 'log').mockReturnValue();
  session = await startTestSession([...communitySagas, ...communityNavigationSagas]);
  dispatch(storeFrontUrl(platform.url));
  dispatch(storeProfile({ id: 7, displayName: 'Lea Moreau' }));
});
afterEach(() => jest.restoreAllMocks());

async function open(talkId: number) {
  dispatch(fetchTalk(talkId));
  await until(() => messagesOf(talkId).length);
}

test('a talk opens with all that is unread, and older pages go before it', async () => {
  await platform.reset('talks');
  session = await startTestSession([...communitySagas]);
  await open(31);
  const first = await callsTo('getTalkMessages');
  expect(first.map(({ path }) => path)).toEqual([
    '/mw/communities/getTalkMessages?talkId=31&limit=37&getTrainingMessage=1&threadView=1&withPinCount=1',
  ]);
  expect(messagesOf(31)).toHaveLength(37);
  dispatch(loadOlderMessages(31));
  dispatch(loadOlderMessages(31));
  await until(() => messagesOf(31).length > 37);
  expect([messagesOf(31).length, new Set(messagesOf(31)).size, (await callsTo('getTalkMessages')).length]).toEqual([
    57, 57, 2,
  ]);
});

test('what happens while a page is on its way outlasts it', async () => {
  await open(12);
  const [first = 0, edited = 0, deleted = 0] = messagesOf(12);
  await platform.addFault({ method: 'GET', path: '/mw/communities/getTalkMessages', delay: 300 });
  dispatch(refreshTalk(12));
  await until(() => flag(PLACE_FLAGS.talk(12).refreshing));
  dispatch(
    storeInsertedMessage(
      12,
      9999,
      formatMessage({ id: 9999, iduser: 3, username: '', displayname: '', content: 'New' }),
    ),
  );
  dispatch(editMessage(edited, 'Edited', 12));
  dispatch(deleteMessageMyHaveParent(12, deleted));
  await until(() => !flag(PLACE_FLAGS.talk(12).refreshing));
  expect([messagesOf(12)[0], messagesOf(12).at(-1), messageOf(edited)?.content]).toEqual([first, 9999, 'Edited']);
  expect(messagesOf(12)).not.toContain(deleted);
});

test('behind a gap the list begins anew, and older messages can be asked for', async () => {
  const { hasAll } = PLACE_FLAGS.talk(12);
  dispatch(
    storeInsertedMessage(12, 1, formatMessage({ id: 1, iduser: 3, username: '', displayname: '', content: '' })),
  );
  dispatch(storeFlag(hasAll, true));
  dispatch(catchUpTalk(12));
  await until(() => flag(hasAll) === false);
  expect(messagesOf(12)).not.toContain(1);
});

test('an answer without a body takes no message away', async () => {
  await open(12);
  const before = messagesOf(12);
  await platform.addFault({ method: 'GET', path: '/mw/communities/getTalkMessages', status: 200, body: '' });
  dispatch(refreshTalk(12));
  await until(() => showError.mock.calls.length);
  expect(messagesOf(12)).toEqual(before);
});

test('a message whose answer got lost stands once, and its writer is done', async () => {
  await open(32);
  const before = messagesOf(32).length;
  await platform.addFault({ method: 'POST', path: '/mw/communities/postMessage', drop: 'after' });
  const onSuccess = jest.fn();
  dispatch(postMessage(32, undefined, 'a &lt;b&gt;\nb', onSuccess));
  await until(() => onSuccess.mock.calls.length);
  expect(contentsOf(32).slice(before)).toEqual(['<p>a &lt;b&gt;<br>b</p>']);
  await until(async () => (await callsTo('notifyUsersMessageWasAdded')).length);
  expect((await callsTo('/postMessage')).length).toBe(1);
  expect([flag(getTalkFlagKey('POST_LOADING', 32)), showError.mock.calls.length]).toEqual([false, 0]);
});

test('a message whose end nobody could tell is looked for before it is sent again', async () => {
  await open(32);
  const before = messagesOf(32).length;
  await platform.addFault({ method: 'POST', path: '/mw/communities/postMessage', drop: 'after' });
  await platform.addFault({ method: 'GET', path: '/mw/communities/getTalkMessages', drop: 'before' });
  const onSuccess = jest.fn();
  dispatch(postMessage(32, undefined, 'Kept', onSuccess));
  await until(() => showError.mock.calls.length);
  dispatch(postMessage(32, undefined, 'Kept', onSuccess));
  await until(() => onSuccess.mock.calls.length);
  expect(contentsOf(32).slice(before)).toEqual(['<p>Kept</p>']);
  // Whoever says the same once more means it.
  dispatch(postMessage(32, undefined, 'Kept', onSuccess));
  await until(() => onSuccess.mock.calls.length === 2);
  expect([(await callsTo('/postMessage')).length, messagesOf(32).length]).toEqual([2, before + 2]);
});

test('pictures become lasting files once, though their message needs a second try', async () => {
  await open(32);
  const files: UploadFile[] = ['a.png', 'b.png'].map((fileName) => ({
    uri: addPickedFile(new File([fileName], fileName)),
    fileName,
    type: 'image',
  }));
  const place = { talkId: 32 };
  dispatch(storeDraft(getFilesDraft(place), files));
  dispatch(uploadTempMedia(place, files));
  const read = () => attachmentsSelector(session.store.getState(), place);
  await until(() => read().every(({ status }) => status));
  const attachments = read();
  await platform.addFault({ method: 'POST', path: '/mw/communities/postMessage', status: 500 });
  const onSuccess = jest.fn();
  dispatch(postMessage(32, undefined, '', onSuccess, attachments));
  await until(() => showError.mock.calls.length);
  dispatch(postMessage(32, undefined, '', onSuccess, attachments));
  await until(() => onSuccess.mock.calls.length);

  const lasting = await callsTo('tmp-file-to-file');
  expect(lasting.map(({ body }) => body)).toEqual(
    ['a.png', 'b.png'].map((fileName) => expect.objectContaining({ fileName, fileType: MediaFileType.Community })),
  );
  const posted = messageOf(messagesOf(32).at(-1) ?? 0);
  expect(Object.values(posted?.files ?? {}).map(({ type }) => type)).toEqual(['image', 'image']);
  expect(read()).toEqual([]);
});

test('one file can go up without a detour', async () => {
  const sent = await session.run(() => uploadAttachment('_a', addPickedFile(new File(['picture'], 'a.png'))));
  expect(sent).toEqual({
    status: true,
    data: { name: expect.any(String), uri: expect.any(String), fileId: expect.any(Number) },
  });
});

test('a reaction that was refused is taken back, and one whose answer got lost stays', async () => {
  await open(32);
  const [messageId = 0] = messagesOf(32);
  await platform.addFault({ method: 'POST', path: '/mw/communities/reactMessage', drop: 'after' });
  const before = (await callsTo('getTalkMessages')).length;
  dispatch(reactToMessage(messageId, 2, 32));
  await until(async () => (await callsTo('getTalkMessages')).length > before);
  await platform.addFault({ method: 'POST', path: '/mw/communities/reactMessage', status: 500 });
  const count = () => messageOf(messageId)?.usersReactions?.items[1]?.nbReactions;
  dispatch(reactToMessage(messageId, 1, 32));
  expect(count()).toBe(1);
  await until(() => count() === 0);
  dispatch(reactToMessage(messageId, 1, 32));
  await until(async () => (await callsTo('reactMessage')).length === 3);
  expect([count(), messageOf(messageId)?.usersReactions?.items[2]?.nbReactions]).toEqual([1, 1]);
  expect(showError).toHaveBeenCalledTimes(1);
});

test('a message that is gone already counts as deleted', async () => {
  await open(12);
  const onSuccess = jest.fn();
  await platform.addFault({ method: 'DELETE', path: '/mw/communities/deleteMessage/1202', status: 404 });
  dispatch(postDeleteMessage(12, 1202, onSuccess));
  await until(() => onSuccess.mock.calls.length);
  expect(messagesOf(12)).not.toContain(1202);
});

test('an answer to an answer goes with its deletion, though the talk does not list it', async () => {
  dispatch(fetchThread(1203, 12));
  await until(() => messageOf(1204));
  // The thread was opened from elsewhere: its answers have brought their message along.
  expect(messageOf(1203)?.threadMessages).toEqual([1204, 1205]);
  const onSuccess = jest.fn();
  dispatch(postMessage(12, 1204, 'Nested', onSuccess));
  await until(() => onSuccess.mock.calls.length);
  const [messageId = 0] = messageOf(1204)?.threadMessages ?? [];
  expect(messageOf(messageId)?.content).toBe('<p>Nested</p>');
  // The talk's own page takes the place of what was added to its list.
  await until(() => messagesOf(12).length > 1 && !messagesOf(12).includes(messageId));
  dispatch(postDeleteMessage(12, messageId, onSuccess));
  await until(() => onSuccess.mock.calls.length === 2);
  expect([messageOf(messageId), messageOf(1204)?.threadMessages]).toEqual([undefined, []]);
});

test('a search takes the place of a further page, which must not join it', async () => {
  await platform.reset('talks');
  session = await startTestSession([...communitySagas]);
  const names = () => community().users.list.map(({ lastname }) => lastname);
  dispatch(searchUser(''));
  await until(() => names().length);
  dispatch(loadMoreUsers('', community().users.lastShownUser));
  dispatch(searchUser('mar'));
  await until(() => names().length === 3);
  expect([names(), flag(FLAGS.USERS_HAS_LOADED_ALL), flag(FLAGS.USERS_IS_LOADING_MORE)]).toEqual([
    ['Kiss', 'Diallo', 'Novak'],
    true,
    false,
  ]);
  dispatch(searchUser(''));
  await until(() => names().length > 3);
  while (flag(FLAGS.USERS_HAS_LOADED_ALL) !== true) {
    const { length } = names();
    dispatch(loadMoreUsers('', community().users.lastShownUser));
    await until(() => names().length > length);
  }
  const found = community().users.list.map(({ userId }) => Number(userId));
  const colleagues = Array.from({ length: 45 }, (_, index) => 101 + index);
  expect(found).toEqual([...new Set(found)]);
  expect(found).toEqual(expect.arrayContaining(colleagues));
});

test('what is heard again frees what is around it, here and at the platform', async () => {
  dispatch(refreshMenu());
  await until(() => flag(FLAGS.COMMUNITY_REFRESHING) === false);
  const muted = () =>
    [1, 202].map((id) => (id === 1 ? community().entities.items[1] : community().boards.items[id])?.isMuted);
  const talks = () => [32, 31].map((id) => community().talks.items[id]?.isMuted);
  dispatch(onEntityMute(1));
  await until(() => talks()[0]);
  dispatch(onTalkMute(32, 202, 1));
  await until(() => !talks()[0]);
  expect([...muted(), ...talks()]).toEqual([false, false, false, true]);
  dispatch(refreshMenu());
  await until(() => flag(FLAGS.COMMUNITY_REFRESHING) === false);
  expect([...muted(), ...talks()]).toEqual([false, false, false, true]);
});

test('two presses on a person begin one talk', async () => {
  dispatch(refreshMenu());
  await until(() => community().entities.list.length);
  dispatch(createTalk(8));
  dispatch(createTalk(8));
  await until(() => community().boards.items[209]?.talks.length === 2);
  dispatch(createTalk(8));
  await until(() => session.store.getState().communitynav.currentTalkId);
  expect(await callsTo('createDirectMessageTalk')).toHaveLength(1);
});

test('a member is written to, though the menu does not list the talk any more and an answer is lost', async () => {
  await platform.reset('talks');
  await platform.addFault({ method: 'POST', path: '/mw/communities/createDirectMessageTalk', drop: 'after' });
  session = await startTestSession([...communitySagas]);
  dispatch(storeProfile({ id: 7 }));
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  dispatch(startConversation(101, 32));
  await until(() => navigate.mock.calls.length);
  expect([JSON.stringify(navigate.mock.calls).includes('"talkId":501'), showError.mock.calls]).toEqual([true, []]);
});

test.each([
  ['a member', startConversation(14, 32), '/createDirectMessageTalk'],
  ['a colleague', createTalk(14), '/createDirectMessageTalk'],
  ['a notification', redirectUserToTalk('12', '202', '1'), '/getLeftSideBar'],
  ['an edited message', postUpdatedMessage(22, 22002, 'Thanks', [], ''), '/editMessage'],
])('whoever has gone on since they pressed %s keeps the page that they are on', async (_, press, call) => {
  dispatch(refreshMenu());
  await until(() => flag(FLAGS.COMMUNITY_REFRESHING) === false);
  const leave = jest.fn();
  for (const way of ['navigate', 'goBack'] as const) jest.spyOn(NavigationService, way).mockImplementation(leave);
  jest.spyOn(NavigationService, 'rememberPlace').mockReturnValue(() => false);
  const { length } = await callsTo(call);
  dispatch(press);
  await until(async () => (await callsTo(call)).length > length);
  await untilQuiet(session.store);
  expect(leave).not.toHaveBeenCalled();
});

test('an answer is shown above its talk', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  dispatch(redirectUserToTalk('12', '202', '1', '1203'));
  await until(() => navigate.mock.calls.length);
  const place = { talkId: 12, boardId: 202, entityId: 1 };
  const routes = [
    { name: 'Talk', params: { ...place, title: 'Our stand', isDefaultTalkOfBoard: false } },
    { name: 'Thread', params: { ...place, messageId: 1203 } },
  ];
  const params = { screen: 'Drawer', params: { state: { routes, index: 1 } } };
  expect(navigate).toHaveBeenCalledWith('Main', { screen: 'Forum', params });
});

test('a talk stays unread as long as the page in view asks whether to leave it', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  const ask = jest.fn();
  const end = holdPage(ask);
  dispatch(redirectUserToDM('15'));
  await until(() => ask.mock.calls.length);
  expect([(await callsTo('getTalkMessages?talkId=15&')).length, navigate.mock.calls.length]).toEqual([0, 0]);
  const [[leave]] = ask.mock.calls;
  leave();
  await until(async () => (await callsTo('getTalkMessages?talkId=15&')).length);
  expect([ask.mock.calls.length, navigate.mock.calls.length]).toEqual([1, 1]);
  end();
});

test('a talk that is not in the menu is looked for once more, and no other one opens', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  dispatch(storeCompanyInfos({}, {}, {}, {}, { communication: { communityboard: true } }, {}));
  dispatch(refreshMenu());
  await until(() => flag(FLAGS.COMMUNITY_REFRESHING) === false);
  dispatch(initCommunity(999, 201, 1));
  await until(() => flag(FLAGS.COMMUNITY_LOAD_CACHE_LOADING) === false);
  expect(flag(FLAGS.COMMUNITY_TALKS_UNAVAILABLE)).toBe(true);
  expect([(await callsTo('getLeftSideBar')).length, navigate.mock.calls.length]).toEqual([2, 0]);
});

/** The page in view, as the navigator knows it. */
const show = (name: string) =>
  jest.spyOn(NavigationService.navigationRef, 'getCurrentRoute').mockReturnValue({ key: name, name });

test('a talk that is gone gives way to the first one', async () => {
  dispatch(storeCompanyInfos({}, {}, {}, {}, { communication: { communityboard: true } }, {}));
  dispatch(refreshMenu());
  await until(() => flag(FLAGS.COMMUNITY_REFRESHING) === false);
  dispatch(storeCurrentTalk(12, 202, 1));
  show('CommunityInitLoading');
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => void show('Talk'));
  const talks = [{ id: 20, name: 'Board', board: true }];
  const communityEntities = [{ id: 1, name: 'Main boards', boards: [{ id: 200, name: 'General', talks }] }];
  const path = '/mw/communities/getLeftSideBar';
  await platform.addFault({ method: 'GET', path, status: 200, body: { communityEntities } });
  dispatch(initCommunity());
  await until(() => flag(FLAGS.COMMUNITY_LOAD_CACHE_LOADING) === false);
  const opened = navigate.mock.calls.map((call) => /"talkId":\d+/.exec(JSON.stringify(call))?.[0]);
  expect(opened).toEqual(['"talkId":12', '"talkId":20']);
});

test('a message that is told while the counts are on their way stays counted', async () => {
  const path = '/mw/communities/getTalksUnreadMessagesCount';
  const answer = { method: 'GET', path, delay: 50, status: 200 };
  await platform.addFault({ ...answer, body: { talksUnreadMessagesCount: { 15: 0 } } });
  await platform.addFault({ ...answer, body: { talksUnreadMessagesCount: { 12: 4, 15: 1 } } });
  dispatch(fetchUnreadMessagesCount());
  dispatch(incrementUnreadMessagesCount(15));
  const counts = new Set<number | undefined>();
  session.store.subscribe(() => counts.add(community().talks.unreadMessagesCount[15]));
  await until(() => community().talks.unreadMessagesCount[12] === 4);
  expect([...counts]).toEqual([1]);
});

test('an erased text goes at once, and what else was taken out as soon as somebody looks', async () => {
  await open(32);
  const [id = 0] = messagesOf(32);
  const addFilm = () => dispatch(storeMessage(id, { files: { 1: { id: 1, type: 'video', url: '/film.mp4' } } }));
  const isWithoutFilm = () => Object.keys(messageOf(id)?.files ?? {}).length === 0;
  const pages = async () => (await callsTo('getTalkMessages')).length;
  const before = await pages();
  dispatch(storeCurrentTalk(32, 202, 1));
  show('Home');
  addFilm();
  dispatch(hearTalkEvent(32, SOCKET_EVENTS.EDIT, { id, content: '' }));
  expect([messageOf(id)?.content, await pages()]).toEqual(['', before]);
  show('Talk');
  dispatch(readTalk(32));
  await until(isWithoutFilm);

  // What the channel has told before makes no difference.
  addFilm();
  dispatch(hearTalkEvent(32, SOCKET_EVENTS.REACT, {}));
  dispatch(hearTalkEvent(32, SOCKET_EVENTS.EDIT, { id, content: '' }));
  await until(isWithoutFilm);
});
