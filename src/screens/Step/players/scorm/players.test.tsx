/** @jest-environment jsdom */
import { screen } from '@testing-library/react';
import { storeTokens } from '@/modules/authentication/actions';
import { storeSteps } from '@/modules/steps/actions';
import type { StepRecord } from '@/modules/steps/types';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import type { StepPlayerProps } from '../../types';
import { OfflineScormStepContainer } from './OfflineScormStepContainer';
import { OnlineScormStepContainer } from './OnlineScormStepContainer';

test.each([
  ['device', OfflineScormStepContainer],
  ['platform', OnlineScormStepContainer],
])(
  'a package from the %s saves when the learner leaves, and holds nobody back once it is closed',
  async (_, Player) => {
    const setNavigationForwardAction = jest.fn();
    const props: Partial<StepPlayerProps> = { stepId: 1711, trainingId: 171, setNavigationForwardAction };
    const { unmount } = await renderInApp(<Player {...(props as StepPlayerProps)} />);
    expect(setNavigationForwardAction).toHaveBeenLastCalledWith(expect.any(Function));
    unmount();
    expect(setNavigationForwardAction).toHaveBeenLastCalledWith(undefined);
  },
);

test('a package whose page may not have the learner’s token says so, and has nothing to save', async () => {
  const { store } = await startEmptyStore();
  store.dispatch(storeTokens({ accessToken: 'a', refreshToken: 'b' }));
  store.dispatch(storeSteps({ 1711: { content: { stepType: 'scorm' } } as StepRecord }));
  const leave = jest.fn();
  const props: Partial<StepPlayerProps> = { stepId: 1711, setNavigationForwardAction: (save) => save?.(leave) };
  await renderInApp(<OnlineScormStepContainer {...(props as StepPlayerProps)} />, store);
  expect(screen.getByText('Something went wrong, please try again later')).toBeTruthy();
  expect(leave).toHaveBeenCalledTimes(1);
});
