import type { ShownQuestion } from '@/modules/questions/selectors/shown';
import type { Orientation } from '@/platform/orientation/ScreenOrientation';

/** What the page of questions gives to each of them. */
export interface QuestionContainerProps extends ShownQuestion {
  stepId: number;
  trainingId: number;
  /** While the learner drags the row of questions. */
  isSwiping?: boolean;
  /** Whether the answers may be marked. */
  showQuizCorrection: boolean;
  screenOrientation: Orientation;
  testID?: string;
}
