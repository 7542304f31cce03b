import { NavigationService } from '@/utils/navigation/NavigationService';

// Steps and modules read courses as well, so nothing that runs comes from another feature.

/** The inputs of a view that belongs to a course, or what a workflow passes in their place. */
export interface TrainingView {
  route?: { params?: { trainingId?: number } };
  trainingId?: number;
}

/** The view's own course comes before the route's. */
export const getTrainingIdFromProps = (props: TrainingView): number | undefined =>
  props.trainingId ?? NavigationService.getParam(props, 'trainingId');
