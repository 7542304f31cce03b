import { useEffect } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { t } from '@/i18n/i18n';
import { fetchCompanyAuthInfos, setCurrentScreen } from '@/modules/authentication/actions';
import { AuthMethods, AuthScreens } from '@/modules/authentication/constants';
import {
  isPalvexCustomerSelector,
  oauthSSOUrlSelector,
  samlSSOUrlRedirectionSelector,
} from '@/modules/authentication/selectors/addresses';
import { useUser } from '@/modules/authentication/User';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import { signOnBrowser } from '@/platform/signOn';
import type { FirstState } from '@/store/current';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { LoginCard } from './LoginCard';
import { QRCodeButton } from './QRCodeButton';
import { SignUp } from './SignUp';
import { signOnAt } from './signOn';
import { TRLoginWaiting } from './TRLoginWaiting';

const { whiteLabel } = WhiteLabelConfig.app;
const { displayClassicAuthButton, displayQRCodeButton } = WhiteLabelConfig.modules.login;

const loadingSelector = createFlagSelector<boolean | undefined>('COMPANY_AUTH_INFOS_LOADING', undefined);

const SignOnButton = ({ onPress }: { onPress: () => void }) => (
  <TRButton
    onPress={onPress}
    style={Metrics.LOGIN_INPUT_WIDTH}
    testID="login-page-sso-button"
    text={t('sso_crendentials')}
  />
);

/** One button for each way in that the company allows. */
export function TRLoginAuthButtons() {
  const dispatch = useDispatch();
  const { getState } = useStore<FirstState>();
  const { subdomain, allowed_auths: methods } = useUser();
  const isCompanyMissing = whiteLabel && (!subdomain || methods.length === 0);
  const isLoading = useSelector(loadingSelector) ?? isCompanyMissing;
  const hasFailed = useLocalFlag('COMPANY_AUTH_INFOS_ERROR');

  // The edition of one company looks its own up here, unless that was done at the start.
  useEffect(() => {
    if (isCompanyMissing) dispatch(fetchCompanyAuthInfos());
  }, [dispatch, isCompanyMissing]);

  if (isLoading) return <TRLoginWaiting label={t('loading')} />;
  if (hasFailed) {
    return (
      <LoginCard testID="login_auth_buttons_container">
        <TRStyledText type="lBold" align="center" role="alert" style={Metrics.LOGIN_INPUT_WIDTH}>
          {t('login_offline')}
        </TRStyledText>
        <TRButton
          onPress={() => dispatch(fetchCompanyAuthInfos())}
          style={Metrics.LOGIN_INPUT_WIDTH}
          testID="login-page-retry-button"
          text={t('retry')}
        />
      </LoginCard>
    );
  }

  const allows = (method: string) => methods.includes(method);
  const openSamlPage = () => {
    const state = getState();
    // They have pages for the app's own web view, where it can show them.
    if (signOnBrowser.hasWatchedPages && isPalvexCustomerSelector(state)) NavigationService.navigate('SSOScreen', {});
    else void signOnAt(samlSSOUrlRedirectionSelector(state));
  };
  return (
    <LoginCard
      duration={whiteLabel ? undefined : Metrics.AUTHS_BUTTONS_ANIMATION_DURATION}
      testID="login_auth_buttons_container"
    >
      <TRStyledText align="center">{t('connect_with')}</TRStyledText>
      {allows(AuthMethods.SSO_AUTH) && <SignOnButton onPress={openSamlPage} />}
      {allows(AuthMethods.SSO_OAUTH) && <SignOnButton onPress={() => signOnAt(oauthSSOUrlSelector(getState()))} />}
      {allows(AuthMethods.CLASSIC_AUTH) && (!whiteLabel || displayClassicAuthButton) && (
        <TRButton
          buttonTextProps={{ numberOfLines: 1 }}
          onPress={() => dispatch(setCurrentScreen(AuthScreens.CLASSIC_AUTH_STATE))}
          style={Metrics.LOGIN_INPUT_WIDTH}
          testID="login-page-classic-auth-button"
          text={t('classic_credentials')}
          type={allows(AuthMethods.SSO_AUTH) ? 'wire' : 'full'}
        />
      )}
      {whiteLabel && displayQRCodeButton && <QRCodeButton />}
      <SignUp />
    </LoginCard>
  );
}
