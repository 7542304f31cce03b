import { type Element, isBlocked, standingsOf } from './learning';
import { refusal } from './platform';
import { createStepRecord } from './scenarios/createStepRecord';
import type { StepRecord } from './scenarios/types';
import type { Caller } from './sessions';

/** The app reports an open step every ten seconds. */
const SECONDS_PER_REPORT = 10;

/** Where a step stands in its course. Nothing for one that the user may not open. */
export function findStep({ company, user }: Caller, stepId: number): Element | undefined {
  const isMeant = ({ step }: Element) => step !== undefined && step.id === stepId;
  const standing = standingsOf(company, user).find(({ elements }) => elements.some(isMeant));
  const element = standing?.elements.find(isMeant);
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
