/** @jest-environment jsdom */
import { act, screen } from '@testing-library/react';
import { storeFlag } from '@/modules/flags/actions';
import { storeLevelsData } from '@/modules/objectives/actions';
import { LEVELS_ERROR, LEVELS_LOADING } from '@/modules/objectives/constants';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { createValue } from '@/utils/value';
import { Levels } from './Levels';

const data = [
  { levelId: 1, level: 'Beginner', pointsrequired: 0, nextLevelRequiredPoints: 100 },
  { levelId: 2, level: 'Explorer', pointsrequired: 100, nextLevelRequiredPoints: '' as const },
];

test('levels that are held stay while they are asked for anew, until the learner has another one', async () => {
  const { store } = await startEmptyStore();
  store.dispatch(storeLevelsData({ currentUserLevel: 1, currentLevelXp: 50, data }));
  await renderInApp(<Levels shrunk={createValue(0)} />, store);
  const title = () => screen.getByTestId('objectives-levels-title').textContent;
  for (const flag of [LEVELS_LOADING, LEVELS_ERROR] as const) {
    await act(async () => void store.dispatch(storeFlag(flag, true)));
    expect(title()).toBe('Beginner');
  }
  await act(async () => void store.dispatch(storeLevelsData({ currentUserLevel: 2, currentLevelXp: 150, data })));
  expect(title()).toBe('Explorer');
});
