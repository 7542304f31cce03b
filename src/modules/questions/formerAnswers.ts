import { hasQuestions } from '@/modules/steps/readers';
import type { StepContent, StepType } from '@/modules/steps/types';
import { DOCUMENT_TYPE_DOCUMENT, DOCUMENT_TYPE_VIDEO, QuestionStatus } from './constants';
import { keepAnswer } from './keepAnswer';
import { readOpenAnswer } from './selectors/openQuestion';
import type { AttachmentKind, ExamAttachment, QuestionAnswerEntry, QuestionRecord, StepAnswers } from './types';

const toAttachment = (
  type: AttachmentKind,
  url: string,
  fileId: ExamAttachment['fileId'],
  fileName: string | null | undefined,
): ExamAttachment => ({
  fileId,
  fileName: fileName ?? undefined,
  uri: url,
  url,
  type,
  isDone: true,
  isLastAnswer: true,
});

/** A recording takes the place of the film. */
function readFormerAnswer(question: QuestionRecord, stepType: StepType): QuestionAnswerEntry {
  const answer = readOpenAnswer(question, stepType);
  const { text, audio, video = audio, videoFileId, mediaName, file, documentFileId, fileName } = answer;
  return {
    ...(text && { value: text }),
    ...(video && { video: toAttachment(DOCUMENT_TYPE_VIDEO, video, videoFileId, mediaName) }),
    ...(file && { document: toAttachment(DOCUMENT_TYPE_DOCUMENT, file, documentFileId, fileName) }),
  };
}

/** What the learner has handed in with each question that was sent back. Whoever leaves it as it is sends it again. */
export const readFormerAnswers = (content: StepContent | undefined, stepType: StepType) =>
  (hasQuestions(content) ? content.questions : [])
    .filter(({ status }) => status === QuestionStatus.Reopened)
    .map((question) => [question.questionanswerId, readFormerAnswer(question, stepType)] as const);

const toUploaded = (file: ExamAttachment | undefined): ExamAttachment | undefined =>
  file?.url ? { ...file, isLastAnswer: true } : undefined;

/** What the platform has refused, or never got, is there for another try, as far as the run asks the same again. */
export const readUnsentAnswers = (
  questions: QuestionRecord[],
  fresh: StepAnswers,
  unsent: StepAnswers = {},
): StepAnswers =>
  Object.fromEntries(
    questions.flatMap((question) => {
      const id = question.questionanswerId;
      const [entry, begun] = [unsent[id], fresh[id]];
      if (!entry?.type || entry.type !== begun?.type) return [];
      const value = keepAnswer(entry.type, entry, begun, question);
      return [[id, { ...entry, value, video: toUploaded(entry.video), document: toUploaded(entry.document) }]];
    }),
  );
