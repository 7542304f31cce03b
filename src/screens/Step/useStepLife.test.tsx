/** @jest-environment jsdom */
import { isAnyOf } from '@reduxjs/toolkit';
import { act } from '@testing-library/react';
import { storeConnectionState } from '@/modules/connection/actions';
import { fetchStep } from '@/modules/steps/actions';
import { stopStepTracking } from '@/modules/steps/trackingActions';
import { watchEvery } from '@/modules/workflows/watchers';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { useStepLife } from './useStepLife';

function Step({ isError = false, isAccessible = true }: { isError?: boolean; isAccessible?: boolean }) {
  useStepLife({ trainingId: 171, stepId: 1711 }, { type: undefined, isError, isAccessible });
  return null;
}

test.each([
  [true, 2],
  [false, 1],
])('when the network returns to a step that has failed (%s), it was fetched %d times', async (isError, times) => {
  const fetched: unknown[] = [];
  const { store } = await startEmptyStore([watchEvery(fetchStep, ({ payload }) => void fetched.push(payload.stepId))]);
  await renderInApp(<Step isError={isError} />, store);
  expect(fetched).toHaveLength(1);
  for (const isConnected of [false, true]) act(() => void store.dispatch(storeConnectionState(isConnected)));
  expect(fetched).toEqual(Array(times).fill(1711));
});

test('a step is fetched anew once its module opens', async () => {
  const heard: string[] = [];
  const { store } = await startEmptyStore([
    watchEvery(isAnyOf(fetchStep, stopStepTracking), ({ type }) => void heard.push(type)),
  ]);
  const { rerender } = await renderInApp(<Step isAccessible={false} />, store);
  rerender(<Step />);
  expect(heard).toEqual([fetchStep.type, stopStepTracking.type, fetchStep.type]);
});
