/** @jest-environment jsdom */
import { createTimeout } from '@/utils/createTimeout';
import { keepHistory } from './frameHistory';

const show = async (pageChanges = 0): Promise<void> => {
  const giveStepsBack = keepHistory();
  await createTimeout(10);
  // The browser counts them in the same history.
  for (let count = 0; count < pageChanges; count++) history.pushState(history.state, '');
  giveStepsBack();
  await createTimeout(50);
};

test('a frame takes back its own steps alone, also where the browser tells no keys of its history', async () => {
  history.replaceState({ step: 0 }, '');
  await show();
  for (const step of [1, 2]) history.pushState({ step }, '');
  await show();
  expect(history.state).toEqual({ step: 2 });

  await show(2);
  history.back();
  await createTimeout(50);
  expect(history.state).toEqual({ step: 1 });
});
