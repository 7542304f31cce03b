import type { StepStatus } from '@/modules/steps/types';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { ModuleRecord, ModulesState } from './types';

// Courses and steps read modules as well, so nothing that runs comes from another feature.

export const getModuleById = ({ items }: ModulesState, moduleId: number): ModuleRecord | undefined => items[moduleId];

/** The inputs of a view that belongs to a module, or what a workflow passes in their place. */
export interface ModuleView {
  route?: { params?: { moduleId?: number; trainingId?: number } };
  moduleId?: number;
  trainingId?: number;
}

/** The view's own module comes before the route's. */
export const getModuleIdFromProps = (props: ModuleView): number | undefined =>
  props.moduleId ?? NavigationService.getParam(props, 'moduleId');

/** The state of a classroom module as that of a row. One that is open and not attended yet counts as begun. */
export function getModuleStatus(state?: StepStatus | null): StepStatus {
  if (!state) return 'notstarted';
  return state === 'notstarted' ? 'pending' : state;
}
