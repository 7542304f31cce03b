import { QuestionType } from './constants';
import type {
  AnswerValues,
  DDropAnswer,
  DragWordsAnswer,
  ExamAttachment,
  FillBlanksAnswer,
  ImageHotSpotAnswer,
  MChoicesAnswer,
  OpenQAnswer,
  PollAnswer,
  RatingAnswer,
  RWrongAnswer,
  QuestionType as Type,
} from './types';

/** An answer as the platform takes it. Which fields it has depends on the kind of question. */
export interface SentFields {
  /** A text, or JSON of pairs or markers. */
  response?: string;
  /** Here `is_right` tells what the learner has checked. */
  choices?: { id: string; is_right: 'true' | 'false' }[];
  answersArr?: string[];
  choice?: number | string;
  docanswer?: number | string;
  customdocanswer?: number | string;
  documentTempLink?: string;
  docFileId?: number | string;
  videoanswer?: number | string;
  videoFileId?: number | string;
}

/** A card without a partner stands alone. */
export function formatDDropAnswers({ left_list, right_list }: DDropAnswer = { left_list: [], right_list: [] }) {
  const pairs = left_list.map((left, index) => [left, right_list[index]].filter(Boolean));
  return { response: JSON.stringify(pairs) };
}

/** The words in the blanks. Those that were not used stay behind. */
export function formatDragWordsAnswers(slots: DragWordsAnswer = []) {
  const words = slots.filter(({ type }) => type === 'tags').length;
  return { answersArr: slots.slice(0, words).map(({ data }) => data) };
}

export const formatFillBlanksAnswers = (texts: FillBlanksAnswer = {}) => ({ answersArr: Object.values(texts) });

export const formatImageHotSpotAnswers = (markers?: ImageHotSpotAnswer) => ({
  response: markers ? JSON.stringify(markers.map(({ x, y }) => [x, y])) : '',
});

export const formatMChoicesAnswers = (checks: MChoicesAnswer = {}) => ({
  choices: Object.entries(checks).map(([id, isChecked]) => ({ id, is_right: isChecked ? 'true' : 'false' }) as const),
});

export const formatRWrongAnswers = (response?: RWrongAnswer) => ({ response });

export const formatPollAnswers = (choice?: PollAnswer) => ({ choice });

export const formatRatingAnswers = (choice?: RatingAnswer) => ({ choice });

export const formatOpenQAnswers = (response?: OpenQAnswer, video?: ExamAttachment, document?: ExamAttachment) => ({
  response,
  ...(document?.boxId && { docanswer: document.boxId, docFileId: document.internalFileId }),
  ...(document?.fileId && { customdocanswer: document.fileId, docFileId: document.fileId }),
  ...(document?.documentTempLink && {
    documentTempLink: document.documentTempLink,
    docFileId: document.internalFileId,
  }),
  ...(video?.fileId && { videoanswer: video.fileId, videoFileId: video.fileId }),
});

type Formatter<Kind extends Type> = (
  value?: AnswerValues[Kind],
  video?: ExamAttachment,
  document?: ExamAttachment,
) => SentFields;

export const formattersList: { [Kind in Type]: Formatter<Kind> } = {
  [QuestionType.YesNo]: formatRWrongAnswers,
  [QuestionType.DragAndDrop]: formatDDropAnswers,
  [QuestionType.OpenQuestion]: formatOpenQAnswers,
  [QuestionType.MultipleChoice]: formatMChoicesAnswers,
  [QuestionType.Poll]: formatPollAnswers,
  [QuestionType.Rating]: formatRatingAnswers,
  [QuestionType.FillInTheBlanks]: formatFillBlanksAnswers,
  [QuestionType.DragTheWords]: formatDragWordsAnswers,
  [QuestionType.ImageHotSpot]: formatImageHotSpotAnswers,
};
