import { callAsApp, signInLearner } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform, control } = preparePlatform();

type Fields = Record<string, string>;

/** Somebody's app. */
async function signIn(username: string) {
  const { bearer } = await signInLearner(`${platform.url}/mw`, 'acme', username);
  const call = (path: string, form?: Fields) =>
    callAsApp(`${platform.url}/mw/communities/${path}`, 'acme', bearer, form);
  const send = (method: 'PUT' | 'DELETE', path: string, body?: Fields) =>
    fetch(`${platform.url}/mw/communities/${path}`, {
      method,
      headers: { Authorization: bearer, 'X-Subdomain': 'acme' },
      body: body && new URLSearchParams(body),
    });
  const read = async (path: string, form?: Fields) => (await call(path, form)).json();
  const readTalk = (talkId: number, query = '') => read(`getTalkMessages?talkId=${talkId}&limit=20${query}`);
  const countOf = async (talkId: number) =>
    (await read('getTalksUnreadMessagesCount')).talksUnreadMessagesCount[talkId];
  const post = async (talkId: number, content: string, answered?: number) =>
    (
      await read('postMessage', {
        talkId: String(talkId),
        messageContent: content,
        ...(answered && { answeredMessageId: String(answered) }),
      })
    ).insertedMessage?.id;
  return { call, send, read, readTalk, countOf, post };
}

const idsOf = ({ talkMessages }: { talkMessages: { id: number }[] }) => talkMessages.map(({ id }) => id);

test('older pages follow, answers stand in their thread, and others find out what they have not read', async () => {
  const [learner, newcomer] = [await signIn('learner'), await signIn('newcomer')];
  expect([await learner.countOf(12), await newcomer.countOf(12)]).toEqual([2, 0]);
  const page = await learner.read('getTalkMessages?talkId=12&limit=3');
  expect(idsOf(page)).toEqual([1209, 1210, 1211]);
  expect(await learner.countOf(12)).toBe(0);
  expect(idsOf(await learner.readTalk(12, '&currentOldestMessageId=1206'))).toEqual([1201, 1202, 1203]);
  expect(idsOf(await learner.readTalk(12, '&threadId=1203'))).toEqual([1204, 1205]);

  const posted = await learner.post(12, '<p>Yes</p>');
  await learner.post(12, '<p>At the gate</p>', posted);
  expect([await learner.countOf(12), await newcomer.countOf(12)]).toEqual([0, 1]);
  expect((await newcomer.readTalk(12)).talkMessages.at(-1)).toMatchObject({ id: posted, threadMessages: [posted + 1] });
});

test('nobody reads or changes what is not theirs, and is told so without being signed out', async () => {
  const [learner, regular] = [await signIn('learner'), await signIn('regular')];
  const status = async (answer: Promise<Response>) => (await answer).status;
  expect(
    await Promise.all([
      status(regular.call('getTalkMessages?talkId=12&limit=20')),
      status(regular.call('reactMessage', { message: '1201', reaction: '1' })),
      status(learner.call('postMessage', { talkId: '20', messageContent: '<p>Hi</p>' })),
      status(learner.call('editMessage', { messageId: '1201', messageContent: '<p>No</p>' })),
      status(regular.send('DELETE', 'deleteMessage/31001')),
      status(regular.call('pinMessage', { message: '31001', action: 'pin' })),
    ]),
  ).toEqual([404, 404, 409, 409, 409, 409]);
  expect(await (await signIn('undecided')).post(20, '<p>News</p>')).toEqual(expect.any(Number));
});

test('a deleted message stays for the answers to it', async () => {
  const learner = await signIn('learner');
  const removed = [1203, 1202, 1202].map(
    async (id) => (await learner.send('DELETE', `deleteMessage/${id}/1.2`)).status,
  );
  expect((await Promise.all(removed)).sort()).toEqual([200, 200, 404]);
  const { talkMessages } = await learner.readTalk(12);
  expect(talkMessages.slice(0, 2)).toMatchObject([{ id: 1201 }, { id: 1203, disabled: true, content: '' }]);
});

test('what is muted covers what is in it, until something there is heard again', async () => {
  const learner = await signIn('learner');
  const mute = (entity: string, entityId: string, state: string) =>
    learner.send('PUT', 'updateNotificationMutedState', { entity, entityId, state });
  const mutedIn = async () => {
    const [entity] = (await learner.read('getLeftSideBar?showDirectMessages=1')).communityEntities;
    return [entity, ...entity.boards, ...entity.boards.flatMap(({ talks }: { talks: object[] }) => talks)].flatMap(
      ({ id, isMuted }) => (isMuted ? [id] : []),
    );
  };
  expect(await (await mute('board', '1', 'mute')).json()).toBe('ok');
  expect(await mutedIn()).toEqual([1, 200, 201, 202, 20, 21, 31, 22, 32, 12]);
  await mute('talk', '32', 'unmute');
  expect(await mutedIn()).toEqual([200, 201, 20, 21, 31, 22, 12]);
});

test('colleagues are found by plain letters, page after page, and have one direct talk', async () => {
  await control.reset('talks');
  const learner = await signIn('learner');
  const find = (query: string) => learner.read(`getUsersAvailableToOpenDirectMessage?limit=20${query}`);
  expect((await find('&search=mar')).availableUsers.map(({ lastname }: Fields) => lastname)).toEqual([
    'Kiss',
    'Diallo',
    'Novak',
  ]);
  const people = new Set<number>();
  for (let cursor: number | null | undefined; cursor !== null; ) {
    const { availableUsers, lastShownUser } = await find(cursor ? `&lastShownUser=${cursor}` : '');
    for (const { userId } of availableUsers) people.add(userId);
    cursor = lastShownUser;
  }
  expect(people.size).toBe(55);

  const begin = async (id: number) =>
    (await learner.read('createDirectMessageTalk', { talkId: '20', userIdsImploded: `7,${id}` })).talkId;
  expect([await begin(10), await begin(8)]).toEqual([15, await begin(8)]);
});
