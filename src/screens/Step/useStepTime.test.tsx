/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { startSessionTimeTracking, stopSessionTimeTracking } from '@/modules/steps/trackingActions';
import { watchEvery } from '@/modules/workflows/watchers';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import type { StepInputs } from './stepInputs';
import { deriveRules } from './stepRules';
import { useStepTime } from './useStepTime';

const FILM = { type: 'document', content: { stepType: 'document' }, isFilmDocument: true } as StepInputs;

let time: ReturnType<typeof useStepTime> | undefined;

function Step({ isConnected }: { isConnected: boolean }) {
  time = useStepTime({ trainingId: 1, stepId: 2, title: '' }, FILM, deriveRules(FILM, isConnected));
  return null;
}

test('the time of a document goes on when its film gives way to its page', async () => {
  const told: string[] = [];
  const { store } = await startEmptyStore([
    watchEvery(startSessionTimeTracking, () => void told.push('start')),
    watchEvery(stopSessionTimeTracking, () => void told.push('stop')),
  ]);
  const { rerender } = await renderInApp(<Step isConnected={false} />, store);
  act(() => time?.followPlayer(true));
  // The question whether to leave has closed.
  act(() => time?.goOn());
  expect([time?.isPaused, told]).toEqual([true, ['stop']]);
  rerender(<Step isConnected />);
  expect([time?.isPaused, told]).toEqual([false, ['stop', 'start']]);
});
