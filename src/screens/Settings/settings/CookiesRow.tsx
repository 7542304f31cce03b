import { useState } from 'react';
import { UserConsentRequest } from '@/components/consent/UserConsentRequest';
import { t } from '@/i18n/i18n';
import { Slugs } from '@/modules/featureFlags/constants';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import { ToastsService } from '@/services/toasts/ToastsService';
import { ButtonRow } from './SettingRow';

/** Where the company lets its users choose. */
export function CookiesRow() {
  const { value } = useFeatureFlag(Slugs.ActivateUserConsentModal);
  const [isChoosing, setChoosing] = useState(false);
  if (!value) return null;

  const close = () => setChoosing(false);
  const reportFailure = () => {
    close();
    ToastsService.showError(t('something_went_wrong'));
  };
  return (
    <>
      <ButtonRow label={t('manage_cookies')} button={t('manage')} onPress={() => setChoosing(true)} />
      <UserConsentRequest shouldFetchServerCookies show={isChoosing} onClose={close} onFailure={reportFailure} />
    </>
  );
}
