import {
  isLastPhysicalModuleGenerator,
  nextStepEnabledGenerator,
  prevStepEnabledGenerator,
} from '@/modules/courseModules/selectors';
import { stepListOfflineSelectorByIdGenerator } from '@/modules/steps/selectors/offline';
import type { RootState } from '@/store/current';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** Where Previous and Next lead: among all elements of the course, or among those on the device. */
export function neighboursGenerator(params: RouteParams['Sessions']) {
  const { trainingId, moduleId, displayOnlyDownloadedContent } = params;
  const hasPreviousSelector = prevStepEnabledGenerator();
  const hasNextSelector = nextStepEnabledGenerator();
  const isLastSelector = isLastPhysicalModuleGenerator();
  const downloadedSelector = stepListOfflineSelectorByIdGenerator(trainingId);

  return (state: RootState) => {
    const isLast = isLastSelector(state, params);
    const downloaded = displayOnlyDownloadedContent ? downloadedSelector(state) : [];
    if (downloaded.length === 0) {
      return {
        hasPrevious: Boolean(hasPreviousSelector(state, params)),
        hasNext: Boolean(hasNextSelector(state, params)),
        isLast,
      };
    }
    // A step can have the module's id.
    const index = downloaded.findIndex(({ type, elemId }) => type === 'sessions' && elemId === moduleId);
    return { hasPrevious: index > 0, hasNext: true, isLast: isLast || index === downloaded.length - 1 };
  };
}
