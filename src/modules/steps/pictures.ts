import document from '@/images/illu/learning/step-document.svg';
import exam from '@/images/illu/learning/step-exam.svg';
import fileUpload from '@/images/illu/learning/step-fileupload.svg';
import iframe from '@/images/illu/learning/step-iframe.svg';
import questionsMix from '@/images/illu/learning/step-questionsmix.svg';
import quiz from '@/images/illu/learning/step-quiz.svg';
import scorm from '@/images/illu/learning/step-scorm.svg';
import screencast from '@/images/illu/learning/step-screencast.svg';
import survey from '@/images/illu/learning/step-survey.svg';
import text from '@/images/illu/learning/step-text.svg';
import video from '@/images/illu/learning/step-video.svg';
import webcast from '@/images/illu/learning/step-webcast.svg';
import type { PackagedPicture } from '@/platform/pictures/types';
import { StepType } from './constants';

const PICTURES = new Map<string, PackagedPicture>([
  [StepType.Text, text],
  [StepType.Iframe, iframe],
  [StepType.Scorm, scorm],
  [StepType.Document, document],
  [StepType.Video, video],
  [StepType.Webcast, webcast],
  [StepType.Quiz, quiz],
  [StepType.QuizTessaro, quiz],
  [StepType.RandomQuiz, questionsMix],
  [StepType.Exam, exam],
  [StepType.Survey, survey],
  [StepType.FileUpload, fileUpload],
  [StepType.H5p, iframe],
  [StepType.LtiExternalTool, iframe],
  [StepType.ScreencastOmatic, screencast],
  [StepType.Ubicast, screencast],
]);

export const getStepIllustration = (type: string): PackagedPicture | undefined => PICTURES.get(type);
