import { type Element, isBlocked, standingsOf } from './learning';
import { refusal } from './platform';
import { createStepRecord } from './scenarios/createStepRecord';
import type { StepRecord } from './scenarios/types';
import type { Caller } from './sessions';

/** The app reports an open step every ten seconds. */
const SECONDS_PER_REPORT = 10;

/** The course that has the step, and the step in it. Nothing for one of a course that the user does not follow. */
export function findPlace({ company, user }: Caller, stepId: number) {
  const isMeant = ({ step }: Element) => step !== undefined && step.id === stepId;
  const standing = standingsOf(company, user).find(({ elements }) => elements.some(isMeant));
  return { standing, element: standing?.elements.find(isMeant) };
}

/** Whoever follows a course may load all of it, so that the next step is there when its turn comes. */
export const findContent = (caller: Caller, stepId: number): Element | undefined => findPlace(caller, stepId).element;

/** Where a step stands in its course. Nothing for one that the user may not open. */
export function findStep(caller: Caller, stepId: number): Element | undefined {
  const { standing, element } = findPlace(caller, stepId);
  return standing && !isBlocked(standing, element) ? element : undefined;
}

/** What is kept of a step, begun with the first report about it. */
export function recordOf(caller: Caller, stepId: number): StepRecord {
  const element = findStep(caller, stepId);
  if (!element) throw refusal(404, 'The step is not open to the user');
  if (element.record) return element.record;

  const { steps } = caller.user;
  const record = createStepRecord({ stepId }, steps.length);
  steps.push(record);
  return record;
}

export function addTime(caller: Caller, stepId: number): void {
  recordOf(caller, stepId).secondsSpent += SECONDS_PER_REPORT;
}
