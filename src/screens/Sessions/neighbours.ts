import {
  isLastPhysicalModuleGenerator,
  nextStepEnabledGenerator,
  prevStepEnabledGenerator,
} from '@/modules/courseModules/selectors';
import { downloadedNeighboursGenerator } from '@/modules/nextElement/selectors';
import type { RootState } from '@/store/current';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** Where Previous and Next lead: among all elements of the course, or among those on the device. */
export function neighboursGenerator(params: RouteParams['Sessions']) {
  const hasPreviousSelector = prevStepEnabledGenerator();
  const hasNextSelector = nextStepEnabledGenerator();
  const isLastSelector = isLastPhysicalModuleGenerator();
  const downloadedSelector = downloadedNeighboursGenerator({
    ...params,
    currentElemType: 'sessions',
    elemId: params.moduleId,
  });

  return (state: RootState) => {
    const isLast = isLastSelector(state, params);
    const downloaded = downloadedSelector(state);
    if (!downloaded) {
      return {
        hasPrevious: Boolean(hasPreviousSelector(state, params)),
        hasNext: Boolean(hasNextSelector(state, params)),
        isLast,
      };
    }
    const { previous, next } = downloaded;
    return { hasPrevious: Boolean(previous), hasNext: true, isLast: isLast || !next };
  };
}
