import { QuestionStatus } from '@/modules/questions/constants';
import type { RootState } from '@/store/current';
import { StepStatus } from './constants';
import { getStepById, hasQuestions } from './readers';
import type { ExamContent, QuizContent, StepStatus as Status } from './types';

interface OfflineResult {
  status: Status;
  /** In percent: the best so far. */
  score: number;
  content: QuizContent | ExamContent;
}

const minusOne = (tries: number | null | undefined) => (typeof tries === 'number' ? tries - 1 : tries);

/** The result of a quiz whose questions the device has corrected. Nothing for a step without questions. */
export function stepsCheckQuizState(state: RootState, stepId: number): OfflineResult | undefined {
  const step = getStepById(state.steps, stepId);
  const content = step?.content;
  if (!hasQuestions(content)) return undefined;

  const { questions, remainingTest, remainingAttempts } = content;
  const minimumscore = content.minimumscore ?? 0;
  const rightAnswers = questions.filter(({ status }) => status !== QuestionStatus.Incorrect).length;
  const result = questions.length > 0 ? Math.round((100 * rightAnswers) / questions.length) : 0;
  const score = Math.max(step?.score ?? 0, result);
  const isPassed = score > 0 && (rightAnswers === questions.length || score >= minimumscore);
  return {
    status: isPassed ? StepStatus.Success : StepStatus.Failed,
    score,
    content: {
      ...content,
      success: result >= minimumscore,
      result,
      correction: true,
      remainingTest: minusOne(remainingTest),
      remainingAttempts: minusOne(remainingAttempts),
    },
  };
}
