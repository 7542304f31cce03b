import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { untilQuiet } from '@/modules/middleware/until';
import { fetchAssessments, fetchSkills, loadMoreSkills, storeAssessments } from './actions';
import { getSkillsFlagKey, type ListFlag } from './constants';
import { formatSkills } from './formatters';
import { INITIAL_STATE, skillsReducer } from './reducer';
import { skillsSagas } from './sagas';
import { assessmentsGenerator, skillsGenerator } from './selectors';

const HYGIENE = 107;
const INTERVIEWS = 146;
const FIRST_SKILL = 401;

const platform = prepareTestPlatform();
let store: TestSession['store'];

beforeEach(async () => {
  ({ store } = await startTestSession(skillsSagas));
});

async function load(...actions: Parameters<typeof store.dispatch>) {
  for (const action of actions) store.dispatch(action);
  await untilQuiet(store);
}

const skills = (trainingId: number) => skillsGenerator()(store.getState(), trainingId);
const flag = (key: ListFlag) => store.getState().flags[getSkillsFlagKey(key, INTERVIEWS)];

test('a course has its skills page after page, without the one that nobody has assessed', async () => {
  await load(fetchSkills(INTERVIEWS));
  expect([skills(INTERVIEWS).length, flag('HAS_LOADED_ALL')]).toEqual([20, false]);
  await load(fetchAssessments(INTERVIEWS, FIRST_SKILL));
  await load(loadMoreSkills(INTERVIEWS));
  expect([skills(INTERVIEWS).length, flag('HAS_LOADED_ALL')]).toEqual([25, true]);
  expect((await platform.requests()).at(-1)?.path).toMatch(/\?size=20&order=desc&sort=createddate&after=Pj4%2BMjA%3D$/);

  // A new page of skills keeps the assessments that are held.
  await load(fetchSkills(INTERVIEWS));
  expect(assessmentsGenerator()(store.getState(), { trainingId: INTERVIEWS, skillId: FIRST_SKILL })).toHaveLength(20);
});

test('each skill shows its latest assessment', async () => {
  await load(fetchSkills(HYGIENE));
  expect(skills(HYGIENE)).toMatchObject([
    {
      skillName: 'Washing hands',
      nbAssessments: 4,
      criteria: 'Long enough',
      date: expect.stringMatching(/^\d\d\/\d\d\/\d{4}, 09h30$/),
    },
    { skillName: 'Tidying up', nbAssessments: 1, userDisplayName: 'Noah Lindqvist' },
  ]);
});

test('half an answer is an empty last page, and assessments need their course', () => {
  expect(formatSkills({ metadata: { next_cursor: 'x' } })).toMatchObject({ nextCursor: '', skillsList: [] });
  const page = { nextCursor: '', numberOfResults: 1, list: [1], items: {} };
  expect(skillsReducer(INITIAL_STATE, storeAssessments(1, 2, page, true))).toBe(INITIAL_STATE);
});
