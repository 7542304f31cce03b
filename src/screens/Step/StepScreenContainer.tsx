import type { StepType } from '@/modules/steps/types';
import { StepScreen } from './StepScreen';

interface RouteParams {
  /** Notifications write ids as texts. */
  trainingId: number | string;
  stepId: number | string;
  stepType?: StepType;
  title?: string;
  displayOnlyDownloadedContent?: boolean;
}

/** The route "Step". */
export function StepScreenContainer({ route }: { route?: { params?: RouteParams } }) {
  if (!route?.params) return null;
  const { trainingId, stepId, title = '', ...others } = route.params;
  return <StepScreen {...others} title={title} trainingId={Number(trainingId)} stepId={Number(stepId)} />;
}
