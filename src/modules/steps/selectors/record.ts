import { createSelector } from '@reduxjs/toolkit';
import { ownRecordsSelector, returnedWorkSelector } from '@/modules/outbox/selectors';
import type { OutboxRecord } from '@/modules/outbox/types';
import type { StepAnswers } from '@/modules/questions/types';
import type { RootState } from '@/store/current';
import { validateQuestions } from '../actions';
import { StepType } from '../constants';
import { getStepById, getStepIdFromProps, type StepView } from '../readers';
import type { FileUploadContent, StepContent, StepRecord } from '../types';

// A screen makes its own selectors, once: two open steps would take each other's results away.

export const stepSelector = (state: RootState, stepId: number): StepRecord | undefined =>
  getStepById(state.steps, stepId);

export function stepByPropsSelector(state: RootState, view: StepView): StepRecord | undefined {
  const stepId = getStepIdFromProps(view);
  return stepId === undefined ? undefined : stepSelector(state, stepId);
}

export const stepGenerator = () => stepByPropsSelector;

export const stepContentSelector = (state: RootState, stepId: number): StepContent | undefined =>
  stepSelector(state, stepId)?.content;

/** The content with the step's id. Nothing for a step that was never opened. */
export const stepContentGenerator = () =>
  createSelector(
    (state: RootState, view: StepView) => stepByPropsSelector(state, view)?.content,
    (_: RootState, view: StepView) => getStepIdFromProps(view),
    (content, id) => (content && id !== undefined ? { ...content, id } : undefined),
  );

export const stepTitleGenerator = () => (state: RootState, view: StepView) => stepByPropsSelector(state, view)?.title;

/** In milliseconds. */
export const stepLastFetchDateSelector = (state: RootState, stepId: number): number | null =>
  stepSelector(state, stepId)?.lastFetchDate ?? null;

export const stepDownloadStateSelector = (state: RootState, stepId: number) =>
  stepSelector(state, stepId)?.downloadState;

export const stepDownloadingByPropsSelector = (state: RootState, view: StepView) =>
  stepByPropsSelector(state, view)?.isDocumentDownloading;

/** Whether the answers wait for a network. */
export const isQueuedGenerator = () => (state: RootState, view: StepView) =>
  stepByPropsSelector(state, view)?.isQueued ?? false;

/** Whether the device has corrected the answers. */
export const isDoneOfflineGenerator = () => (state: RootState, view: StepView) =>
  stepByPropsSelector(state, view)?.isDoneOffline ?? false;

export const stepDeadlineGenerator = () =>
  createSelector(stepByPropsSelector, (step) => step && { deadline: step.deadline, deadlineTimezone: step.timezone });

/** The platform has to hear first that the step was opened. */
export const toAnswersLine = (stepId: number): string => `state/${stepId}`;

/** Whether the platform has yet to hear of it. */
export const isStepUnheardSelector = (state: RootState, stepId: number): boolean =>
  ownRecordsSelector(state).some(({ line }) => line === toAnswersLine(stepId));

export const holdsAnswersTo = ({ type, line }: OutboxRecord, stepId: number): boolean =>
  type === validateQuestions.type && line === toAnswersLine(stepId);

/** What records of answers have, among other things. */
export interface GivenAnswers {
  stepId: number;
  /** As a run keeps them. */
  given?: StepAnswers;
}

const holdsAnswers = (record: OutboxRecord): record is OutboxRecord<GivenAnswers> =>
  record.type === validateQuestions.type;

/** The steps of which the platform does not have all answers yet. Their own records can know nothing of that any more. */
export const unansweredStepsSelector = (state: RootState): number[] =>
  ownRecordsSelector(state)
    .filter(holdsAnswers)
    .flatMap(({ status, content }) => (status === 'refused' ? [] : content.stepId));

export const hasWaitingAnswersSelector = (state: RootState, stepId: number): boolean =>
  unansweredStepsSelector(state).includes(stepId);

/** What the learner has sent last, where the platform has refused it. */
export function refusedAnswersSelector(state: RootState, stepId: number): StepAnswers | undefined {
  const record = returnedWorkSelector(state, validateQuestions.type, toAnswersLine(stepId));
  return record && holdsAnswers(record) ? record.content.given : undefined;
}

const uploadOf = (content: StepContent | undefined): FileUploadContent | undefined =>
  content?.stepType === StepType.FileUpload ? content : undefined;

const NO_FILES: NonNullable<FileUploadContent['uploadedFiles']> = {};

export const uploadedFilesSelector = (state: RootState, stepId: number) =>
  uploadOf(stepContentSelector(state, stepId))?.uploadedFiles ?? NO_FILES;

export const sentFilesSelector = (state: RootState, stepId: number) =>
  uploadOf(stepContentSelector(state, stepId))?.sentFiles;

export const stepFilesGenerator = () =>
  createSelector(stepByPropsSelector, (step) => {
    if (!step) return undefined;
    const { sentFiles, uploadedFiles } = uploadOf(step.content) ?? {};
    return { sentFiles, uploadedFiles };
  });

/** Whether the platform has yet to tell what became of the answers that it has got. */
export const isResultDueSelector = (state: RootState, stepId: number): boolean =>
  stepSelector(state, stepId)?.isResultDue ?? false;

/** Whether answers have not reached the platform, and the device could not correct them either. */
export function hasNoResultYetSelector(state: RootState, stepId: number) {
  const step = stepSelector(state, stepId);
  if (!step || step.isDoneOffline) return false;
  return step.isQueued || hasWaitingAnswersSelector(state, stepId);
}
