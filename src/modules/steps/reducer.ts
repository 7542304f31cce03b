import { createReducer, type Draft, original } from '@reduxjs/toolkit';
import { merge } from '@/utils/merge';
import { isObject } from '@/utils/records';
import {
  addTempUploadedFiles,
  removeAllStepsByIds,
  removeDownloadedStep,
  removeSentFile,
  removeUploadedFile,
  resetProgressStepsOffline,
  resetStepsOffline,
  setDocumentDownloadState,
  setDoneOfflineStep,
  setPendingStepStatus,
  setQueuedStep,
  setResultDue,
  setSentFiles,
  setStatusQuestion,
  setValidateStepOffline,
  storeSentFile,
  storeStep,
  storeStepOffline,
  storeSteps,
  storeTempUploadedFiles,
  updateSteps,
} from './actions';
import { DownloadState, StepStatus, StepType } from './constants';
import { hasQuestions } from './readers';
import type { FileUploadContent, StepRecord, StepsState } from './types';

export const INITIAL_STATE: StepsState = { items: {} };

/** The step's record, begun with what is known of it first. */
function recordOf({ items }: Draft<StepsState>, stepId: number): Draft<StepRecord> {
  const record = items[stepId] ?? {};
  items[stepId] = record;
  return record;
}

/** What the learner hands in. Nothing for a step of another kind, and for one that was never opened. */
function uploadOf({ items }: Draft<StepsState>, stepId: number): Draft<FileUploadContent> | undefined {
  const content = items[stepId]?.content;
  return content?.stepType === StepType.FileUpload ? content : undefined;
}

/** What the platform has is no longer to be sent. Its id tells: another file can have the same name. */
function dropSentFiles(state: Draft<StepsState>, stepId: number): void {
  const { uploadedFiles = {}, sentFiles } = uploadOf(state, stepId) ?? {};
  for (const [name, { fileId }] of Object.entries(uploadedFiles)) {
    if (sentFiles?.some(({ id }) => id === fileId)) delete uploadedFiles[name];
  }
}

/** Read from what was there before: a draft of each of thousands of steps takes its time. */
function clearDownloads(state: Draft<StepsState>, isMeant: (step: StepRecord, stepId: number) => boolean): void {
  for (const [id, step] of Object.entries((original(state) ?? state).items)) {
    if (step?.downloadState && isMeant(step, Number(id))) delete state.items[id]?.downloadState;
  }
}

/** The fields of a question that keep the learner's answer. An empty answer changes none. */
function toAnswerFields(answer: unknown, names: string | string[]): object {
  const entries = typeof answer === 'string' || isObject(answer) ? Object.entries(answer) : [];
  if (entries.length === 0) return {};
  return Array.isArray(names)
    ? Object.fromEntries(entries.filter(([name]) => names.includes(name)))
    : { [names]: answer };
}

export const stepsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeSteps, (state, { payload }) => {
      merge(state.items, payload.steps);
    })
    .addCase(storeStep, (state, { payload: { stepId, content, ...details } }) => {
      const step = recordOf(state, stepId);
      // What only the device adds to a content stays, such as files that were not handed in yet.
      if (content) {
        Object.assign(step, { content: { ...step.content, ...content } });
        delete step.isResultDue;
      }
      Object.assign(step, details, { lastFetchDate: Date.now() });
      dropSentFiles(state, stepId);
    })
    .addCase(updateSteps, ({ items }, { payload }) => {
      for (const { stepId, stepTitle } of payload.steps) {
        const step = items[stepId];
        if (step) step.title = stepTitle;
      }
    })

    .addCase(storeStepOffline, (state, { payload }) => {
      recordOf(state, payload.stepId).downloadState = payload.downloadState;
    })
    .addCase(removeDownloadedStep, ({ items }, { payload }) => {
      // Another tab may know steps that this one does not.
      delete items[payload.stepId]?.downloadState;
    })
    .addCase(resetStepsOffline, (state) => clearDownloads(state, () => true))
    .addCase(resetProgressStepsOffline, (state) => {
      clearDownloads(state, ({ downloadState }) => downloadState === DownloadState.InProgress);
      for (const [id, step] of Object.entries((original(state) ?? state).items)) {
        if (step?.isDocumentDownloading) delete state.items[id]?.isDocumentDownloading;
      }
    })
    .addCase(removeAllStepsByIds, (state, { payload }) =>
      clearDownloads(state, (_, stepId) => payload.stepIds.includes(stepId)),
    )
    .addCase(setDocumentDownloadState, (state, { payload }) => {
      recordOf(state, payload.stepId).isDocumentDownloading = payload.isDownloading;
    })

    .addCase(setQueuedStep, (state, { payload }) => {
      recordOf(state, payload.stepId).isQueued = payload.isQueued;
    })
    .addCase(setDoneOfflineStep, (state, { payload }) => {
      recordOf(state, payload.stepId).isDoneOffline = payload.isDoneOffline;
    })
    .addCase(setResultDue, (state, { payload }) => {
      recordOf(state, payload.stepId).isResultDue = true;
    })
    .addCase(setPendingStepStatus, ({ items }, { payload }) => {
      const step = items[payload.stepId];
      if (step?.content) step.status = StepStatus.Pending;
    })
    .addCase(setStatusQuestion, ({ items }, { payload }) => {
      const { stepId, questionanswerId, status, userAnswer, fieldUserAnswer = [] } = payload;
      const content = items[stepId]?.content;
      if (!hasQuestions(content)) return;
      const question = content.questions?.find((candidate) => candidate.questionanswerId === questionanswerId);
      if (!question) return;

      const isWrong = status !== StepStatus.Success;
      Object.assign(question, { status, error: isWrong }, toAnswerFields(userAnswer, fieldUserAnswer));
    })
    .addCase(setValidateStepOffline, ({ items }, { payload }) => {
      const step = items[payload.stepId];
      if (!step) return;
      Object.assign(step, payload.step, { isDoneOffline: true });
      // The device tells the result of these answers until the platform does.
      delete step.isResultDue;
    })

    .addCase(setSentFiles, (state, { payload }) => {
      const content = state.items[payload.stepId]?.content;
      if (content) Object.assign(content, { sentFiles: payload.sentFiles });
      dropSentFiles(state, payload.stepId);
    })
    .addCase(storeSentFile, (state, { payload: { stepId, file } }) => {
      const upload = uploadOf(state, stepId);
      if (!upload) return;
      // The platform may have named it already, in a list that was on its way.
      upload.sentFiles = [file, ...(upload.sentFiles ?? []).filter(({ id }) => id !== file.id)];
      recordOf(state, stepId).status = StepStatus.Success;
    })
    .addCase(removeSentFile, (state, { payload }) => {
      const upload = uploadOf(state, payload.stepId);
      if (!upload?.sentFiles) return;
      upload.sentFiles = upload.sentFiles.filter(({ id }) => id !== payload.fileId);
      // With the last one the platform opens the step anew.
      if (upload.sentFiles.length === 0) recordOf(state, payload.stepId).status = StepStatus.Pending;
    })
    .addCase(addTempUploadedFiles, (state, { payload }) => {
      const upload = uploadOf(state, payload.stepId);
      if (!upload) return;
      const picked = payload.files.filter(({ uri }) => uri).map((file) => [file.fileName, file]);
      upload.uploadedFiles = { ...upload.uploadedFiles, ...Object.fromEntries(picked) };
    })
    .addCase(storeTempUploadedFiles, (state, { payload }) => {
      const files = uploadOf(state, payload.stepId)?.uploadedFiles ?? {};
      for (const [name, file] of Object.entries(files)) {
        const result = payload.files.find(({ fileName }) => fileName === name);
        if (!result) continue;
        const { isRetry, status, uri, url, fileName, type } = result;
        if (isRetry !== undefined) Object.assign(file, result);
        else if (status && uri) Object.assign(file, { isRetry: false, uri, url, fileName, type });
        else if (status !== undefined) delete files[name];
      }
    })
    .addCase(removeUploadedFile, (state, { payload }) => {
      delete uploadOf(state, payload.stepId)?.uploadedFiles?.[payload.fileName];
    }),
);
