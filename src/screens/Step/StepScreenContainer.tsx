import { StepType } from '@/modules/steps/constants';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { StepScreen } from './StepScreen';

/** A kind that the app does not know counts as none: the step itself tells its own. */
const findKind = (name: string | null | undefined) => Object.values(StepType).find((kind) => kind === name);

/** The route "Step". */
export function StepScreenContainer({ route }: { route?: { params?: RouteParams['Step'] } }) {
  if (!route?.params) return null;
  const { trainingId, stepId, stepType, title = '', ...others } = route.params;
  return (
    <StepScreen
      {...others}
      title={title}
      trainingId={Number(trainingId)}
      stepId={Number(stepId)}
      stepType={findKind(stepType)}
    />
  );
}
