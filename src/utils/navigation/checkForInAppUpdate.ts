import { getSetting } from '@/config/buildSettings';
import { inAppUpdate } from '@/platform/inAppUpdate';
import { DOWNLOADED, FLEXIBLE, type StoreAnswer } from '@/platform/inAppUpdate/types';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';
import { compareVersions } from '@/utils/versions';

const addBreadcrumb = (message: string, data = {}) =>
  CrashReportService.captureActionBreadcrumb(`[in-app-update] ${message}`, data);

function reportError(message: string, cause: unknown): void {
  const error = { error: getErrorMessage(cause) };
  AnalyticsService.logEvent(EventName.InAppUpdateError, error);
  addBreadcrumb(message, error);
}

let stopListening: (() => void) | undefined;

function installOnceDownloaded(): void {
  // An earlier check may still be listening.
  stopListening?.();
  stopListening = inAppUpdate.onStatus((status) => {
    addBreadcrumb('Download status', status);
    AnalyticsService.logEvent(EventName.InAppUpdateStatus, status);
    if (status.status !== DOWNLOADED) return;
    addBreadcrumb('Downloaded');
    AnalyticsService.logEvent(EventName.InAppUpdateDownloaded);
    inAppUpdate.install().catch((error) => reportError('Error while updating app', error));
  });
}

async function update(minVersion: string, answer: StoreAnswer): Promise<void> {
  const appVersion = getSetting('displayVersion');
  const needUpdate = compareVersions(minVersion, appVersion);
  const found = { minVersion, appVersion, needUpdate, ...answer };
  addBreadcrumb('Check for update', found);
  AnalyticsService.logEvent(EventName.InAppUpdateVerify, found);
  if (needUpdate <= 0 || !answer.shouldUpdate) return;

  installOnceDownloaded();
  AnalyticsService.logEvent(EventName.InAppUpdateStart, { updateType: FLEXIBLE });
  await inAppUpdate.startFlexibleUpdate();
}

/** Fetches the store's update when the app is older than it may be. The user goes on meanwhile. */
export async function checkForInAppUpdate(minVersion: string): Promise<void> {
  await createTimeout(100);
  let answer: StoreAnswer;
  try {
    answer = await inAppUpdate.check();
  } catch (error) {
    reportError('Error while checking for update', error);
    return;
  }
  await update(minVersion, answer).catch((error) => reportError('Error while updating app', error));
}
