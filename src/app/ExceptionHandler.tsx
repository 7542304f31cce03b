import { Component, type PropsWithChildren } from 'react';
import { onUncaughtError } from '@/platform/uncaughtErrors';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { getErrorMessage } from '@/utils/errors';
import { showRestartAlert } from './restartAlert';

let isInstalled = false;

function handleUncaughtError(error: unknown, isFatal: boolean): void {
  // The crash reports catch such errors by themselves, but only once the start-up services have started them.
  if (!CrashReportService.hasStarted()) CrashReportService.captureException(error);
  if (!isFatal) {
    console.log('Uncaught error:', getErrorMessage(error));
    return;
  }
  CrashReportService.init();
  AnalyticsService.logEvent(EventName.HandledAppCrash);
  AnalyticsService.sendWaitingEvents();
  showRestartAlert();
}

/** A second installation would cut off the crash reports, which hook in after the first. */
function installHandlers(): void {
  if (isInstalled) return;
  isInstalled = true;
  onUncaughtError(handleUncaughtError);
}

/**
 * Catches what no one else catches. On devices an error while drawing ends the app before any handler hears
 * of it, so it is taken here and thrown again where it is an error like any other.
 */
export class ExceptionHandler extends Component<PropsWithChildren, { hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });

  override state = { hasFailed: false };

  override componentDidCatch(error: unknown): void {
    setTimeout(() => {
      throw error;
    });
  }

  override render() {
    installHandlers();
    return this.state.hasFailed ? null : this.props.children;
  }
}
