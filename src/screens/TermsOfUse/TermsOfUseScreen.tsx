/*
 * Asks for consent to the terms: a title, the text in a web view, and a button that accepts. The
 * text comes from the store as HTML and gets a fixed head with styles in front of it before it is
 * displayed. Pressing the button dispatches the acceptance together with the screens named in the
 * route's parameters, so this component does not navigate by itself. While a flag in the store is
 * set, the button shows that the call is under way.
 */
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { t } from '@/i18n/i18n';
import { acceptTermsOfUse } from '@/modules/authentication/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { frontUrlSelector } from '@/modules/authentication/selectors/addresses';
import { termsOfUseSelector } from '@/modules/authentication/selectors/policy';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

/**
 * Taken as the module loads, because the style block below has the text colour written into it. A
 * web page does not inherit the styles of the app around it.
 */
const { labelsAndText, foundations } = defaultColors;

/** Goes before the company's text, which is a part of a page at most. */
const LOOK = `
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
  body {
    max-width: 640px; margin: 0 auto; padding: 0 20px;
    color: ${labelsAndText.default}; font: 16px/1.5 system-ui, sans-serif; overflow-wrap: anywhere
  }
  h1 { font-size: 22px; line-height: 1.3 }
  h2 { font-size: 18px; line-height: 1.3 }
  a { color: inherit }
  img { max-width: 100%; height: auto }
</style>
<body dir="auto">`;

/** The route "TermsOfUse": shows what the company asks its people to agree to. */
export function TermsOfUseScreen(props: { route?: { params?: RouteParams['TermsOfUse'] } }) {
  usePageTitle(t('terms_of_service'));
  const dispatch = useDispatch();
  const terms = useSelector(termsOfUseSelector);
  // HTML passed as a string has no address of its own. The base gives relative links and images in
  // the terms something to resolve against.
  const baseUrl = useSelector(frontUrlSelector);
  // Set and cleared outside this component, so it also holds if the screen is drawn anew during
  // the call.
  const isLoading = useLocalFlag(FLAGS.ACCEPT_TERMS_OF_USE_LOADING);
  // Offline, the notice below the app keeps the lower edge clear.
  const isConnected = useIsConnected();

  return (
    <SafeAreaView
      edges={isConnected ? ['bottom', 'left', 'right'] : ['left', 'right']}
      style={styles.page}
      testID="terms-of-use-page"
    >
      <TRStatusBarSpacer />
      <TRStyledText type="lBold" align="center" role="heading" style={styles.title}>
        {t('terms_of_service')}
      </TRStyledText>
      {/* The text is the company's own, and nothing in it may run. */}
      <TRWebView
        aria-label={t('terms_of_service')}
        javaScriptEnabled={false}
        source={{ html: LOOK + terms, baseUrl }}
        testID="terms-of-use-text"
      />
      <View style={styles.footer}>
        <TRButton
          isLoading={isLoading}
          onPress={() => dispatch(acceptTermsOfUse(NavigationService.getParam(props, 'nextScreens')))}
          testID="terms-of-use-accept-button"
          text={t('accept')}
        />
      </View>
    </SafeAreaView>
  );
}

/**
 * The page takes the full height, while title and footer need only their content and padding. What
 * remains between them is for the text.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: foundations.white },
  title: { padding: Metrics.PAGE_PADDING },
  footer: { padding: Metrics.PAGE_PADDING },
});
