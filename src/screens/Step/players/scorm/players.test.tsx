/** @jest-environment jsdom */
import { renderInApp } from '@/store/renderInApp';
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
