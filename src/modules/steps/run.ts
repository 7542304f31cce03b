import { STATE_CORRECTED } from '@/modules/questions/constants';
import { NavigationService } from '@/utils/navigation/NavigationService';

interface OpenRoute {
  key: string;
  name: string;
  params?: { stepId?: number; state?: string };
}

/** The key of the page on which the learner answers the step's questions, if it is open. */
export function findRun(stepId: number): string | undefined {
  const routes: OpenRoute[] = NavigationService.navigationRef.getRootState()?.routes ?? [];
  const isRun = ({ name, params }: OpenRoute) =>
    name === 'Questions' && params?.stepId === stepId && params.state !== STATE_CORRECTED;
  return routes.findLast(isRun)?.key;
}
