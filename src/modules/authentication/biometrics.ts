import { Alert } from 'react-native';
import { t } from '@/i18n/i18n';
import { biometrics } from '@/platform/biometrics';
import type { BiometryType } from '@/platform/biometrics/types';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { AppStorage } from '@/services/AppStorage';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { KeychainHelper } from '@/services/KeychainHelper';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getStore } from '@/store/current';
import { askOutside } from '@/utils/outsideQuestions';
import { generateNewBiometricsToken } from './actions';

const HAS_ANSWERED = 'user_has_answered_biometrics';
/** The user was sent to the system's settings, to let the app ask for a face. */
const SENT_TO_SETTINGS = 'open_setting_for_permission_face_id';

/** Without the owner's leave nothing is fetched, and nothing kept. */
async function requestToken(supportedBiometryType: BiometryType, userIsUsingBiometrics = false): Promise<void> {
  if (await KeychainHelper.getSupportedBiometryType()) {
    getStore()?.dispatch(generateNewBiometricsToken(userIsUsingBiometrics));
    return;
  }
  AnalyticsService.logEvent(EventName.BiometricsPermissionDeniedSettingsOpened, { supportedBiometryType });
  await AppStorage.storeItem(SENT_TO_SETTINGS, 'true');
  if (!(await biometrics.openSettings())) KeychainHelper.showActivationError(supportedBiometryType);
}

/**
 * Offers the login by finger or face, until the user has answered once; where it is on, it renews its token. `force`
 * asks again, `direct` takes the answer for granted. It does not wait for the answer.
 */
export async function activateBiometrics(force = false, direct = false): Promise<void> {
  const type = await KeychainHelper.getSupportedBiometryType();
  const kind = KeychainHelper.getBiometricsAuthenticationTypeName(type);
  if (!type || !kind) return;

  if ((await AppStorage.getItem('biometrics_credentials')) === 'true') {
    void requestToken(type, true);
    return;
  }
  if (!force && (await AppStorage.getItem(HAS_ANSWERED)) === 'true') return;
  if (direct) {
    await requestToken(type);
    return;
  }
  void askOutside(
    () =>
      new Promise<void>((answer) =>
        Alert.alert(t(`biometrics_activate_recognition.${kind}`), '', [
          { text: t('cancel'), style: 'cancel', onPress: () => answer(AppStorage.storeItem(HAS_ANSWERED, 'true')) },
          { text: t('activate'), onPress: () => answer(requestToken(type)) },
        ]),
      ),
  );
}

/** For the start of the app: tells how a way to the system's settings has ended. Never fails. */
export async function verifyPermissionsForFaceIdWasRequested(): Promise<void> {
  try {
    if (!(await AppStorage.getItem(SENT_TO_SETTINGS))) return;
    await AppStorage.removeItem(SENT_TO_SETTINGS);
    const permissionWasGranted = Boolean(await KeychainHelper.getSupportedBiometryType());
    AnalyticsService.logEvent('BiometricsPermissionAskedForFaceIDReturn', { permissionWasGranted });
    if (permissionWasGranted) ToastsService.showSuccess(t('biometrics_activate_success.face'));
  } catch (error) {
    reportFailure('Error in verifyPermissionsForFaceIdWasRequested', error);
  }
}
