import { useDispatch } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { setInitialAnswers } from '@/modules/questions/actions';
import { STATE_CORRECTED, STATE_IN_PROGRESS, STATE_REOPENED } from '@/modules/questions/constants';
import type { QuestionState } from '@/modules/questions/types';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { StepPlayerProps } from '../../types';
import { TRStepSurveyNoNetwork } from '../survey/TRStepSurveyNoNetwork';
import { useResultLoading } from '../useResultLoading';
import { TRStepQuizResults } from './TRStepQuizResults';
import { TRStepQuizSummary } from './TRStepQuizSummary';
import type { QuizKind, QuizSummary } from './types';
import { useRun } from './useRun';

export interface QuizStepProps extends Omit<StepPlayerProps, 'type'> {
  type: QuizKind;
  summary?: QuizSummary;
  /** The answers have not reached the platform, and nobody else can correct them. */
  isWaiting: boolean;
  firstname: string;
  canComment: boolean;
}

/** What a quiz or an exam shows around its questions: what it asks for, and how it went. */
export function QuizStep({ type, summary, isWaiting, firstname, canComment, ...player }: QuizStepProps) {
  const { stepId, trainingId, stepTitle } = player;
  const dispatch = useDispatch();
  const startRun = useRun(player);
  const isResultLoading = useResultLoading(stepId, isWaiting);
  if (isResultLoading) return <TRLoader />;
  if (isWaiting) return <TRStepSurveyNoNetwork canComment={canComment} />;
  if (!summary) return null;

  const isReopened = Boolean(summary.reopened);
  const open = (state: QuestionState, questionId?: number) =>
    NavigationService.navigate('Questions', {
      title: stepTitle,
      stepId,
      trainingId,
      stepType: type,
      duration: summary.duration,
      state,
      questionId,
    });
  const start = (questionId?: number) => {
    startRun();
    open(isReopened ? STATE_REOPENED : STATE_IN_PROGRESS, questionId);
    dispatch(setInitialAnswers(stepId));
  };
  const seeCorrection = (questionId: number) => (isReopened ? start(questionId) : open(STATE_CORRECTED, questionId));

  const page = { type, stepId, firstname, canComment };
  if (!summary.corrected && !isReopened)
    return <TRStepQuizSummary {...page} summary={summary} onStart={() => start()} />;
  return <TRStepQuizResults {...page} summary={summary} onRetry={() => start()} onSeeCorrection={seeCorrection} />;
}
