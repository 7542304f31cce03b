import type { QuestionRecord } from '@/modules/questions/types';
import type { ScormState } from '@/modules/scorm/types';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { ExamContent, QuizContent, StepContent, StepRecord, StepsState, StepType } from './types';

// Courses and modules read steps as well, so nothing that runs comes from another feature.

export const getStepById = ({ items }: StepsState, stepId: number): StepRecord | undefined => items[stepId];

/** The inputs of a view that belongs to a step, or what a workflow passes in their place. */
export interface StepView {
  route?: { params?: { stepId?: number; trainingId?: number; stepType?: string; state?: string } };
  stepId?: number;
  trainingId?: number;
}

/** The route's step comes before the view's own. */
export const getStepIdFromProps = (props: StepView): number | undefined =>
  NavigationService.getParam(props, 'stepId') ?? props.stepId;

export const hasQuestions = (content: StepContent | undefined): content is QuizContent | ExamContent =>
  content?.stepType === 'quiz' || content?.stepType === 'exam';

/** Whether the learner's answers wait for a network. */
export const isStepWaiting = ({ isQueued, isDoneOffline }: StepRecord): boolean => Boolean(isQueued || isDoneOffline);

/** The record tells kinds of quizzes apart that share one kind of content. */
export const getStepKind = (step: StepRecord | undefined): StepType | undefined =>
  step?.type ?? step?.content?.stepType;

/** What the learner answers: the questions without their correction. */
export const getOriginalQuestions = (content: StepContent | undefined): QuestionRecord[] | undefined =>
  hasQuestions(content) ? (content.originalQuestions ?? content.questions) : undefined;

/** Whether the learner's progress in a package is on its way to the platform. */
export const getscormItemSyncState = ({ items }: ScormState, stepId: number): boolean =>
  Boolean(items[stepId]?.isSyncing);
