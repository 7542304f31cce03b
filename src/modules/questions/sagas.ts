import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { call, cancelled, put, type SagaGenerator, select } from 'typed-redux-saga';
import { dropDraft, storeDraft } from '@/modules/drafts/actions';
import { storeFlag } from '@/modules/flags/actions';
import { MediaFileType } from '@/modules/media/constants';
import { getDocument } from '@/modules/media/pickers';
import { uploadAllFiles } from '@/modules/media/sharedSagas';
import type { UploadFile, UploadResult } from '@/modules/media/types';
import { formatDocument } from '@/modules/media/uploadFiles';
import { withinSession } from '@/modules/middleware/withinSession';
import { validateQuestions, withdrawAnswers } from '@/modules/steps/actions';
import { getOriginalQuestions, getStepKind } from '@/modules/steps/readers';
import { findRun } from '@/modules/steps/run';
import { refusedAnswersSelector, stepSelector } from '@/modules/steps/selectors/record';
import type { StepRecord } from '@/modules/steps/types';
import { showFailure } from '@/modules/workflows/failures';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import {
  checkMandatoryQuestions,
  clearAttachment,
  saveAttachment,
  selectAttachment,
  sendExamVideo,
  setInitialAnswers,
  storeAnswer,
  storeInitialAnswers,
} from './actions';
import { DOCUMENT_TYPE_DOCUMENT, DOCUMENT_TYPE_VIDEO, EXAM_VIDEO_LOADING } from './constants';
import { readFormerAnswers, readUnsentAnswers } from './formerAnswers';
import { buildInitialAnswers } from './initialAnswers';
import {
  answerSelector,
  firstUnansweredMandatoryQuestionIndexSelector,
  unsentAnswersSelector,
} from './selectors/answers';
import type { AttachmentKind, ExamAttachment, StepAnswers } from './types';

function createAnswers(step: StepRecord | undefined, unsent: StepAnswers | undefined): StepAnswers {
  const questions = getOriginalQuestions(step?.content) ?? [];
  const answers: StepAnswers = buildInitialAnswers(questions);
  const stepType = getStepKind(step);
  if (!stepType) return answers;
  for (const [id, former] of readFormerAnswers(step?.content, stepType)) answers[id] = { ...answers[id], ...former };
  return { ...answers, ...readUnsentAnswers(questions, answers, unsent) };
}

const UNSENT = { isUnsent: true } as const;

function* setInitialAnswersSaga({ payload: { stepId, callback } }: ReturnType<typeof setInitialAnswers>) {
  const step = yield* select(stepSelector, stepId);
  const unsent = (yield* select(unsentAnswersSelector, stepId)) ?? (yield* select(refusedAnswersSelector, stepId));
  yield* put(storeInitialAnswers(stepId, createAnswers(step, unsent)));
  yield* put(storeDraft(`run ${stepId}`, UNSENT));
  if (callback) yield* call(callback);
}

function* endRunSaga({ payload: { stepId } }: ReturnType<typeof validateQuestions | typeof withdrawAnswers>) {
  yield* put(dropDraft(`run ${stepId}`, UNSENT));
}

type Place = [stepId: number, answerId: number, kind: AttachmentKind];

/** Uploads a file for an answer, which tells how far it is. Gives whether it has arrived; without a file it has not. */
function* attach([stepId, answerId, kind]: Place, file: UploadFile | undefined): SagaGenerator<boolean> {
  const save = (attachment: ExamAttachment) => put(saveAttachment(stepId, answerId, kind, attachment));
  const results: UploadResult[] = [];
  try {
    if (file) {
      yield* save({ isLoading: true, fileName: file.fileName });
      yield* call(uploadAllFiles, [file], MediaFileType.Exam, results, { isToSendAll: true });
    }
  } finally {
    const [result] = results.filter(({ status }) => status);
    const entry = yield* select(answerSelector, stepId, answerId);
    // After a logout, or in a new run, nobody waits for it any more.
    if (entry?.[kind]?.isLoading) yield* save({ isLoading: false, ...result, ...(result && { isDone: true }) });
  }
  return results.some(({ status }) => status);
}

function* pickDocument(): SagaGenerator<UploadFile | undefined> {
  try {
    const [picked] = (yield* withinSession(call(getDocument))) ?? [];
    return picked && formatDocument(picked);
  } catch (error) {
    reportFailure('error file upload', error);
    showFailure();
    return undefined;
  }
}

function* selectAttachmentSaga({ payload: { stepId, answerId } }: ReturnType<typeof selectAttachment>) {
  const type = DOCUMENT_TYPE_DOCUMENT;
  yield* put(saveAttachment(stepId, answerId, type, { isLoading: true }));
  const document = yield* pickDocument();
  if (yield* call(() => attach([stepId, answerId, type], document))) {
    yield* call(AnalyticsService.logEvent, EventName.ExamAttachmentUploaded, { type, stepId });
  }
}

function* sendExamVideoSaga({ payload: { stepId, answerId, video } }: ReturnType<typeof sendExamVideo>) {
  yield* put(storeFlag(EXAM_VIDEO_LOADING, true));
  try {
    yield* call(() => attach([stepId, answerId, DOCUMENT_TYPE_VIDEO], video));
  } finally {
    // Otherwise another film has taken its place, and is loading now.
    if (!(yield* cancelled())) yield* put(storeFlag(EXAM_VIDEO_LOADING, false));
  }
}

function* checkMandatoryQuestionsSaga({ payload }: ReturnType<typeof checkMandatoryQuestions>) {
  const { stepId, successCallback, errorCallback } = payload;
  const index = yield* select(firstUnansweredMandatoryQuestionIndexSelector, { stepId });
  if (index === undefined) yield* call(successCallback);
  else yield* call(errorCallback, index);
}

const isOfAnswers = isAnyOf(storeAnswer, storeInitialAnswers, saveAttachment, clearAttachment);

/** A tab that has the run open as well keeps to what it shows. */
const isOfOtherRun = (change: Action): boolean => isOfAnswers(change) && findRun(change.payload.stepId) === undefined;

export const questionsSagas = [
  // The next run goes on with the newest answers, whichever tab it is opened in.
  ...shareChanges('answers', isOfAnswers, isOfOtherRun),
  watchLatest(setInitialAnswers, setInitialAnswersSaga),
  watchEvery(isAnyOf(validateQuestions, withdrawAnswers), endRunSaga),
  watchEvery(selectAttachment, selectAttachmentSaga),
  watchLatest(sendExamVideo, sendExamVideoSaga),
  watchLatest(checkMandatoryQuestions, checkMandatoryQuestionsSaga),
];
