import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { t } from '@/i18n/i18n';
import { handleLoginState } from '@/modules/authentication/actions';
import { samlSSOUrlSelector } from '@/modules/authentication/selectors/addresses';
import { User } from '@/modules/authentication/User';
import { pageCookies } from '@/platform/cookies';
import { isWebAddress } from '@/platform/webview/addresses';
import type { WebNavigation } from '@/platform/webview/types';
import { defaultColors } from '@/theme/colors';
import { readSignOnTokens } from './readSignOnTokens';

/** Its other pages know who has signed in here, by the cookies of this screen's pages. */
const COMPANY_WITH_COOKIES = 4703;

const renderLoading = () => <TRLoader cover />;
const renderError = () => (
  <View style={styles.cover}>
    <TREmptyContent iconName="fa-solid fa-face-frown" text={t('something_went_wrong')} />
  </View>
);

/** The route "SSOScreen": people sign in on their company's page, inside the app. */
export function SSOScreen() {
  const dispatch = useDispatch();
  const uri = useSelector(samlSSOUrlSelector);
  const [isLoading, setLoading] = useState(false);
  const visited = useRef(new Set<string>());
  const isDone = useRef(false);

  // What an earlier sign-on has left belongs to somebody else.
  useEffect(() => void pageCookies?.forgetSaved(), []);

  const follow = ({ url, navigationType }: WebNavigation) => {
    const keepsCookies = Number(User.id_company) === COMPANY_WITH_COOKIES;
    if (keepsCookies && isWebAddress(url)) visited.current.add(url);
    if (isDone.current) return;

    if (url.endsWith('SigninSaml/mobile')) setLoading(true);
    if (WhiteLabelConfig.modules.login.displayLoadingOnFormSubmitSSO) setLoading(navigationType === 'formsubmit');

    const tokens = readSignOnTokens(url, uri);
    if (!tokens) return;
    isDone.current = true;
    const { subdomain, front_url: frontUrl, server } = User;
    dispatch(handleLoginState({ ...tokens, subdomain, frontUrl, server, method: 'SSO' }));
    if (visited.current.size > 0) void pageCookies?.save([...visited.current]);
  };

  return (
    <View style={styles.page} testID="sso-page">
      <TRWebView
        onNavigationStateChange={follow}
        renderError={renderError}
        renderLoading={renderLoading}
        sharedCookiesEnabled
        source={{ uri }}
        thirdPartyCookiesEnabled
      />
      {isLoading && <View style={styles.cover}>{renderLoading()}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: defaultColors.foundations.white },
});
