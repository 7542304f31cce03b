import { createSelector } from '@reduxjs/toolkit';
import { isElementLocked } from '@/modules/courseModules/selectors';
import {
  isEnabledMinTimeToSpendSelector,
  isSequentialSelector,
  lastStepIdSelector,
} from '@/modules/trainings/selectors';
import type { RootState } from '@/store/current';
import { getStepIdFromProps, type StepView } from '../readers';
import { stepByPropsSelector } from './record';
import { isMinTimeSettingEnabledSelector } from './settings';

/** A step without a record counts as open. */
export const isStepAccessibleGenerator = () => (state: RootState, view: StepView) =>
  stepByPropsSelector(state, view)?.isAccessible ?? true;

/** When its module opens. */
export const stepModuleDelayDateGenerator = () => (state: RootState, view: StepView) =>
  stepByPropsSelector(state, view)?.moduleDelayDate ?? null;

/** Minutes that the learner has to spend on the step, and whether they are in force. */
export const timerToSpendGenerator = () =>
  createSelector(
    (state: RootState, view: StepView) => stepByPropsSelector(state, view)?.minSpendingDuration ?? 0,
    isEnabledMinTimeToSpendSelector,
    isMinTimeSettingEnabledSelector,
    (minSpendingDuration, isEnabledInTraining, isEnabledInCompany) => ({
      hasTimeToSpend: Boolean(isEnabledInTraining && isEnabledInCompany) && minSpendingDuration > 0,
      minSpendingDuration,
    }),
  );

/** Whole seconds that the learner has spent on the step before. */
export const elapsedTimeStepGenerator = () => (state: RootState, view: StepView) =>
  Math.trunc(stepByPropsSelector(state, view)?.content?.elapsedTime ?? 0);

export const prevStepGenerator = () => (state: RootState, view: StepView) =>
  stepByPropsSelector(state, view)?.nav?.prev;

export const nextStepGenerator = () => (state: RootState, view: StepView) =>
  stepByPropsSelector(state, view)?.nav?.next;

/** An element that is there can be gone back to. */
export const prevStepEnabledGenerator = prevStepGenerator;

export const isLastStepGenerator =
  () =>
  (state: RootState, view: StepView): boolean => {
    const lastStepId = lastStepIdSelector(state, view);
    return lastStepId !== undefined && lastStepId === getStepIdFromProps(view);
  };

/** Behind the last step comes the end of the course. */
export const nextStepEnabledGenerator = () => {
  const isLastStep = isLastStepGenerator();
  const nextStep = nextStepGenerator();
  return (state: RootState, view: StepView): boolean => {
    if (isLastStep(state, view)) return true;
    const next = nextStep(state, view);
    return Boolean(next) && !(next && isSequentialSelector(state, view) && isElementLocked(state, next));
  };
};
