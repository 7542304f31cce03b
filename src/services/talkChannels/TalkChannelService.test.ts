import { DeveloperConfig } from '@/config/developerConfig';
import { until } from '@/modules/middleware/until';
import { launchRecord } from '@/platform/launch';
import { startEmptyStore } from '@/store/testStore';
import { createTimeout } from '@/utils/createTimeout';
import { APP_CREDENTIALS, callAsApp } from '../../../server/asApp';
import { type RunningPlatform, startPlatform } from '../../../server/startPlatform';
import { steer } from '../../../server/steer';
import { TalkChannelService } from './TalkChannelService';

type Service = typeof TalkChannelService;

const TYPING = 'client-community-talk-typing';

let platform: RunningPlatform;
let emit: ReturnType<typeof steer>['emit'];

const getEnvironment = () => ({ MW_URL: `${platform.url}/mw`, PUSHER_APP_KEY: '7d42c1e9b05f3a688e1c' });

async function getToken(username: string): Promise<string> {
  const form = { grant_type: 'password', username, password: `${username}-1` };
  const answer = await callAsApp(`${platform.url}/mw/oauth/token`, 'acme', APP_CREDENTIALS, form);
  return (await answer.json()).access_token;
}

beforeAll(async () => {
  platform = await startPlatform();
  ({ emit } = steer(platform));
  launchRecord.build = { PLATFORM_URL: platform.url };
  const { store } = await startEmptyStore();
  const accessToken = await getToken('learner');
  store.dispatch({ type: 'STORE_TOKENS', payload: { accessToken, refreshToken: '' } });
});
afterEach(() => {
  for (const talkId of [12, 13]) TalkChannelService.resetConnection(talkId);
});
afterAll(() => platform.close());

// The session has got a newer token since the talk was opened.
const open = (talkId: number) => TalkChannelService.initConnection(getEnvironment(), talkId, 'outdated', 'acme');

const getMembers = (service: Service, talkId = 12): string[] => {
  const names: string[] = [];
  service.getMembersOnTalkChannel(talkId)?.each(({ info }) => names.push(info.displayName));
  return names.sort();
};

/** The app of another user, which has nothing but the platform in common with this one. */
async function openAsNewcomer(): Promise<Service> {
  let service = TalkChannelService;
  await jest.isolateModulesAsync(async () => {
    (await import('@/platform/launch')).launchRecord.build = launchRecord.build;
    service = (await import('./TalkChannelService')).TalkChannelService;
  });
  service.initConnection(getEnvironment(), 12, await getToken('newcomer'), 'acme');
  return service;
}

test('the members of a talk see and hear one another until they leave it', async () => {
  const heard = jest.fn();
  const unread = jest.fn();
  open(12);
  TalkChannelService.bindEventOnTalkChannel(12, TYPING, heard);
  TalkChannelService.bindEventsOnUnreadMessageChannel(12, ['posted', 'deleted'], unread);
  const newcomer = await openAsNewcomer();
  const both = ['Lea Moreau', 'Noah Lindqvist'];
  await until(() => getMembers(TalkChannelService).length === 2 && getMembers(newcomer).length === 2);
  expect([getMembers(TalkChannelService), getMembers(newcomer)]).toEqual([both, both]);
  expect(TalkChannelService.getMembersOnTalkChannel(12)?.get('8')?.info.displayName).toBe('Noah Lindqvist');

  newcomer.triggerEventOnTalkChannel(12, TYPING, {});
  await until(() => heard.mock.calls.length);
  expect(heard.mock.calls).toEqual([[{}, { user_id: '8' }]]);
  await emit({ to: 'talk-unread-messages', event: 'deleted', data: { talkId: 12 } });
  await until(() => unread.mock.calls.length);
  expect(unread.mock.calls[0]?.[0]).toEqual({ talkId: 12 });

  expect(TalkChannelService.getSocketId(12)).toMatch(/^\d+\.\d+$/);
  TalkChannelService.resetConnection(12);
  expect(TalkChannelService.getSocketId(12)).toBeUndefined();
  expect(TalkChannelService.getMembersOnTalkChannel(12)).toBeUndefined();
  await until(() => getMembers(newcomer).length === 1);
  newcomer.triggerEventOnTalkChannel(12, TYPING, {});
  await emit({ to: 'talk-unread-messages', event: 'posted', data: {} });
  await createTimeout(50);
  expect([heard, unread].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  newcomer.resetConnection(12);
});

test('a talk that is opened again leaves nothing of the time before', async () => {
  const [former, current] = [jest.fn(), jest.fn()];
  open(12);
  TalkChannelService.bindEventOnTalkChannel(12, 'posted', former);
  await until(() => getMembers(TalkChannelService).length);
  open(12);
  TalkChannelService.bindEventOnTalkChannel(12, 'posted', current);
  await until(() => getMembers(TalkChannelService).length);
  await emit({ to: 'presence-talk-12', event: 'posted', data: {} });
  await until(() => current.mock.calls.length);
  expect(former).not.toHaveBeenCalled();
});

test('a talk of others stays without members, and the switch of the developers keeps any closed', async () => {
  const error = jest.spyOn(console, 'warn').mockReturnValue();
  DeveloperConfig.DISABLE_SERVICE_PUSHER = true;
  open(12);
  DeveloperConfig.DISABLE_SERVICE_PUSHER = false;
  open(13);
  const refused = new Promise((resolve) =>
    TalkChannelService.bindEventOnTalkChannel(13, 'pusher:subscription_error', resolve),
  );
  expect(await refused).toMatchObject({ status: 403 });
  expect(getMembers(TalkChannelService, 13)).toEqual([]);
  expect(TalkChannelService.getSocketId(13)).toBeDefined();
  expect(TalkChannelService.getSocketId(12)).toBeUndefined();
  error.mockRestore();
});
