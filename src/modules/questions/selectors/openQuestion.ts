import { createSelector } from '@reduxjs/toolkit';
import { t } from '@/i18n/i18n';
import { StepType } from '@/modules/steps/constants';
import type { StepType as Kind } from '@/modules/steps/types';
import { formatReopenedToBoolean } from '../status';
import type { QuestionRecord } from '../types';
import { contentOf, stepTypeOf } from './shown';

/** What the learner has handed in. An answer that was spoken has its address under `audio`. */
export interface OpenAnswer {
  text?: string;
  video?: string;
  audio?: string;
  videoFileId?: number | string;
  mediaName?: string | null;
  file?: string;
  documentFileId?: number | string;
  fileName?: string | null;
}

function readFilm({ videoanswer, videolink, videoname }: QuestionRecord): OpenAnswer {
  if (!videoanswer || !videolink) return {};
  const kind = videolink.toLowerCase().endsWith('.mp3') ? 'audio' : 'video';
  return { videoFileId: videoanswer, mediaName: videoname, [kind]: videolink };
}

function readDocument(question: QuestionRecord): OpenAnswer {
  const { customdocanswer, fileurl, filename, documentLink, documentLinkName } = question;
  if (!customdocanswer) return {};
  if (fileurl) return { documentFileId: customdocanswer, file: fileurl, fileName: filename };
  return documentLink ? { documentFileId: customdocanswer, file: documentLink, fileName: documentLinkName } : {};
}

/** Without a text or a file it is empty. */
export const readOpenAnswer = (question: QuestionRecord, stepType: Kind): OpenAnswer => ({
  ...(question.responseuser && { text: question.responseuser }),
  ...(stepType === StepType.Exam && { ...readFilm(question), ...readDocument(question) }),
});

/** To be shown: where nothing was handed in, it says so. */
export const openQAnswerGenerator = () =>
  createSelector(contentOf, stepTypeOf, (content, type): OpenAnswer => {
    const answer = readOpenAnswer(content, type);
    if (Object.keys(answer).length > 0) return answer;
    return { text: t(type === StepType.Survey ? 'oquestion_survey_empty' : 'oquestion_exam_empty') };
  });

/** What the corrector says. Nobody corrects a survey. */
export const openQCorrectionGenerator = () =>
  createSelector(contentOf, stepTypeOf, ({ correction, reopened, mark, commentary }, type) => {
    if (type === StepType.Survey) return undefined;
    return {
      pending: correction === undefined,
      reopened: formatReopenedToBoolean(reopened),
      mark: typeof mark === 'string' && mark ? `${mark}/20` : undefined,
      content: correction || undefined,
      comment: commentary || undefined,
    };
  });
