import { t } from '@/i18n/i18n';
import { biometrics } from '@/platform/biometrics';
import type { BiometryType, Credentials } from '@/platform/biometrics/types';
import { AnalyticsService } from './AnalyticsService';
import { AppStorage } from './AppStorage';
import { reportFailure } from './crashReports/reportFailure';
import { EventBus } from './EventBus';
import { ToastsService } from './toasts/ToastsService';

type Missing = null | undefined;

const BIOMETRY_TYPE = {
  TOUCH_ID: 'TouchID',
  FACE_ID: 'FaceID',
  FINGERPRINT: 'Fingerprint',
  FACE: 'Face',
  IRIS: 'Iris',
} as const satisfies Record<string, BiometryType>;

/** As the texts name them. */
const KINDS = {
  TouchID: 'finger',
  FaceID: 'face',
  Fingerprint: 'finger',
  Face: 'face',
  Iris: 'eye',
} as const satisfies Record<BiometryType, string>;

const TOKEN_NAME = 'token_biometrics';
const LAST_TOKEN_DATE = 'last_date_requested_biometrics_token';

/** Where the device refuses, there is nothing for the app. */
const orNull =
  <Args extends unknown[], Result>(operation: (...args: Args) => Promise<Result>) =>
  async (...args: Args): Promise<Result | null> => {
    try {
      return await operation(...args);
    } catch (error) {
      reportFailure('KeychainHelper:', error);
      return null;
    }
  };

const getSupportedBiometryType = orNull(biometrics.getType);

const getBiometricsAuthenticationTypeName = (type: BiometryType | Missing) => (type ? KINDS[type] : undefined);

const getCredentials = orNull(
  async (server: string | Missing): Promise<Credentials | null> =>
    (server && (await biometrics.open?.read(server))) || null,
);

const deleteCredentials = orNull(async (server: string | Missing): Promise<void> => {
  if (server) await biometrics.open?.remove(server);
});

function showActivationError(type: BiometryType | Missing): void {
  const kind = getBiometricsAuthenticationTypeName(type);
  ToastsService.showError(kind ? t(`biometrics_activate_error.${kind}`) : t('something_went_wrong'));
}

/** `silent` renews a token that is there already. */
async function saveBiometricsCredentialsToken(
  token: string,
  subdomain: string,
  date?: string,
  silent = false,
): Promise<void> {
  const type = await getSupportedBiometryType();
  try {
    await biometrics.guarded.write(subdomain, { username: TOKEN_NAME, password: token }, !silent);
  } catch (error) {
    reportFailure('The biometric token could not be kept:', error);
    showActivationError(type);
    return;
  }
  AnalyticsService.logEvent('BiometricsKeychainSaveSuccess', { supportedBiometryType: type });
  await AppStorage.storeItem('biometrics_credentials', 'true');
  await AppStorage.storeItem('user_has_answered_biometrics', 'true');
  await AppStorage.storeItem(LAST_TOKEN_DATE, date);
  EventBus.emit(EventBus.EVENTS.SAVED_BIOMETRICS_TOKEN);

  const kind = getBiometricsAuthenticationTypeName(type);
  // With this one the system itself shows that it has worked.
  if (kind && type !== BIOMETRY_TYPE.FACE_ID && !silent) {
    ToastsService.showSuccess(t(`biometrics_activate_success.${kind}`));
  }
}

/** Asks the owner of the device. Fails when they refuse. */
async function getBiometricsCredentialsToken(subdomain: string | Missing): Promise<Credentials | null> {
  const kind = getBiometricsAuthenticationTypeName(await getSupportedBiometryType());
  if (!kind || !subdomain) return null;
  const prompt = { title: t('authentication'), subtitle: t(`biometrics_login_with.${kind}`) };
  return biometrics.guarded.read(subdomain, prompt);
}

async function resetBiometricsCredentialsToken(subdomain: string | Missing): Promise<void> {
  if (!subdomain) return;
  // First, so that the next login renews the token, even if this one cannot be removed.
  await AppStorage.removeItem(LAST_TOKEN_DATE);
  await biometrics.guarded.remove(subdomain);
}

/** The app's secrets in the device's own store: credentials by company, and the token that a finger or a face gives out. */
export const KeychainHelper = {
  BIOMETRY_TYPE,
  /** Null where the device knows nobody, or where its owner does not let the app ask. */
  getSupportedBiometryType,
  getBiometricsAuthenticationTypeName,
  showActivationError,

  /** Does nothing where the device has no safe place for them, as a browser. */
  saveCredentials: orNull(async (server: string, username: string, password: string): Promise<void> => {
    if (!server || !username || !password) return;
    if (!biometrics.open) throw new Error('There is no safe place for credentials');
    await biometrics.open.write(server, { username, password });
  }),
  getCredentials,
  hasCredentials: async (server: string | Missing): Promise<boolean> => Boolean(await getCredentials(server)),
  deleteCredentials,
  deleteCurrentCompanyCredentials: async (): Promise<void> => {
    await deleteCredentials(await AppStorage.getItem('last_typed_subdomain'));
  },

  saveBiometricsCredentialsToken,
  getBiometricsCredentialsToken,
  resetBiometricsCredentialsToken,
  /** The day on which the token was asked for, if there is one. */
  getBiometricsTokenDate: () => AppStorage.getItem(LAST_TOKEN_DATE),
};
