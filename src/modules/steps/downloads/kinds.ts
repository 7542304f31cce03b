import { StepType } from '../constants';
import type { StepType as Kind } from '../types';
import { document } from './document';
import { quiz } from './quiz';
import { scorm } from './scorm';
import { screencast } from './screencast';
import { survey } from './survey';
import { text } from './text';
import type { DownloadKind } from './types';
import { video } from './video';
import { webcast } from './webcast';

/** The kinds of steps that can be kept on the device. */
export const DOWNLOADS: Partial<Record<Kind, DownloadKind>> = {
  [StepType.Text]: text,
  [StepType.Scorm]: scorm,
  [StepType.Document]: document,
  [StepType.Video]: video,
  [StepType.Webcast]: webcast,
  [StepType.Quiz]: quiz,
  [StepType.RandomQuiz]: quiz,
  [StepType.Survey]: survey,
  [StepType.ScreencastOmatic]: screencast,
};
