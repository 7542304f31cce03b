import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Alert, StyleSheet, View } from 'react-native';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { renderPageError } from '@/components/media/OutsidePage/renderPageError';
import { OUTSIDE_PAGE } from '@/components/media/TRWebView/outsidePage';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { getSetting } from '@/config/buildSettings';
import { t } from '@/i18n/i18n';
import { Slugs } from '@/modules/featureFlags/constants';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import type { sendOnlineData, sendOnlineUI } from '@/modules/scorm/actions';
import { ONLINE_SAVING_DELAY } from '@/modules/scorm/constants';
import type { WebViewHandle, WebViewProps } from '@/platform/webview/types';
import { EVENTS } from '@/services/EventBus';
import { LinkingService } from '@/services/linking/LinkingService';
import { defaultColors } from '@/theme/colors';
import type { NavigationForwardAction, StepPlayerProps } from '../../types';
import { StepOpening } from '../StepOpening';
import { ProgressSaving } from './ProgressSaving';
import { EMPTY_FRAMES, readMessage } from './playerPage';

interface OnlineScormStepProps extends Pick<StepPlayerProps, 'setNavigationForwardAction'> {
  /** Absent while nobody is signed in. */
  content?: { url?: string; trainingId?: number; stepId?: number };
  isSaving: boolean;
  setupScorm: () => void;
  saveProgress: NavigationForwardAction;
  sendOnlineUI: (...state: Parameters<typeof sendOnlineUI>) => void;
  sendOnlineData: (...message: Parameters<typeof sendOnlineData>) => void;
}

/** The address ends with the link that leads back to the app. This becomes a part of that link. */
const RESTARTED = encodeURIComponent('&shouldReload=1');

const FIT_SCREEN = `
  var meta = document.createElement('meta');
  meta.name = 'viewport';
  meta.content = 'width=device-width, initial-scale=1, maximum-scale=1, user-scalable=1';
  document.head.appendChild(meta);
  true;
`;

const announce = (seconds: string): string => t('step_open_text_new_window', { seconds });

const openUrl = (url: string): void => void LinkingService.openUrl(url);

async function openOutside(uri: string): Promise<void> {
  const result = await LinkingService.openUrlInAppBrowser(uri, { isEphemeral: true });
  // Some systems hand the link that leads back to whoever has opened the browser.
  if (result?.type === 'success') LinkingService.onLinkReceived(LinkingService.parseLink(result.url));
}

/** Its links are for the app itself. */
const followInPage: WebViewProps['onShouldStartLoadWithRequest'] = ({ url }) => {
  const isForApp = url.startsWith(`${getSetting('deepLinkPrefix')}:`);
  if (isForApp) openUrl(url);
  return !isForApp;
};

const logError: WebViewProps['onError'] = ({ nativeEvent: { code, description } }) =>
  // The address has a token.
  console.log('Error', code, description);

/** A package, played by a page of the platform. */
export function OnlineScormStep({
  content,
  isSaving,
  setupScorm,
  saveProgress,
  sendOnlineUI,
  sendOnlineData,
  setNavigationForwardAction,
}: OnlineScormStepProps) {
  const url = content?.url ?? '';
  const [address, setAddress] = useState({ url, uri: url });
  const { uri } = address;
  const page = useRef<WebViewHandle>(null);
  const opensWindow = Boolean(useFeatureFlag(Slugs.AllowScormInAppBrowser).value);

  // A renewed token gives the page another address. What the package has yet to save must not go with the old one.
  const isOutdated = address.url !== url;
  const isShown = uri !== '' && url !== '' && !opensWindow;
  if (isOutdated && !isShown) setAddress({ url, uri: url });
  useEffect(() => {
    if (!isOutdated) return;
    const timer = setTimeout(() => setAddress({ url, uri: url }), ONLINE_SAVING_DELAY);
    return () => clearTimeout(timer);
  }, [isOutdated, url]);
  const isClosing = isSaving || isOutdated;

  // A page that never opened has nothing to save.
  const leave = useEffectEvent<NavigationForwardAction>((navigate) => (uri ? saveProgress(navigate) : navigate()));
  const setUp = useEffectEvent(() => {
    setNavigationForwardAction((navigate) => leave(navigate));
    setupScorm();
    return () => setNavigationForwardAction(undefined);
  });
  useAppEvent(EVENTS.RELOAD_SCORM, ({ stepId }) => {
    if (!url || stepId !== String(content?.stepId)) return;
    // The second time the address stays the same.
    if (uri === url + RESTARTED) page.current?.reload();
    else setAddress({ url, uri: url + RESTARTED });
  });

  // Before it is painted: the step before may have left its overlay.
  useLayoutEffect(() => setUp(), []);
  useEffect(() => {
    if (isClosing) page.current?.injectJavaScript(EMPTY_FRAMES);
  }, [isClosing]);

  const hear: WebViewProps['onMessage'] = (event) => {
    const { type, obj } = readMessage(event, uri) ?? {};
    const { topic, message, userstepstateId, data } = Object(obj);
    if (type === 'reload') page.current?.reload();
    else if (type === 'goback') page.current?.goBack();
    else if (type === 'log') console.log(obj);
    else if (type === 'tarvion-alert') Alert.alert('[tarvion-alert]', JSON.stringify(obj));
    else if (type === 'data') sendOnlineData(topic, message);
    else if (type === 'ui') sendOnlineUI(userstepstateId, data, content?.trainingId);
  };

  // Its page lies on a host that may not have the learner's token.
  if (!uri) return content ? renderPageError() : null;
  return (
    <View style={styles.page}>
      {opensWindow ? (
        <StepOpening announce={announce} opensWindow onOpen={() => void openOutside(uri)} />
      ) : (
        <TRWebView
          {...OUTSIDE_PAGE}
          ref={page}
          source={{ uri }}
          injectedJavaScript={FIT_SCREEN}
          cacheEnabled
          domStorageEnabled
          contentMode="mobile"
          webviewDebuggingEnabled={__DEV__}
          containerStyle={isClosing && styles.hidden}
          onShouldStartLoadWithRequest={followInPage}
          onOpenWindow={({ nativeEvent: { targetUrl } }) => openUrl(targetUrl)}
          onError={logError}
          onMessage={hear}
          testID="online_scorm_step_screen_webview"
        />
      )}
      {isClosing && <ProgressSaving duration={ONLINE_SAVING_DELAY} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: defaultColors.foundations.white },
  hidden: { opacity: 0 },
});
