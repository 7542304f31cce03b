import type { SagaGenerator } from 'typed-redux-saga';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { getErrorMessage } from '@/utils/errors';

/** For a request whose failure nobody has to hear of. Gives what came, or nothing. */
export function* attempt<Answer>(request: SagaGenerator<Answer>): SagaGenerator<{ answer: Answer } | undefined> {
  try {
    return { answer: yield* request };
  } catch (error) {
    CrashReportService.captureGeneralBreadcrumb(`A request that may fail has failed: ${getErrorMessage(error)}`);
    return undefined;
  }
}
