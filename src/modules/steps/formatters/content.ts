import { checkDocumentType } from '@/modules/media/fileTypes';
import { decodeName } from '@/utils/decodeName';
import type { SentFileAnswer, StepContentAnswer, StepDetailAnswer } from '../answers';
import { StepStatus, StepType, UploadType } from '../constants';
import type {
  CommonContent,
  DocumentContent,
  ExamContent,
  FileUploadContent,
  IframeContent,
  QuizContent,
  ScormContent,
  ScreencastContent,
  SentFile,
  StepContent,
  TextContent,
  StepType as Type,
  VideoContent,
  WebcastContent,
} from '../types';
import { formatQuestions } from './questions';
import { canOpenTemporaryLinks } from './temporaryLinks';

/** What a kind adds to what every content has. */
type PartOf<Content> = Omit<Content, keyof CommonContent>;

const formatSentFile = ({ id, name, extension, createddate, url }: SentFileAnswer): SentFile => ({
  id,
  name: decodeName(name) + (extension ? `.${decodeName(extension)}` : ''),
  createddate,
  url,
  type: checkDocumentType(extension),
});

export const formatTextContent = ({ content }: StepContentAnswer): PartOf<TextContent> => ({
  content,
  stepType: StepType.Text,
});

export const formatFileUploadContent = ({ id, description, data }: StepContentAnswer): PartOf<FileUploadContent> => ({
  id,
  description: description ?? '',
  stepType: StepType.FileUpload,
  sentFiles: Array.isArray(data) ? data.map(formatSentFile) : [],
});

export const formatVideoContent = (content: StepContentAnswer): PartOf<VideoContent> => {
  const { type, url, hlsLink, hdLink, sdLink, allowdownload, extension, tracks } = content;
  return { type, url, hlsLink, hdLink, sdLink, allowdownload, extension, tracks, stepType: StepType.Video };
};

export const formatIframeContent = ({ url }: StepContentAnswer): PartOf<IframeContent> => ({
  url,
  stepType: StepType.Iframe,
});

export const formatWebcastContent = ({ recordId, webcastId }: StepContentAnswer): PartOf<WebcastContent> => ({
  recordId,
  webcastId,
  mediaType: webcastId?.endsWith('.mp3') ? 'audio' : 'video',
  stepType: StepType.Webcast,
});

export const formatScreencastOmaticContent = ({ videoDetails }: StepContentAnswer): PartOf<ScreencastContent> => ({
  url: videoDetails?.url,
  stepType: StepType.ScreencastOmatic,
});

export function formatDocumentContent(content: StepContentAnswer): PartOf<DocumentContent> {
  const { type, url, uuid, boxid, tempLink, allowdownload, extension } = content;
  const isTemporary = type === UploadType.Upload && tempLink && boxid && canOpenTemporaryLinks();
  const address = (isTemporary ? tempLink : url) ?? '';
  return {
    type,
    documentType: type,
    url: address,
    tempLink: tempLink ?? address,
    uuid,
    boxid,
    allowdownload,
    extension,
    stepType: StepType.Document,
  };
}

export function scormContent({ base_url, idtraining, scormUrl, data }: StepContentAnswer): PartOf<ScormContent> {
  const details = Array.isArray(data) ? null : data;
  return {
    base_url,
    idtraining,
    scormUrl,
    idstep: details?.idstep,
    datafromlms: details?.datafromlms,
    masteryscore: details?.masteryscore,
    maxtime: details?.maxtime,
    timelimitaction: details?.timelimitaction,
    completionthreshold: details?.completionthreshold,
    href: details?.href,
    stepType: StepType.Scorm,
  };
}

const formatAllQuestions = ({ questions, originalQuestions }: StepContentAnswer) => ({
  questions: formatQuestions(questions),
  ...(originalQuestions && { originalQuestions: formatQuestions(originalQuestions) }),
});

/** Fields of numbers, which the platform also sends as texts. */
const NUMBERS = [
  'limited',
  'remainingTest',
  'remainingAttempts',
  'result',
  'minimumscore',
  'timer',
  'timespent',
  'showcorrection',
] as const;

const NUMBER = /^\d+(\.\d+)?$/;

const readNumbers = (content: StepContentAnswer): Partial<StepContentAnswer> =>
  Object.fromEntries(
    NUMBERS.flatMap((name) => {
      const value: unknown = content[name];
      return typeof value === 'string' && NUMBER.test(value) ? [[name, Number(value)]] : [];
    }),
  );

export const formatQuizQuestionsContent = (content: StepContentAnswer): PartOf<QuizContent> => ({
  ...content,
  ...readNumbers(content),
  ...formatAllQuestions(content),
  stepType: StepType.Quiz,
});

export const formatExamQuestionsContent = (
  content: StepContentAnswer,
  { userstepstateState }: StepDetailAnswer,
): PartOf<ExamContent> => ({
  ...content,
  ...readNumbers(content),
  ...formatAllQuestions(content),
  pendingCorrection: userstepstateState === StepStatus.Pending,
  stepType: StepType.Exam,
});

/** Kinds whose content the app draws itself. */
const FORMATTERS = {
  [StepType.Text]: formatTextContent,
  [StepType.FileUpload]: formatFileUploadContent,
  [StepType.Video]: formatVideoContent,
  [StepType.Iframe]: formatIframeContent,
  [StepType.Webcast]: formatWebcastContent,
  [StepType.ScreencastOmatic]: formatScreencastOmaticContent,
  [StepType.Document]: formatDocumentContent,
  [StepType.Scorm]: scormContent,
  [StepType.Survey]: formatQuizQuestionsContent,
  [StepType.RandomQuiz]: formatQuizQuestionsContent,
  [StepType.Quiz]: formatQuizQuestionsContent,
  [StepType.QuizTessaro]: formatQuizQuestionsContent,
  [StepType.Exam]: formatExamQuestionsContent,
};

const isDrawnHere = (type: Type): type is keyof typeof FORMATTERS => Object.hasOwn(FORMATTERS, type);

const formatCommonContent = (detail: StepDetailAnswer): CommonContent => ({
  elapsedTime: Number.parseFloat(String(detail.stepTotalTimeSpent)) || 0,
  trainingStepDescription: detail.stepDescription || detail.trainingStepDescription || '',
  stepTitle: detail.stepTitle ?? '',
});

export function formatStepContent(stepType: Type, content: StepContentAnswer, detail: StepDetailAnswer): StepContent {
  const common = formatCommonContent(detail);
  if (!isDrawnHere(stepType)) return { ...common, ...content, stepType };
  return { ...common, ...FORMATTERS[stepType](content, detail) };
}
