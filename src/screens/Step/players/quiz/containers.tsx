/*
 * Connects one player, `QuizStep`, to the store under three kinds of step. Each container passes
 * on its own props, adds what `useStored` selects for the step and sets the `type`, which the
 * player cannot learn from the store values.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { userFirstnameSelector } from '@/modules/profile/selectors';
import { canCommentSelector } from '@/modules/stepcomments/selectors';
import { StepType } from '@/modules/steps/constants';
import { examStepGenerator, quizStepGenerator } from '@/modules/steps/selectors/questions';
import { hasNoResultYetSelector } from '@/modules/steps/selectors/record';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { QuizStep } from './QuizStep';
import type { QuizSummary } from './types';

type SummarySelector = (state: RootState, view: { stepId: number }) => QuizSummary | undefined;

/** What the step shows of the store. */
function useStored(stepId: number, createSummarySelector: () => SummarySelector) {
  // State keeps the selector of the first render, so each mounted container has its own. A new one
  // in each render would lose whatever a selector remembers between calls.
  const [summarySelector] = useState(createSummarySelector);
  return {
    summary: useSelector((state: RootState) => summarySelector(state, { stepId })),
    isWaiting: useSelector((state: RootState) => hasNoResultYetSelector(state, stepId)),
    firstname: useSelector(userFirstnameSelector),
    canComment: useSelector(canCommentSelector),
  };
}

/**
 * Later props win: stored values replace props of the same name, and `type` replaces both.
 */
export const QuizStepContainer = (props: StepPlayerProps) => (
  <QuizStep {...props} {...useStored(props.stepId, quizStepGenerator)} type={StepType.Quiz} />
);

/**
 * Uses the same selector factory as the plain quiz, so only `type` tells the two apart.
 */
export const RandomQuizStepContainer = (props: StepPlayerProps) => (
  <QuizStep {...props} {...useStored(props.stepId, quizStepGenerator)} type={StepType.RandomQuiz} />
);

export const ExamStepContainer = (props: StepPlayerProps) => (
  <QuizStep {...props} {...useStored(props.stepId, examStepGenerator)} type={StepType.Exam} />
);
