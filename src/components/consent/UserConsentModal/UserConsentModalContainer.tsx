import { useState } from 'react';
import { useSelector } from 'react-redux';
import { privacyPolicyEmailSelector } from '@/modules/companyinfos/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { FLAGS } from '@/modules/profile/constants';
import { cookiesListGenerator } from '@/modules/profile/cookies';
import { UserConsentModal } from './UserConsentModal';

interface UserConsentModalContainerProps {
  show: boolean;
  /** The user has closed it, or has answered. */
  onDismiss: () => void;
  /** For the settings: begins with the choices, as the platform knows them. */
  shouldFetchServerCookies?: boolean;
}

/** Asks which cookies the user accepts, and sends the answer. */
export function UserConsentModalContainer(props: UserConsentModalContainerProps) {
  const [cookiesListSelector] = useState(cookiesListGenerator);
  return (
    <UserConsentModal
      {...props}
      cookiesList={useSelector(cookiesListSelector)}
      dpoEmail={useSelector(privacyPolicyEmailSelector)}
      isLoadingServerCookies={useLocalFlag(FLAGS.FETCH_USER_COOKIES_PREFERENCES_LOADING)}
      isUpdatingUserPreferences={useLocalFlag(FLAGS.USER_COOKIES_PREFERENCES_LOADING)}
    />
  );
}
