import type { NextStep, TrainingCardView } from '@/modules/dashboard/types';
import { NavigationService } from '@/utils/navigation/NavigationService';

type Open = (trainingId: number, next: NextStep) => void;

const openStep: Open = (trainingId, { id, title, stepType }) =>
  NavigationService.navigate('Step', { trainingId, stepId: id, title, stepType });

const openSessions: Open = (trainingId, { id, title }) =>
  NavigationService.navigate('Sessions', { trainingId, moduleId: id, title });

const PAGES: Record<string, Open | undefined> = { step: openStep, sessions: openSessions, module: openSessions };

/** Goes on with a course where the learner has left it. Where that is not known, its own page opens. */
export function openNextStep({ id, title, nextStep }: TrainingCardView): void {
  const open = nextStep?.type ? PAGES[nextStep.type] : undefined;
  if (nextStep && open) open(id, nextStep);
  else NavigationService.navigate('Training', { title, trainingId: id });
}
