import { useIsConnected } from '@/modules/connection/selectors';
import type { StepPlayerProps } from '../../types';
import { useTurn } from '../useTurn';
import { OnlineLTIStepContainer } from './OnlineLTIStepContainer';

/** Interactive content, or a learning tool of somebody else. Phones show it upright, and without a network there is none. */
export function LTIStep(props: StepPlayerProps) {
  useTurn('upright');
  return useIsConnected() ? <OnlineLTIStepContainer {...props} /> : null;
}
