import { clearStore } from '@/modules/authentication/actions';
import { storeAnswer } from '@/modules/questions/actions';
import { storage } from '@/platform/storage';
import { getPersistor, getStore } from './current';
import { addSlices, initStore, restoreSlices } from './initStore';
import { slices } from './slices';
import { emptyStorage } from './testStore';

const ANSWERS = 'root:quizz_answers';
const held = { 5: { 1: { value: 'held' } } };

/** A start from what the device holds of a session. */
async function start() {
  await emptyStorage();
  const authentication = { accessToken: 'a', refreshToken: 'r' };
  await storage.write({ 'root:authentication': authentication, [ANSWERS]: held, 'root:version': 5 });
  initStore(function* idle() {});
  const [store, persistor] = [getStore(), getPersistor()];
  if (!store || !persistor) throw new Error('The store was not created');
  await persistor.restored;
  return { store, persistor };
}

test('what happens before the later slices are restored happens to what the device holds of them', async () => {
  const { store, persistor } = await start();
  store.dispatch(storeAnswer(5, 2, 'before their code'));
  addSlices(slices);
  store.dispatch(storeAnswer(5, 3, 'with their code'));
  await persistor.flush();
  expect(await storage.read(ANSWERS)).toEqual(held);

  await restoreSlices();
  const all = { 5: { ...held[5], 2: { value: 'before their code' }, 3: { value: 'with their code' } } };
  expect(store.getState().quizz_answers).toEqual(all);
  await persistor.flush();
  expect(await storage.read(ANSWERS)).toEqual(all);
});

test.each([
  ['before', false],
  ['while', true],
])('a logout %s the later slices are restored leaves nothing of them', async (_, isReading) => {
  const { store, persistor } = await start();
  addSlices(slices);
  const reading = isReading && restoreSlices();
  store.dispatch(clearStore());
  await persistor.flush();
  expect(await storage.read(ANSWERS)).toEqual({});
  await reading;
  await restoreSlices();
  expect(store.getState().quizz_answers).toEqual({});
});
