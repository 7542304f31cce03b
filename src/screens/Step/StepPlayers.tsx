import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { StepType } from '@/modules/steps/constants';
import type { StepType as Kind } from '@/modules/steps/types';
import { DocumentStepContainer } from './players/document/DocumentStepContainer';
import { FileUploadStepContainer } from './players/fileUpload/FileUploadStepContainer';
import { LTIStep } from './players/lti/LTIStep';
import { LtiExternalToolStepContainer } from './players/lti/LtiExternalToolStepContainer';
import { IFrameStepContainer } from './players/page/IFrameStepContainer';
import { ExamStepContainer, QuizStepContainer, RandomQuizStepContainer } from './players/quiz/containers';
import { ReadStepContainer } from './players/ReadStepContainer';
import { ScormStep } from './players/scorm/ScormStep';
import { SurveyStepContainer } from './players/survey/SurveyStepContainer';
import { ScreencastStepContainer } from './players/video/ScreencastStepContainer';
import { TRStepWebcast } from './players/video/TRStepWebcast';
import { VideoStepContainer } from './players/video/VideoStepContainer';
import type { StepPlayer } from './types';

/** In place of a step that this version cannot show. */
export const UnsupportedStep = () => (
  <TREmptyContent
    iconName="fa-solid fa-book-bookmark"
    text={t('step_type_not_supported')}
    testID="step-not-supported"
  />
);

/** A new kind of player is a line here. */
export const StepPlayers: Partial<Record<Kind, StepPlayer>> = {
  [StepType.Text]: ReadStepContainer,
  [StepType.Iframe]: IFrameStepContainer,
  [StepType.Scorm]: ScormStep,
  [StepType.Document]: DocumentStepContainer,
  [StepType.Video]: VideoStepContainer,
  [StepType.Webcast]: TRStepWebcast,
  [StepType.Quiz]: QuizStepContainer,
  [StepType.RandomQuiz]: RandomQuizStepContainer,
  [StepType.Exam]: ExamStepContainer,
  [StepType.Survey]: SurveyStepContainer,
  [StepType.FileUpload]: FileUploadStepContainer,
  [StepType.H5p]: LTIStep,
  [StepType.LtiProvider]: LTIStep,
  [StepType.LtiExternalTool]: LtiExternalToolStepContainer,
  [StepType.ScreencastOmatic]: ScreencastStepContainer,
};
