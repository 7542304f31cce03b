import { call, put, select } from 'typed-redux-saga';
import { buildValues } from '@/config/buildValues';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { authenticate } from '@/modules/apiCall';
import { formatNav } from '@/modules/courseModules/formatters';
import { BoxHelper } from '@/modules/documents/BoxHelper';
import { ALLOWED_EXTENSIONS } from '@/modules/media/fileTypes';
import type { RootState } from '@/store/current';
import { setSentFiles, storeStep } from '../actions';
import type { StepContentAnswer, StepViewAnswer } from '../answers';
import { StepType } from '../constants';
import { formatStepContent } from '../formatters/content';
import { getStepEndpoint } from '../kinds';
import { hasQuestions } from '../readers';
import { sentFilesSelector } from '../selectors/record';
import type { StepContent } from '../types';
import { completeCopy } from './completeCopy';

const CORRECTED: unknown[] = [StepType.Quiz, StepType.Exam];

/** Whoever may answer once more needs the questions without their correction, too. */
function* fetchContent(stepId: number, type: string) {
  const content = yield* getFromMiddleware<StepContentAnswer>(getStepEndpoint(stepId, type));
  if (!CORRECTED.includes(content.stepType) || content.correction !== true || !content.questions) return content;

  const original = yield* getFromMiddleware<StepContentAnswer>(getStepEndpoint(stepId, type, false));
  return original.questions ? { ...content, originalQuestions: original.questions } : content;
}

/** An answer that was late may not know of files that were handed in or taken back meanwhile. */
export function* fetchCurrentContent(stepId: number, type: string) {
  for (;;) {
    const sentFiles = yield* select(sentFilesSelector, stepId);
    const content = yield* call(fetchContent, stepId, type);
    if ((yield* select(sentFilesSelector, stepId)) === sentFiles) return content;
  }
}

/** A film that was uploaded as a document is played like one. */
function* findDocumentType(boxId: number | string | null | undefined) {
  if (!boxId || !buildValues.boxToken) return 'document';
  const file = yield* call(BoxHelper.getFileInfo, buildValues.boxToken, boxId);
  return file?.extension && ALLOWED_EXTENSIONS.video.includes(file.extension) ? 'video' : 'document';
}

function* complete(content: StepContent) {
  if (hasQuestions(content)) {
    // A new attempt must not find the questions of the one before, nor take a missing mark for one that was judged.
    const { originalQuestions = null, correction = false } = content;
    return { ...content, originalQuestions, correction };
  }
  if (content.stepType !== StepType.Document) return content;
  return { ...content, documentType: yield* call(findDocumentType, content.boxid) };
}

/**
 * Loads a step and stores it, but for a content that is out of date when it comes. Throws when the step cannot be had, or
 * cannot be shown by this version.
 */
export function* loadStep(trainingId: number, stepId: number, isOutdated: (state: RootState) => boolean) {
  const answer = yield* getFromMiddleware<StepViewAnswer>(
    `/trainings/Training/getTrainingViewStepDetails/${trainingId}/${stepId}`,
  );
  const { step } = answer;
  const nav = formatNav(answer.nav);
  if (!getStepEndpoint(step.stepId, step.stepWidget)) {
    // The learner can still go past it.
    yield* put(storeStep(stepId, nav, undefined, step.deadline, step.timezone));
    throw new Error(StepType.InvalidStepType);
  }

  // The tool's address carries the mobile API's token, which may have run out unnoticed.
  if (step.stepWidget === StepType.LtiExternalTool) yield* call(authenticate);
  const received = yield* call(fetchCurrentContent, step.stepId, step.stepWidget);
  const content = yield* call(complete, formatStepContent(step.stepWidget, received, step));
  const stored = (yield* select(isOutdated)) ? undefined : content;
  yield* put(storeStep(stepId, nav, stored, step.deadline, step.timezone));
  if (stored) yield* call(completeCopy, stepId, stored, received);
  if (content.stepType === StepType.FileUpload) yield* put(setSentFiles(stepId, content.sentFiles ?? []));
  return { step, content: received, nav };
}
