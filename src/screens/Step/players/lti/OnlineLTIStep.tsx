import { memo, useRef, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { type LateComponent, useLateComponent } from '@/components/hooks/lateComponent';
import { renderPageError } from '@/components/media/OutsidePage/renderPageError';
import { OUTSIDE_PAGE } from '@/components/media/TRWebView/outsidePage';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { TRAlertMessage } from '@/components/overlays/TRAlertMessage/TRAlertMessage';
import { buildValues } from '@/config/buildValues';
import { t } from '@/i18n/i18n';
import { LtiStepTypes } from '@/modules/steps/constants';
import type { ltiStepGenerator } from '@/modules/steps/selectors/contents';
import { noteLaunch } from '@/modules/steps/visits';
import type { WebNavigation, WebViewHandle, WebViewProps } from '@/platform/webview/types';
import { LinkingService } from '@/services/linking/LinkingService';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { fromBase64 } from '@/utils/base64';
import { createLaunchScript } from './launchScript';

type LtiContent = ReturnType<ReturnType<typeof ltiStepGenerator>>;

const launcher: LateComponent<string> = {
  load: async () => fromBase64((await import('@/webPages/built/ltiLauncher')).page),
};

/** Pages of one provider that only open outside of the app. */
const isAssetPage = (url: string): boolean =>
  buildValues.assetPagesHost !== '' && url.includes(`https://${buildValues.assetPagesHost}/Assets/`);

const logMessage: WebViewProps['onMessage'] = ({ nativeEvent }) =>
  console.log('Message from webview:', nativeEvent.data);

/** A page of our own begins, and sends the learner on to the tool in its place. */
export const OnlineLTIStep = memo(function OnlineLTIStep({ ltiContent }: { ltiContent: LtiContent }) {
  const page = useLateComponent(launcher);
  const view = useRef<WebViewHandle>(null);
  const place = useRef<View>(null);
  /** Where the page begins on the screen. What avoids the keyboard knows only its place within its parent. */
  const [top, setTop] = useState(0);
  const isLaunched = useRef(false);
  const openedOutside = useRef('');
  if (!ltiContent?.launchUrl) return null;

  const { launchUrl, launchData, signature, ltiType } = ltiContent;
  const isInteractive = ltiType === LtiStepTypes.H5P;

  const launch = () => {
    if (!view.current || isLaunched.current) return;
    isLaunched.current = true;
    noteLaunch();
    view.current.injectJavaScript(createLaunchScript(launchUrl, { ...launchData, oauth_signature: signature ?? '' }));
  };
  const openAssetPage = ({ url, loading }: WebNavigation) => {
    if (isInteractive || !LinkingService.isWebUrl(url) || !isAssetPage(url)) return;
    view.current?.stopLoading();
    // Some systems name the address once more when they have stopped.
    if (loading || url !== openedOutside.current) void LinkingService.openUrl(url);
    openedOutside.current = url;
  };

  return (
    <View ref={place} onLayout={() => place.current?.measureInWindow((_x, y) => setTop(y))} style={styles.page}>
      <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={top} style={styles.content}>
        {isInteractive && <TRAlertMessage text={t('h5p_information')} containerStyle={styles.notice} />}
        <View style={styles.content}>
          {page === undefined && <TRLoader />}
          {page === null && renderPageError()}
          {page && (
            <TRWebView
              {...OUTSIDE_PAGE}
              ref={view}
              source={{ html: page }}
              leadsTo={launchUrl}
              domStorageEnabled
              bounces={false}
              onLoadEnd={launch}
              onMessage={logMessage}
              onNavigationStateChange={openAssetPage}
              renderError={renderPageError}
              testID="h5p_online_lti_webview"
            />
          )}
        </View>
      </KeyboardAvoidingView>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  content: { flex: 1 },
  notice: { margin: Spacing.PADDING },
});
