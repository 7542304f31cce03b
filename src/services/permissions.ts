import { Alert, type AlertButton } from 'react-native';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { permissions } from '@/platform/permissions';
import type { Permission, PermissionStatus } from '@/platform/permissions/types';
import { getErrorMessage } from '@/utils/errors';
import { AnalyticsService } from './AnalyticsService';
import type { EventProperties } from './analytics/types';
import { CrashReportService } from './crashReports/CrashReportService';
import { reportFailure } from './crashReports/reportFailure';
import { ToastsService } from './toasts/ToastsService';

/** From this release of the system on, its own pickers hand the app the files that their owner chooses. */
const RELEASE_WITH_PICKERS = 13;

const GRANTED: PermissionStatus[] = ['granted'];
const GRANTED_OR_LIMITED: PermissionStatus[] = ['granted', 'limited'];

/** Where in the app the question came up. */
type Place = EventProperties;

/** Asks for each permission that can still be asked for. One that was refused for good spares the user the others. */
async function askFor(wanted: Permission[], accepted: PermissionStatus[], place: Place): Promise<boolean> {
  const states = await Promise.all(wanted.map(permissions.check));
  let isAllowed = true;
  for (const [index, permission] of wanted.entries()) {
    if (states[index] === 'blocked') return false;
    if (states[index] !== 'denied') continue;

    const status = await permissions.request(permission);
    const name = permissions.nameOf(permission);
    AnalyticsService.logEvent('PermissionRequested', { permission: name, status, ...place });
    if (!accepted.includes(status)) isAllowed = false;
  }
  return isAllowed;
}

async function orReport(names: string, isAllowed: Promise<boolean>): Promise<boolean> {
  try {
    return await isAllowed;
  } catch (error) {
    CrashReportService.captureMessage(`Error requesting permission ${names}: ${getErrorMessage(error)})`);
    ToastsService.showError(t('something_went_wrong'));
    return false;
  }
}

const createRequest =
  (wanted: Permission[], accepted = GRANTED) =>
  (place: Place = {}): Promise<boolean> =>
    orReport(wanted.map(permissions.nameOf).join(), askFor(wanted, accepted, place));

const createStorageRequest = (wanted: Permission[], accepted?: PermissionStatus[]) => {
  const request = createRequest(wanted, accepted);
  return async (place?: Place): Promise<boolean> =>
    Number(device.getRelease()) >= RELEASE_WITH_PICKERS || request(place);
};

// Each of these resolves to whether the app may, and asks the user where it has to.

export const requestCameraPermission = createRequest(['camera']);
export const requestCameraWithLibraryPermission = createRequest(['camera'], GRANTED_OR_LIMITED);
export const requestCalendarPermission = createRequest(['readCalendar', 'writeCalendar']);
export const requestRecordVideoPermission = createRequest(['camera', 'microphone'], GRANTED_OR_LIMITED);
export const requestImageLibraryPermission = createStorageRequest(['readStorage'], GRANTED_OR_LIMITED);
export const requestWriteStorage = createStorageRequest(['readStorage', 'writeStorage']);
/** The system itself asks, once a finger or a face is wanted. */
export const requestBiometricsPermission = createRequest([]);

export const requestNotificationsPermission = (): Promise<boolean> =>
  orReport(
    'notifications',
    permissions.requestNotifications().then((status) => status === 'granted'),
  );

export const checkNotificationsPermission = async (): Promise<boolean> =>
  (await permissions.checkNotifications()) === 'granted';

/** Tells users where to allow notifications, unless it is `silent`. */
export async function checkNotificationsIsAllowed(silent = false): Promise<boolean> {
  const isAllowed = await checkNotificationsPermission();
  if (!isAllowed && !silent) displayPermissionDenied(t('notifications_denied'));
  return isAllowed;
}

export const checkSinglePermission = (permission: Permission): Promise<PermissionStatus> =>
  permissions.check(permission);

/** Explains a refusal. Where the system has a page for it, one button leads there. */
export function displayPermissionDenied(text: string): void {
  const buttons: AlertButton[] = [{ text: t('ok'), style: 'cancel' }];
  if (permissions.openSettings) {
    buttons.push({ text: t('app_notif_settings_redirection'), style: 'default', onPress: openSettings });
  }
  Alert.alert(t('permission_denied_title'), text, buttons, { cancelable: true });
}

export async function openSettings(): Promise<void> {
  try {
    if (!permissions.openSettings) throw new Error('This system has no page for them');
    await permissions.openSettings();
    console.log('[permission] App settings opened');
  } catch (error) {
    reportFailure('[permissions] Cannot open app settings', error);
  }
}
