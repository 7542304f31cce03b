import { createAction } from '@reduxjs/toolkit';
import type { UploadFile } from '@/modules/media/types';
import type { AnswerValue, AttachmentKind, ExamAttachment, StepAnswers } from './types';

// `answerId` is the question's `questionanswerId`.

export const storeAnswer = createAction('STORE_ANSWER', (stepId: number, answerId: number, value: AnswerValue) => ({
  payload: { stepId, answerId, value },
}));

/** Takes the place of everything that is held of the step's answers. */
export const storeInitialAnswers = createAction('STORE_INITIAL_ANSWERS', (stepId: number, items: StepAnswers) => ({
  payload: { stepId, items },
}));

/** Takes the former file's place. Without a new one it is removed. */
export const saveAttachment = createAction(
  'SAVE_ATTACHMENT_FOR_EXAM',
  (stepId: number, answerId: number, type: AttachmentKind, data?: ExamAttachment) => ({
    payload: { stepId, answerId, type, data },
  }),
);

export const clearAttachment = createAction(
  'CLEAR_ATTACHMENT_FOR_EXAM',
  (stepId: number, answerId: number, type: AttachmentKind) => ({ payload: { stepId, answerId, type } }),
);

/** Begins a run: all answers of the step become fresh ones. */
export const setInitialAnswers = createAction('SET_INITIAL_ANSWERS', (stepId: number, callback?: () => void) => ({
  payload: { stepId, callback },
}));

/** Lets the learner pick a document for an open question, and uploads it. */
export const selectAttachment = createAction('SELECT_ATTACHMENT_FOR_EXAM', (stepId: number, answerId: number) => ({
  payload: { stepId, answerId },
}));

export const sendExamVideo = createAction('SEND_EXAM_VIDEO', (stepId: number, answerId: number, video: UploadFile) => ({
  payload: { stepId, answerId, video },
}));

/** Tells whether all required questions are answered, or the place of the first one that is not. */
export const checkMandatoryQuestions = createAction(
  'CHECK_MANDATORY_QUESTIONS',
  (stepId: number, successCallback: () => void, errorCallback: (index: number) => void) => ({
    payload: { stepId, successCallback, errorCallback },
  }),
);
