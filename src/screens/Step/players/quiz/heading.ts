import { t } from '@/i18n/i18n';
import exam from '@/images/illu/learning/step-exam.svg';
import examPending from '@/images/illu/learning/step-exam-pending.svg';
import thumbsDown from '@/images/illu/learning/thumbsdown.svg';
import thumbsUp from '@/images/illu/learning/thumbsup-green.svg';
import school from '@/images/illu/school.png';
import type { QuizKind } from './types';

/** Some of the pictures are square, and the others stand on a disc. */
export const ROUND = { borderRadius: 100 };

interface Outcome {
  type: QuizKind;
  firstname: string;
  isReopened: boolean;
  /** How many questions have to be answered once more. */
  questionsReopened?: number;
  /** The platform waits for somebody who marks the exam. */
  isExamPending: boolean;
  pendingCorrection?: boolean;
  hasPassed: boolean;
}

/** How it went, in a picture and two lines. */
export function describeOutcome({ type, firstname: username, ...outcome }: Outcome) {
  if (outcome.isReopened) {
    return {
      image: school,
      title: t('almost_there', { username }),
      subtitle: t('corrector_asked_you_to_redo', { count: outcome.questionsReopened ?? 0 }),
    };
  }
  if (outcome.isExamPending) {
    return { image: examPending, title: t('correction_pending'), subtitle: t('wait_final_results') };
  }
  if (outcome.pendingCorrection) {
    return { image: exam, title: t('sprint_greetings', { username }), subtitle: t('exam_pending_correction') };
  }
  return outcome.hasPassed
    ? { image: thumbsUp, title: t('congratulations_user', { username }), subtitle: t(`${type}_success`) }
    : { image: thumbsDown, title: t('oh_no_user', { username }), subtitle: t(`${type}_failed`) };
}
