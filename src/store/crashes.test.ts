import { storage } from '@/platform/storage';
import { noteCrash } from './crashes';
import { emptyStorage, startStore } from './testStore';

const FLAGS = { PERSISTED_FLAG_A: 1 };
const COURSES = { 'root:trainings': { all: [{ id: 7 }] }, 'root:modules/3': { 9: { id: 9 } } };

/** The ids of the courses and of their modules that a start finds. */
async function start() {
  const { store } = await startStore();
  const { flagsPersisted, trainings, modules } = store.getState();
  expect(flagsPersisted).toEqual(FLAGS);
  return [trainings.all.map(({ id }) => id), Object.keys(modules.items)];
}

test.each([
  ['soon after the start', 1_000, [[], []]],
  ['later', 11_000, [[7], ['9']]],
])('after a second crash %s, %p ms after it, the next one finds %p', async (_, time, expected) => {
  await emptyStorage();
  await storage.write({ ...COURSES, 'root:modules': { items: {} }, 'root:flagsPersisted': FLAGS, 'root:version': 5 });
  const clock = jest.spyOn(Date, 'now');
  for (const _crash of [1, 2]) {
    expect(await start()).toEqual([[7], ['9']]);
    clock.mockReturnValue(Date.now() + time);
    await noteCrash();
  }
  expect(await start()).toEqual(expected);
  expect(await start()).toEqual(expected);
  clock.mockRestore();
});
