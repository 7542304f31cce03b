import { hasQuestions } from '@/modules/steps/readers';
import type { StepContent, StepType } from '@/modules/steps/types';
import { stripQueryString } from '@/utils/addresses';
import { deepEqual } from '@/utils/deepEqual';
import { isObject } from '@/utils/records';
import { DOCUMENT_TYPE_DOCUMENT, DOCUMENT_TYPE_VIDEO, QuestionStatus, QuestionType } from './constants';
import { readOpenAnswer } from './selectors/openQuestion';
import type {
  AttachmentKind,
  DDropAnswer,
  ExamAttachment,
  PairItem,
  QuestionAnswerEntry,
  QuestionRecord,
  StepAnswers,
} from './types';
import { getValue } from './values';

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

/** The address of a card's picture can be signed anew each time. */
const toPlainCard = ({ text, img }: PairItem): PairItem => ({ text, img: img && stripQueryString(img) });

/** The choices, blanks, words or left cards of which an answer is made. */
function listParts(entry: QuestionAnswerEntry): unknown {
  switch (entry.type) {
    case QuestionType.MultipleChoice:
    case QuestionType.FillInTheBlanks:
      return Object.keys(getValue<'multiplechoice' | 'fillintheblanks'>(entry) ?? {});
    case QuestionType.DragTheWords:
      return getValue<'dragthewords'>(entry)
        ?.map(({ data }) => data)
        .sort();
    case QuestionType.DragAndDrop:
      return getValue<'dragndrop'>(entry)?.left_list.map(toPlainCard);
    default:
      return undefined;
  }
}

/** With the cards as they come now, and without those that are gone. */
function renewCards({ response }: QuestionRecord, { right_list }: DDropAnswer): DDropAnswer {
  const { top = [], bottom = [] } = isObject(response) ? response : {};
  const find = (taken: PairItem) =>
    bottom.find((card) => deepEqual(card, taken)) ??
    bottom.find((card) => deepEqual(toPlainCard(card), toPlainCard(taken)));
  return { left_list: top, right_list: right_list.map((taken) => (taken && find(taken)) ?? null) };
}

/** Whether the learner could take the same again: a poll's choice can be gone, and of several ones only one be allowed. */
function canTakeAgain({ choices, multiplechoices }: QuestionRecord, entry: QuestionAnswerEntry): boolean {
  if (entry.type === QuestionType.Poll)
    return Object.values(choices ?? {}).some(({ choiceId }) => choiceId === entry.value);
  if (entry.type !== QuestionType.MultipleChoice || multiplechoices) return true;
  return Object.values(getValue<'multiplechoice'>(entry) ?? {}).filter(Boolean).length < 2;
}

/** What the platform has refused, or never got, is there for another try, as far as the run asks the same again. */
export const readUnsentAnswers = (
  questions: QuestionRecord[],
  fresh: StepAnswers,
  unsent: StepAnswers = {},
): StepAnswers =>
  Object.fromEntries(
    questions.flatMap((question) => {
      const id = question.questionanswerId;
      const [entry = {}, begun = {}] = [unsent[id], fresh[id]];
      const isSameKind = entry.type !== undefined && entry.type === begun.type;
      // An author can have changed the question since.
      if (!isSameKind || !deepEqual(listParts(entry), listParts(begun)) || !canTakeAgain(question, entry)) return [];
      const pairs = entry.type === QuestionType.DragAndDrop ? getValue<'dragndrop'>(entry) : undefined;
      const renewed = {
        ...(pairs && { value: renewCards(question, pairs) }),
        video: toUploaded(entry.video),
        document: toUploaded(entry.document),
      };
      return [[id, { ...entry, ...renewed }]];
    }),
  );
