import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { TRToggleSwitch } from '@/components/fields/TRToggleSwitch/TRToggleSwitch';
import { t } from '@/i18n/i18n';
import { activateBiometrics } from '@/modules/authentication/biometrics';
import { subdomainSelector } from '@/modules/authentication/selectors/session';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { BiometryType } from '@/platform/biometrics/types';
import { AnalyticsService } from '@/services/AnalyticsService';
import { AppStorage } from '@/services/AppStorage';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { EVENTS, EventBus } from '@/services/EventBus';
import { KeychainHelper } from '@/services/KeychainHelper';
import { ToastsService } from '@/services/toasts/ToastsService';
import { SettingRow } from './SettingRow';

const IS_ON = 'biometrics_credentials';

function useBiometrics() {
  const [isOn, setOn] = useState(false);
  const [type, setType] = useState<BiometryType | null>(null);

  useEffect(() => {
    const read = async () => {
      setOn((await AppStorage.getItem(IS_ON)) === 'true');
      setType(await KeychainHelper.getSupportedBiometryType());
    };
    void read();
    const subscription = EventBus.subscribe(EVENTS.SAVED_BIOMETRICS_TOKEN, () => void read());
    return () => EventBus.remove(subscription);
  }, []);

  return { isOn, setOn, kind: KeychainHelper.getBiometricsAuthenticationTypeName(type) };
}

/** The login by finger, face or eye, where the device knows its owner. */
export function BiometricsRow() {
  const { isOn, setOn, kind } = useBiometrics();
  const subdomain = useSelector(subdomainSelector);
  const isFetchingToken = useLocalFlag('BIOMETRICS_TOKEN_DOWNLOADING');
  if (!kind) return null;

  const remove = async () => {
    try {
      await KeychainHelper.resetBiometricsCredentialsToken(subdomain);
      await AppStorage.removeItem(IS_ON);
    } catch (error) {
      reportFailure('The biometric token could not be removed:', error);
      ToastsService.showError(t('something_went_wrong'));
      return;
    }
    setOn(false);
    ToastsService.showSuccess(t('biometrics_authentication_removed_successfully'));
    AnalyticsService.logEvent('BiometricsAuthenticationRemoved');
  };

  const label = t(`biometrics_recognition.${kind}`);
  return (
    <SettingRow label={label}>
      <TRToggleSwitch
        aria-label={label}
        isOn={isOn}
        onToggle={(isWanted) => void (isWanted ? activateBiometrics(true, true) : remove())}
        shouldRenderLoader={isFetchingToken}
      />
    </SettingRow>
  );
}
