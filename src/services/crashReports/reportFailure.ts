import { getErrorMessage } from '@/utils/errors';
import { CrashReportService } from './CrashReportService';

/** For a failure after which the work goes on: it stands in the trail of the next crash report. */
export function reportFailure(text: string, error: unknown): void {
  const line = `${text} ${getErrorMessage(error)}`;
  console.log(line);
  CrashReportService.captureGeneralBreadcrumb(line);
}
