import type { MobileSubject } from '../apis';
import { packFolder } from '../archives';
import { refusal } from '../platform';
import { findContent } from '../stepRecords';
import { addressOf, keepFile } from '../storedFiles';

const DIFFERENCE = 50_000;

/** A package has an id of its own, beside that of its step. */
export const packageIdOf = (stepId: number): number => stepId + DIFFERENCE;

/** Packages as archives, for learners who take them along. */
export const packages: MobileSubject = (scope, { callerOf }, platform) => {
  scope.get<{ Params: { id: string } }>('/training/scorm/download-url/:id', async (request) => {
    const caller = callerOf(request);
    const { step } = findContent(caller, Number(request.params.id) - DIFFERENCE) ?? {};
    if (!step?.package) throw refusal(404, 'The user does not follow the course of this package');
    const content = await packFolder(step.package);
    return addressOf(keepFile(platform.state, caller, { name: `${step.package}.zip`, content }), request);
  });
};
