import { createAction } from '@reduxjs/toolkit';
import type { ModuleRecord } from '@/modules/courseModules/types';
import type { UploadFile, UploadResult } from '@/modules/media/types';
import type { QuestionRecord, QuestionStatus } from '@/modules/questions/types';
import type { TrainingRecord } from '@/modules/trainings/types';
import type { DownloadState, Neighbours, SentFile, StepContent, StepRecord, StepsTabItem, StepType } from './types';

export const fetchStep = createAction(
  '@tarvion/steps/fetch-step',
  (trainingId: number, stepId: number, shouldLoadNextStep?: boolean, shouldStartTracking = true) => ({
    payload: { trainingId, stepId, shouldLoadNextStep, shouldStartTracking },
  }),
);

/** Fetches a step that is probably opened next, without a sign. */
export const tryCacheStep = createAction('@tarvion/steps/try-cache-step', (stepId: number, trainingId: number) => ({
  payload: { stepId, trainingId },
}));

export const storeStep = createAction(
  'step/store-step',
  (
    stepId: number,
    nav?: Neighbours,
    content?: StepContent,
    deadline?: StepRecord['deadline'],
    timezone?: StepRecord['timezone'],
  ) => ({ payload: { stepId, nav, content, deadline, timezone } }),
);

/** What a record lacks stays as it was stored before; null replaces it. */
export const storeSteps = createAction('steps/store_steps', (steps: Record<number, StepRecord>) => ({
  payload: { steps },
}));

export const updateSteps = createAction(
  'steps-migrated/update-steps',
  (steps: { stepId: number; stepTitle: string }[]) => ({ payload: { steps } }),
);

/** Without a state there is no copy on the device. */
export const storeStepOffline = createAction(
  'steps/store_step_offline',
  (stepId: number, downloadState?: DownloadState) => ({ payload: { stepId, downloadState } }),
);

export const resetStepsOffline = createAction('steps/reset_steps_offline', () => ({ payload: {} }));

/** Forgets the downloads that were cut off when the app ended. */
export const resetProgressStepsOffline = createAction('steps/reset_progress_steps_offline', () => ({ payload: {} }));

export const removeDownloadedStep = createAction('steps-migrated/remove-downloaded-step', (stepId: number) => ({
  payload: { stepId },
}));

export const removeAllStepsByIds = createAction('steps-migrated/remove-all-steps-by-ids', (stepIds: number[]) => ({
  payload: { stepIds },
}));

export const downloadStep = createAction(
  '@tarvion/steps/download-step',
  (trainingId: number, stepId: number, stepType: StepType, isOneStepOnly = false) => ({
    payload: { stepId, trainingId, stepType, isOneStepOnly },
  }),
);

export const downloadAllSteps = createAction(
  '@tarvion/steps/download-all-steps',
  (trainingId: number, downloadableStepsList: number[], stepsToDownload: { data: StepsTabItem[] }[]) => ({
    payload: { trainingId, downloadableStepsList, stepsToDownload },
  }),
);

export const removeDowloadedSteps = createAction('@tarvion/steps/remove-downloaded-steps', () => ({ payload: {} }));

/** Asks the platform which of the downloaded steps it still has. */
export const checkDownloadSteps = createAction('steps-migrated/check-download-steps', (stepsIds: number[]) => ({
  payload: { stepsIds },
}));

export const deleteDownloadedSteps = createAction(
  'steps-migrated/delete-downloaded-steps',
  (stepIds: number[], hideToast?: boolean, sessionsModuleIds?: number[]) => ({
    payload: { stepIds, hideToast, sessionsModuleIds },
  }),
);

export const setDocumentDownloadState = createAction(
  'steps/set_document_download_state',
  (stepId: number, isDownloading: boolean) => ({ payload: { stepId, isDownloading } }),
);

/**
 * Hands in the answers, or corrects them on the device. Where the required ones were checked, the learner has pressed the
 * button, and can do so again when nobody answers. Else the time was up, and the answers wait.
 */
export const validateQuestions = createAction(
  '@tarvion/steps/validate-questions',
  (trainingId: number, stepId: number, stepType: StepType, timeSpent: number, checkMandatoryQuestions = false) => ({
    payload: { trainingId, stepId, stepType, timeSpent, checkMandatoryQuestions },
  }),
);

/** The page on which the learner answers the questions is closed, or covered by another one. */
export const leaveRun = createAction('steps/leave-run', (stepId: number) => ({ payload: { stepId } }));

/** The learner does not want to submit the answers of the run that is open. */
export const withdrawAnswers = createAction('steps/withdraw-answers', (stepId: number) => ({ payload: { stepId } }));

export const setQueuedStep = createAction('steps/set_queued_step', (stepId: number, isQueued: boolean) => ({
  payload: { stepId, isQueued },
}));

export const setDoneOfflineStep = createAction(
  'steps/set_done_offline_step',
  (stepId: number, isDoneOffline: boolean) => ({ payload: { stepId, isDoneOffline } }),
);

/** Until the next content. */
export const setResultDue = createAction('steps/set_result_due', (stepId: number) => ({ payload: { stepId } }));

/** The answer goes whole into the named field. With a list of names it has a value for each of them. */
export const setStatusQuestion = createAction(
  'steps/set_status_question',
  (
    stepId: number,
    questionanswerId: number,
    status: QuestionStatus,
    userAnswer?: unknown,
    fieldUserAnswer?: keyof QuestionRecord | (keyof QuestionRecord)[],
  ) => ({ payload: { stepId, questionanswerId, status, userAnswer, fieldUserAnswer } }),
);

export const setValidateStepOffline = createAction(
  'steps/set_validate_step_offline',
  (stepId: number, step: StepRecord) => ({ payload: { stepId, step } }),
);

export const setPendingStepStatus = createAction('steps/set_pending_step_status', (stepId: number) => ({
  payload: { stepId },
}));

/** Uploads what was picked. It is handed in later, by `sendFiles`. */
export const uploadFiles = createAction('@tarvion/steps/upload-files', (stepId: number, files: UploadFile[]) => ({
  payload: { stepId, files },
}));

export const retryUploadFile = createAction('@tarvion/steps/retry-upload-file', (stepId: number, file: UploadFile) => ({
  payload: { stepId, file },
}));

export const addTempUploadedFiles = createAction(
  '@tarvion/steps/add-temp-uploaded-files',
  (stepId: number, files: UploadFile[]) => ({ payload: { stepId, files } }),
);

export const storeTempUploadedFiles = createAction(
  '@tarvion/steps/store-temp-uploaded-files',
  (stepId: number, files: UploadResult[]) => ({ payload: { stepId, files } }),
);

export const removeUploadedFile = createAction('steps/remove_uploaded_file', (stepId: number, fileName: string) => ({
  payload: { stepId, fileName },
}));

export const sendFiles = createAction('steps/send_files', (stepId: number, files: UploadFile[]) => ({
  payload: { stepId, files },
}));

export const setSentFiles = createAction('steps/set_sent_files', (stepId: number, sentFiles: SentFile[]) => ({
  payload: { stepId, sentFiles },
}));

export const storeSentFile = createAction('steps/store_sent_file', (stepId: number, file: SentFile) => ({
  payload: { stepId, file },
}));

export const deleteSentFile = createAction('steps/delete_sent_file', (stepId: number, fileId: number) => ({
  payload: { stepId, fileId },
}));

export const removeSentFile = createAction('steps/remove_sent_file', (stepId: number, fileId: number) => ({
  payload: { stepId, fileId },
}));

/** Another tab has brought the step onto the device, and tells what it knows of it and its course. */
export const takeOverDownload = createAction(
  'steps/take_over_download',
  (stepId: number, step: StepRecord, training?: TrainingRecord, modules: Record<number, ModuleRecord> = {}) => ({
    payload: { stepId, step, training, modules },
  }),
);
