import { createSelector } from '@reduxjs/toolkit';
import { DownloadState, StepStatus } from '@/modules/steps/constants';
import { getStepById } from '@/modules/steps/readers';
import type { NavElement } from '@/modules/steps/types';
import { isSequentialSelector, lastModuleIdSelector } from '@/modules/trainings/selectors';
import type { RootState } from '@/store/current';
import { getModuleById, getModuleIdFromProps, type ModuleView } from './readers';
import type { ModuleRecord } from './types';

export const modulesSelector = (state: RootState) => state.modules.items;

export const moduleSelector = (state: RootState, moduleId: number): ModuleRecord | undefined =>
  getModuleById(state.modules, moduleId);

export function moduleByPropsSelector(state: RootState, view: ModuleView): ModuleRecord | undefined {
  const moduleId = getModuleIdFromProps(view);
  return moduleId === undefined ? undefined : moduleSelector(state, moduleId);
}

export const moduleNameSelector = (state: RootState, moduleId: number): string =>
  moduleSelector(state, moduleId)?.title ?? '';

export const moduleDownloadStateSelector = (state: RootState, moduleId: number) =>
  moduleSelector(state, moduleId)?.downloadState;

/** In milliseconds. */
export const lastSessionsFetchDateSelector = (state: RootState, moduleId: number): number | null =>
  moduleSelector(state, moduleId)?.sessions?.lastFetchDate ?? null;

/** Ids. Nothing before they were fetched. */
export const sessionsListSelector = (state: RootState, view: ModuleView) =>
  moduleByPropsSelector(state, view)?.sessions?.list;

/** The classroom modules that are on the device, by rising id. */
export const modulesOfflineListSelector = createSelector(modulesSelector, (modules) =>
  Object.values(modules).flatMap((module) => (module?.downloadState === DownloadState.Terminated ? [module] : [])),
);

export const nextStepGenerator = () => (state: RootState, view: ModuleView) =>
  moduleByPropsSelector(state, view)?.nav?.next;

export const prevStepGenerator = () => (state: RootState, view: ModuleView) =>
  moduleByPropsSelector(state, view)?.nav?.prev;

/** An element that is there can be gone back to. */
export const prevStepEnabledGenerator = prevStepGenerator;

/** Whether the course ends with this module and its classroom. */
export const isLastPhysicalModuleGenerator =
  () =>
  (state: RootState, view: ModuleView): boolean => {
    const { type, id } = moduleByPropsSelector(state, view) ?? {};
    return type === 'physical' && id === lastModuleIdSelector(state, view);
  };

/** Whether something else in the course comes before the element. */
export function isElementLocked({ steps, modules }: RootState, { type, elemId }: NavElement): boolean {
  const state = type === 'step' ? getStepById(steps, elemId)?.status : getModuleById(modules, elemId)?.state;
  return state === StepStatus.Locked;
}

/** What the next button leads to: true for the end of the course. */
export const nextStepEnabledGenerator = () => {
  const isLastSelector = isLastPhysicalModuleGenerator();
  const nextSelector = nextStepGenerator();
  return (state: RootState, view: ModuleView): NavElement | boolean | null | undefined => {
    if (isLastSelector(state, view)) return true;
    const next = nextSelector(state, view);
    return next && isSequentialSelector(state, view) && isElementLocked(state, next) ? false : next;
  };
};
