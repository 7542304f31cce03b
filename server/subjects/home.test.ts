import type { FastifyInstance } from 'fastify';
import type { DashboardObjectivesAnswer } from '@/modules/dashboard/answers';
import type { UpcomingSessionAnswer } from '@/modules/sessions/upcoming/answers';
import { callAsApp, signInLearner } from '../asApp';
import { createApp, createPlatform } from '../createApp';
import type { Company } from '../scenarios/types';

let app: FastifyInstance;
let company: Company | undefined;
let call: (path: string) => Promise<Response>;

beforeEach(async () => {
  const platform = createPlatform({});
  [company] = platform.state.data.companies;
  app = createApp(platform);
  const middleware = `${await app.listen({ host: '127.0.0.1', port: 0 })}/mw`;
  const { bearer } = await signInLearner(middleware, 'acme');
  call = (path) => callAsApp(middleware + path, 'acme', bearer);
});
afterEach(() => app.close());

test('of the sessions that a learner is registered for, the next ones come', async () => {
  const read = async (limit: number): Promise<UpcomingSessionAnswer[]> =>
    (await call(`/sessions/getUserUpcomingSessions?limit=${limit}`)).json();
  expect(await read(2)).toMatchObject([
    { sessionId: 17011, moduleTitle: 'Theory', sessionLocation: 'Porto', sessionMeetingType: null },
    { sessionId: 17021, moduleTitle: 'Driving', sessionLocation: '', sessionMeetingType: null },
  ]);

  const theory = company?.courses.find(({ id }) => id === 170)?.modules[0]?.sessions[0];
  if (theory) theory.startsIn = -1;
  expect((await read(5)).map(({ moduleTitle }) => moduleTitle)).toEqual(['Driving', 'Questions']);
});

test('goals that are not reached come by progress, and none where the company has none', async () => {
  const query = 'itemsPerPage=5&page=1&order=desc&sort=progress.subscription&progress=notstarted.ongoing';
  const readIds = async () => {
    const { objectives }: DashboardObjectivesAnswer = await (await call(`/objectives/getMyObjectives?${query}`)).json();
    return objectives?.map(({ objectiveId }) => objectiveId);
  };
  expect(await readIds()).toEqual([41, 42, 43]);
  if (company) company.settings.objectives = { activated: false };
  expect(await readIds()).toEqual([]);
});

test('what somebody has answered is told to nobody else', async () => {
  const path = '/customfields/getCustomfieldsForEntity/user';
  expect(await (await call(`${path}/7`)).json()).toContainEqual({ customfieldLabel: 'Site', userChoice: 'Porto' });
  expect((await call(`${path}/8`)).status).toBe(404);
});
