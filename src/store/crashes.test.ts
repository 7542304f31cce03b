import { storage } from '@/platform/storage';
import { noteCrash } from './crashes';
import { emptyStorage, startStore } from './testStore';

const FLAGS = { PERSISTED_FLAG_A: 1 };
const SAVED = {
  'root:version': 5,
  'root:flagsPersisted': FLAGS,
  'root:trainings': { all: [{ id: 7 }] },
  'root:modules': { items: {} },
  'root:modules/3': { 9: { id: 9 } },
  'root:news': { list: [{ id: 5 }] },
};

/** How many news, courses and modules a start finds. */
async function start() {
  const { store } = await startStore();
  const { flagsPersisted, news, trainings, modules } = store.getState();
  expect(flagsPersisted).toEqual(FLAGS);
  return [news.list, trainings.all, Object.keys(modules.items)].map(({ length }) => length);
}

const [ALL, WITHOUT_NEWS, NOTHING] = [
  [1, 1, 1],
  [0, 1, 1],
  [0, 0, 0],
];

test.each([
  ['soon after each start', 1_000, [ALL, ALL, WITHOUT_NEWS, NOTHING]],
  ['later', 11_000, [ALL, ALL, ALL, ALL]],
])('when the app crashes %s, %p ms after it, the next ones find %p', async (_, time, expected) => {
  await emptyStorage();
  await storage.write(SAVED);
  const clock = jest.spyOn(Date, 'now');
  const found: number[][] = [];
  for (const _start of expected) {
    found.push(await start());
    clock.mockReturnValue(Date.now() + time);
    await noteCrash();
  }
  expect(found).toEqual(expected);
  clock.mockRestore();
});
