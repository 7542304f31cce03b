import { t } from '@/i18n/i18n';
import type { IconName } from '@/theme/icons/names';
import { StepType, UploadType } from './constants';
import { isScormDownloadable } from './scormPackages';
import type { StepRecord, StepType as Type } from './types';

type IsDownloadable = (uploadType: StepRecord['uploadType']) => boolean;

interface StepKind {
  icon: IconName;
  /** Where the middleware has the content: this path, the step's id, and the ending. */
  content?: string;
  ending?: string;
  /** The address also says whether the content is wanted with its correction. */
  hasCorrection?: boolean;
  /** Takes the answers. */
  validation?: string;
  isDownloadable?: IsDownloadable;
}

const always: IsDownloadable = () => true;
const whenUploaded: IsDownloadable = (uploadType) => uploadType?.toLowerCase() === UploadType.Upload;

const QUIZ = { content: '/step_quiz/', hasCorrection: true, validation: '/step_quiz/validateQuiz/' };

const KINDS: Record<Type, StepKind> = {
  [StepType.Text]: { icon: 'fa-solid fa-file-lines', content: '/step_text/', isDownloadable: always },
  [StepType.Iframe]: { icon: 'iframe', content: '/step_iframe/' },
  [StepType.Scorm]: {
    icon: 'fa-solid fa-file-zipper',
    content: '/scormitems/getScormDetails/',
    ending: '',
    isDownloadable: isScormDownloadable,
  },
  [StepType.Document]: { icon: 'fa-solid fa-file', content: '/step_document/', isDownloadable: whenUploaded },
  [StepType.Video]: { icon: 'fa-solid fa-circle-play', content: '/step_video/', isDownloadable: whenUploaded },
  [StepType.Webcast]: { icon: 'fa-solid fa-circle-play', content: '/step_webcast/', isDownloadable: always },
  [StepType.Quiz]: { icon: 'fa-solid fa-question', ...QUIZ, isDownloadable: always },
  [StepType.QuizTessaro]: { icon: 'fa-solid fa-question' },
  [StepType.RandomQuiz]: {
    icon: 'questions-mix',
    content: '/step_randomquiz/',
    validation: '/step_randomquiz/validateQuiz/',
    isDownloadable: always,
  },
  [StepType.Exam]: { icon: 'fa-solid fa-pen-clip', ...QUIZ },
  [StepType.Survey]: {
    icon: 'fa-solid fa-star-sharp',
    content: '/step_survey/',
    hasCorrection: true,
    validation: '/step_survey/validateSurvey/',
    isDownloadable: always,
  },
  [StepType.FileUpload]: { icon: 'fa-solid fa-up-from-bracket', content: '/step_fileupload/' },
  [StepType.H5p]: { icon: 'h5p', content: '/step_h5p/' },
  [StepType.LtiProvider]: { icon: 'goodhabitz', content: '/step_lti_provider/' },
  [StepType.LtiExternalTool]: { icon: 'fas fa-outlet', content: '/step_lti_external_tool/' },
  [StepType.ScreencastOmatic]: {
    icon: 'fa-solid fa-desktop',
    content: '/step_screencast_omatic/',
    ending: '/true',
    isDownloadable: always,
  },
  [StepType.Ubicast]: { icon: 'fa-solid fa-circle-play' },
  [StepType.Takeaway]: { icon: 'fa-solid fa-file-lines' },
  [StepType.InvalidStepType]: { icon: 'fa-solid fa-question' },
};

/** The platform can have kinds that this version does not know. */
const kinds = new Map<string | undefined, StepKind>(Object.entries(KINDS));

const kindOf = (type: string | undefined): StepKind => kinds.get(type) ?? KINDS[StepType.InvalidStepType];

export const getStepIcon = (type?: string): IconName => kindOf(type).icon;

export const getStepTypeName = (type: string): string => t(`step_types.${type}`, { defaultValue: '' });

/** Empty for a kind that the app cannot show. */
export function getStepEndpoint(stepId: number, type: string, isCorrected = true): string {
  const { content, ending = '?visualization=true', hasCorrection } = kindOf(type);
  if (!content) return '';
  return content + stepId + ending + (hasCorrection ? `&correction=${isCorrected}` : '');
}

/** Empty for a kind without answers. */
export function getValidateEndPoint(stepId: number, type: string): string {
  const { validation } = kindOf(type);
  return validation ? validation + stepId : '';
}

export const isStepDownloadable = ({ type, uploadType }: Pick<StepRecord, 'type' | 'uploadType'>): boolean =>
  kindOf(type).isDownloadable?.(uploadType) ?? false;
