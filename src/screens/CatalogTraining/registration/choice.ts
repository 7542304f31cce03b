import type { RegistrationChoice, RegistrationData } from '@/modules/catalogTraining/types';

type Page = 'groups' | 'periods' | 'sessions';

/** What the dialog asks for, one page after the other. Groups stand alone. */
export function getPages(data: RegistrationData): Page[] {
  if (data.showSessionGroups) return ['groups'];
  return [
    ...(data.showTrainingSessions ? (['periods'] as const) : []),
    ...(data.showPhysicalSessions ? (['sessions'] as const) : []),
  ];
}

/** Whether the learner has chosen all that the page asks for. */
export function isSettled(page: Page, data: RegistrationData, choice: RegistrationChoice): boolean {
  if (page === 'periods') return choice.trainingSession !== undefined;
  if (!data.arePhysicalSessionsMandatory) return true;
  if (page === 'groups') return choice.sessionGroupId !== undefined;
  return data.physicalSessions.every(({ id }) => choice.physicalSessions?.[id] !== undefined);
}
