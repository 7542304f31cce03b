import { useEffect } from 'react';
import { useIsConnected } from '@/modules/connection/selectors';
import { device } from '@/platform/device';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import type { StepPlayerProps } from '../../types';
import { OnlineLTIStepContainer } from './OnlineLTIStepContainer';

/** Interactive content, or a learning tool of somebody else. Phones show it upright, and without a network there is none. */
export function LTIStep(props: StepPlayerProps) {
  useEffect(() => {
    if (device.isTablet()) return;
    void ScreenOrientation.lockPortrait();
    return () => void ScreenOrientation.allowLandscape();
  }, []);

  return useIsConnected() ? <OnlineLTIStepContainer {...props} /> : null;
}
