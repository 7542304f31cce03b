import type { LevelsAnswer, ObjectiveInfoAnswer, ObjectivesAnswer } from '@/modules/objectives/answers';
import { callAsApp, signInLearner } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform, control } = preparePlatform();
let call: (path: string) => Promise<Response>;

const RULES = ['finished', 'finished_objective', 'timespent_real', 'timespent_eduduration'];
const LIST = `mobile/getMyObjectives?size=30&order=desc&${RULES.map((rule) => `types[]=${rule}`).join('&')}`;

const list = async (query: string): Promise<ObjectivesAnswer> => (await call(`${LIST}&${query}`)).json();
const titles = async (query: string) => (await list(query)).data?.map(({ objectiveTitle }) => objectiveTitle);

beforeEach(async () => {
  const { bearer } = await signInLearner(`${platform.url}/mw`, 'acme');
  call = (path) => callAsApp(`${platform.url}/mw/objectives/${path}`, 'acme', bearer);
});

test('goals are found by how far they are, by days and by points', async () => {
  expect(await list('progress=ongoing')).toMatchObject({
    metadata: { next_cursor: '', items_number: 2 },
    data: [{ objectiveId: 41, objectiveProgress: 66 }, { objectiveProgress: 45 }],
    filters: { points: { higher: 300 } },
  });
  expect(await titles('progress=finished')).toEqual(['Welcome aboard']);
  expect(await titles('progress=ongoing&gamification=true&xp=0_300')).toEqual(['First responder']);
  expect(await titles('progress=notstarted&startdate=2020-01-01_')).toEqual([]);
  expect((await call(`${LIST}&progress=ongoing&after=Pj4`)).status).toBe(400);
  expect((await call(`${LIST}&progress=ongoing&page=2`)).status).toBe(400);
});

test('the points of what is reached make the level', async () => {
  const levels: LevelsAnswer = await (await call('getMyLevels')).json();
  expect(levels).toMatchObject({ currentUserLevel: 2, currentLevelXp: 150 });
  expect(levels.objectiveLevels?.map(({ nextLevelRequiredPoints }) => nextLevelRequiredPoints)).toEqual([100, 250, '']);
});

test('what is done is told to nobody else, and nothing where the company has no goals', async () => {
  const details: ObjectiveInfoAnswer = await (await call('getUserObjectiveInfo/41/7')).json();
  expect(details.trainingsData?.map(({ trainingId }) => trainingId).toSorted()).toEqual(['107', '147']);
  for (const path of ['41/8', '201/7']) expect((await call(`getUserObjectiveInfo/${path}`)).status).toBe(404);

  await control.changeSetting({ company: 'acme', section: 'objectives', key: 'activated', value: false });
  expect(await list('progress=ongoing')).toMatchObject({ metadata: { items_number: 0 }, data: [] });
});
