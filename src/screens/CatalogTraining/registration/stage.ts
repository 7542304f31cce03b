import type { TrainingRegistrationButton } from '@/modules/catalogTraining/types';

type RegistrationStage = 'requirements' | 'registered' | 'pending' | 'open';

/** Nothing for a course that the learner may not register for. */
export function getRegistrationStage(registration: TrainingRegistrationButton): RegistrationStage | undefined {
  const { canRegister, isRegistered, isPending, arePrerequisitesDone } = registration;
  if (!isRegistered && !canRegister) return undefined;
  if (!arePrerequisitesDone) return 'requirements';
  if (isRegistered) return 'registered';
  return isPending ? 'pending' : 'open';
}
