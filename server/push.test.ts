import { companyValue, signInToApis } from './asApp';
import { preparePlatform } from './preparePlatform';
import { startPushService } from './pushStandIn';

const { platform, control } = preparePlatform();

let messages: { title: string; body: string; data: Record<string, string> }[];
let service: Awaited<ReturnType<typeof startPushService>>;

beforeAll(async () => {
  service = await startPushService((text) => void messages.push(JSON.parse(text)));
});
beforeEach(() => {
  messages = [];
});
afterAll(() => service.close());

/** Somebody's app, which has told where it can be reached. */
async function connect(username: string, deviceToken = JSON.stringify(service.subscribe()), deviceOs = 'web') {
  const { bearer, mobileToken } = await signInToApis(platform.url, 'acme', username);
  const record = { appVersion: '1', packageId: 'app', deviceOs, deviceToken };
  const answer = await fetch(`${platform.url}/api-mobile/user/device-token/save-device-token`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${mobileToken}`, 'X-Subdomain': companyValue('acme') },
    body: JSON.stringify(record),
  });
  const call = (method: string, path: string, body?: Record<string, string>) =>
    fetch(`${platform.url}/mw/communities/${path}`, {
      method,
      headers: { Authorization: bearer, 'X-Subdomain': 'acme' },
      body: body && new URLSearchParams(body),
    });
  return { status: answer.status, call };
}

const push = (user: number, data: Record<string, string> = {}) =>
  control.push({ company: 'acme', user, title: 'New quiz', body: 'Basics', data });

test('a message reaches whoever has used the device last, until its service forgets it', async () => {
  await connect('learner');
  expect(await push(7, { notificationKey: 'quiz' })).toEqual([{ deviceOs: 'web', status: 201 }]);
  expect(messages).toEqual([{ title: 'New quiz', body: 'Basics', data: { userId: '7', notificationKey: 'quiz' } }]);

  await connect('discreet');
  await connect('discreet', 'a-phone', 'android');
  expect(await push(7)).toEqual([]);
  service.unsubscribe();
  const phone = { deviceOs: 'android', status: 0 };
  expect(await push(10)).toEqual([{ deviceOs: 'web', status: 410 }, phone]);
  expect(await push(10)).toEqual([phone]);
});

test('neither a device nor a message can lead the platform astray', async () => {
  const inside = JSON.stringify({ ...service.subscribe(), endpoint: 'http://10.0.0.1/' });
  expect((await connect('learner', inside)).status).toBe(400);
  await expect(push(7, JSON.parse('{"trainingId":151}'))).rejects.toThrow('string');
  await expect(push(70_000)).rejects.toThrow('has no user');
});

test('the others in a talk hear of a message by its kind, unless they have muted it', async () => {
  const { call } = await connect('newcomer', 'a-phone', 'android');
  const learner = await connect('learner');
  const write = async (talkId: string, text: string, answered?: string) => {
    const fields = { talkId, messageContent: text, ...(answered && { answeredMessageId: answered }) };
    const { insertedMessage } = await (await call('POST', 'postMessage', fields)).json();
    const before = messages.length;
    await call('PUT', `notifyUsersMessageWasAdded/${insertedMessage.id}`);
    return { before, message: insertedMessage.id };
  };
  const next = async (count: number) => {
    for (let wait = 0; wait < 100 && messages.length < count; wait += 1) await new Promise((go) => setTimeout(go, 10));
    return messages.at(-1);
  };

  await write('12', '<p>Salt &amp; bread</p>');
  const place = { userId: '7', talkId: '12', boardId: '202', entityId: '1' };
  expect(await next(1)).toMatchObject({
    body: 'Salt & bread',
    data: { ...place, notificationKey: 'notifyMessageReceivedOnCommunity' },
  });
  await write('12', '<p>Yes</p>', '1208');
  const answer = { notificationKey: 'notifyMessageRepliedOnCommunity', answeredMessageId: '1208' };
  expect((await next(2))?.data).toEqual({ ...place, ...answer });

  await learner.call('PUT', 'updateNotificationMutedState', { entity: 'talk', entityId: '12', state: 'mute' });
  await write('12', '<p>Nobody hears this</p>');
  await new Promise((go) => setTimeout(go, 100));
  expect(messages).toHaveLength(2);
});
