import { connect, createServer, type Socket } from 'node:net';
import type { UnknownAction } from '@reduxjs/toolkit';
import { closeSocketIO, initSocketIO } from '@/modules/authentication/signals';
import { formatLeftSideBar } from '@/modules/community/formatters/sideBar';
import { storeMenuItems } from '@/modules/community/storeActions';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { startTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { storeProfile } from '@/modules/profile/actions';
import { stopSessionTimeTracking, stopStepTracking } from '@/modules/steps/trackingActions';
import { fakeIntervals } from '@/modules/tracking/testIntervals';
import { launchRecord } from '@/platform/launch';
import { createTimeout } from '@/utils/createTimeout';
import { startSessionTimeTrackingWithSocket } from './actions';
import { socketSagas } from './sagas';

const COUNTS = '/mw/communities/getTalksUnreadMessagesCount';
const TOKEN = '/mw/trainings/getUpdatSessionTimeJwtToken/109';

let platform: Awaited<ReturnType<typeof startTestPlatform>>;
let session: TestSession;

/** What lies between the app's sockets and the platform, and can break. */
const line = { server: createServer(), ends: new Set<Socket>(), isBroken: false, refusals: 0 };

async function layLine(): Promise<void> {
  line.server.on('connection', (app) => {
    if (line.isBroken) {
      line.refusals += 1;
      app.destroy();
      return;
    }
    const far = connect(platform.port, '127.0.0.1');
    for (const end of [app, far]) {
      line.ends.add(end);
      end.on('error', () => end.destroy()).on('close', () => line.ends.delete(end));
    }
    app.pipe(far).pipe(app);
  });
  await new Promise<void>((resolve) => line.server.listen(0, '127.0.0.1', resolve));
  const address = line.server.address();
  const productionAws = { SOCKET_IO_PORT: String(typeof address === 'object' && address?.port) };
  launchRecord.build = { ...launchRecord.build, ENVIRONMENTS: JSON.stringify({ productionAws }) };
}

const cut = () => {
  for (const end of line.ends) end.destroy();
};

/** Until the app has noticed, and tries in vain to connect anew. */
async function breakLine(): Promise<void> {
  line.isBroken = true;
  cut();
  await until(() => line.refusals);
}

async function signIn(company = 'acme', server = 'aws', communityboard = true) {
  session = await startTestSession(socketSagas, company, server);
  session.store.dispatch(storeProfile({ id: 7 }));
  session.store.dispatch(storeCompanyInfos({}, {}, {}, {}, { communication: { communityboard } }, {}));
}

const dispatch = (action: UnknownAction) => void session.store.dispatch(action);
const community = () => session.store.getState().community;
const news = () => {
  const { 12: ofStand, 15: ofColleague } = community().talks.unreadMessagesCount;
  return [{ 12: ofStand, 15: ofColleague }, community().usersOnline];
};

beforeAll(async () => {
  platform = await startTestPlatform();
  await layLine();
});
beforeEach(async () => {
  await platform.reset();
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(async () => {
  jest.useRealTimers();
  dispatch(closeSocketIO());
  dispatch(stopSessionTimeTracking());
  await until(() => line.ends.size === 0);
});
afterAll(async () => {
  line.server.close();
  await platform.close();
});

test('the app hears who is there and which talks have news, also after a break', async () => {
  await signIn();
  dispatch(initSocketIO());
  await until(() => community().usersOnline.length);
  expect(news()).toEqual([{ 12: 2, 15: 0 }, [7]]);

  const tell = (event: string, data: unknown) => platform.emit({ to: 'acme', event, data });
  await tell('message', { event: 'event_connected', message: { onlineUsers: ['3', '7'] } });
  await tell('platform-user-online', { event: 'event_online', message: { userId: 9 } });
  await tell('platform-user-offline', { event: 'event_offline', message: { userId: 3 } });
  await tell('message', null);
  for (const [name, idtalk] of [
    ['post', '12'],
    ['delete', 15],
    ['post', 15],
  ]) {
    const eventname = `community-${name}-message-alert`;
    await tell(eventname, { message: { idtalk, eventname } });
  }
  await until(() => community().talks.unreadMessagesCount[15]);
  expect(news()).toEqual([{ 12: 3, 15: 1 }, [7, 9]]);

  // The socket outlives a count that fails.
  await platform.addFault({ method: 'GET', path: COUNTS, status: 500 });
  cut();
  await until(() => community().usersOnline.length === 1);
  cut();
  await until(() => community().talks.unreadMessagesCount[12] === 2);
  expect(news()).toEqual([{ 12: 2, 15: 0 }, [7]]);
});

test('the menu gets the talk of somebody who writes for the first time', async () => {
  await signIn();
  const general = { id: 200, name: 'General', talks: [{ id: 20, name: 'Board' }] };
  const sideBar = { communityEntities: [{ id: 1, name: 'Main boards', boards: [general] }] };
  dispatch(storeMenuItems(formatLeftSideBar(sideBar)));
  dispatch(initSocketIO());
  await until(() => community().usersOnline.length);
  for (const idtalk of [20, 15]) {
    const eventname = 'community-post-message-alert';
    await platform.emit({ to: 'acme', event: eventname, data: { message: { idtalk, eventname } } });
  }
  await until(() => community().boards.items[209]?.talks.includes(15));
  const asked = (await platform.requests()).filter(({ path }) => path.includes('getLeftSideBar'));
  expect(asked).toHaveLength(1);
});

test.each([
  ['a company whose servers have no sockets', 'nordic', 'ovh', true],
  ['a company without a community', 'acme', 'aws', false],
])('%s is not asked for any news', async (_, company, server, hasCommunity) => {
  await signIn(company, server, hasCommunity);
  const { length } = await platform.requests();
  dispatch(initSocketIO());
  await createTimeout(50);
  expect(await platform.requests()).toHaveLength(length);
  expect(line.ends.size).toBe(0);
});

describe('the time spent on a step', () => {
  const frames = async () =>
    (await platform.requests()).filter(({ method }) => method === 'SOCKET').map(({ path, body }) => ({ path, body }));
  const statuses = async () => (await frames()).map(({ body }) => Object(body).status);
  let pass: ReturnType<typeof fakeIntervals>['pass'];

  beforeEach(async () => {
    await signIn();
    ({ pass } = fakeIntervals());
  });

  test('is reported every ten seconds while there is a connection, until the step closes', async () => {
    dispatch(startSessionTimeTrackingWithSocket(1092, 109));
    await until(async () => (await frames()).length === 1);
    pass(20);
    await until(async () => (await frames()).length === 3);
    const sender = { token: '***', device: 'mobile', referer: 'mobile' };
    expect(await frames()).toEqual([
      { path: '/updateSessionTime', body: { ...sender, status: 'pageInit', from: null } },
      { path: '/updateSessionTime', body: { ...sender, status: 'addTime', from: 'tabActive' } },
      { path: '/updateSessionTime', body: { ...sender, status: 'addTime', from: 'tabActive' } },
    ]);

    await breakLine();
    pass(30);
    line.isBroken = false;
    await until(async () => (await frames()).length === 4);
    // The step before closes late.
    dispatch(stopStepTracking(1091));
    pass(10);
    await until(async () => (await frames()).length === 5);
    expect(await statuses()).toEqual(['pageInit', 'addTime', 'addTime', 'pageInit', 'addTime']);

    dispatch(stopStepTracking(1092));
    pass(30);
    await until(() => line.ends.size === 0);
    expect(await frames()).toHaveLength(5);
  });

  test('is not counted for a step that closed while its token was on the way', async () => {
    await platform.addFault({ method: 'GET', path: `${TOKEN}/1092`, delay: 100 });
    dispatch(startSessionTimeTrackingWithSocket(1092, 109));
    dispatch(stopSessionTimeTracking());
    await createTimeout(300);
    expect(line.ends.size).toBe(0);
  });
});
