import type { QuestionRecord } from '@/modules/questions/types';
import type { ScormState } from '@/modules/scorm/types';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { ExamContent, QuizContent, StepContent, StepRecord, StepsState } from './types';

// Courses and modules read steps as well, so nothing that runs comes from another feature.

export const getStepById = ({ items }: StepsState, stepId: number): StepRecord | undefined => items[stepId];

interface StepViewInputs {
  route?: { params?: { stepId?: number } };
  stepId?: number;
}

/** The route's step comes before the view's own. */
export const getStepIdFromProps = (props: StepViewInputs): number | undefined =>
  NavigationService.getParam(props, 'stepId') ?? props.stepId;

export const hasQuestions = (content: StepContent | undefined): content is QuizContent | ExamContent =>
  content?.stepType === 'quiz' || content?.stepType === 'exam';

/** What the learner answers: the questions without their correction. */
export const getOriginalQuestions = (content: StepContent | undefined): QuestionRecord[] | undefined =>
  hasQuestions(content) ? (content.originalQuestions ?? content.questions) : undefined;

/** Whether the learner's progress in a package is on its way to the platform. */
export const getscormItemSyncState = ({ items }: ScormState, stepId: number): boolean =>
  Boolean(items[stepId]?.isSyncing);
