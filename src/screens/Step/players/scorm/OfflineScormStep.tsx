/*
 * Shows a package in a web view at the address of a server that `useServer` has set up and stopped
 * through the two callbacks. A loader stands in until the server is ready, and a notice if it
 * fails. What the page posts goes through `readMessage` to `hear`, which passes it on to be
 * stored. Moving on from the step runs the registered forward action; while `isSaving` holds, the
 * page is emptied and covered but stays mounted, so that it can still report.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { OUTSIDE_PAGE } from '@/components/media/TRWebView/outsidePage';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { OFFLINE_SAVING_DELAY } from '@/modules/scorm/constants';
import type { CmiMap } from '@/modules/scorm/types';
import type { WebViewHandle, WebViewProps } from '@/platform/webview/types';
import { defaultColors } from '@/theme/colors';
import type { NavigationForwardAction, StepPlayerProps } from '../../types';
import { ProgressSaving } from './ProgressSaving';
import { EMPTY_FRAMES, readMessage } from './playerPage';
import { useServer } from './useServer';

interface OfflineScormStepProps extends Pick<StepPlayerProps, 'setNavigationForwardAction'> {
  serverUrl: string | null;
  isLoading: boolean;
  isError: boolean;
  isSaving: boolean;
  setupServer: () => void;
  stopServer: () => void;
  storeOfflineData: (data: CmiMap) => void;
  storeOfflineUI: (state: unknown) => void;
  saveProgress: NavigationForwardAction;
}

/** A package, played from the device. */
export function OfflineScormStep({
  serverUrl,
  isLoading,
  isError,
  isSaving,
  setupServer,
  stopServer,
  storeOfflineData,
  storeOfflineUI,
  saveProgress,
  setNavigationForwardAction,
}: OfflineScormStepProps) {
  const page = useRef<WebViewHandle>(null);
  const isSetUp = useServer(setupServer, stopServer);

  // The action is registered once, on mount, yet through this it calls the `saveProgress` of the
  // latest render.
  const save = useEffectEvent(saveProgress);
  const announceSaving = useEffectEvent(() => {
    setNavigationForwardAction((navigate) => save(navigate));
    // Withdraws the action on unmount, so that nobody saves through a player that has gone.
    return () => setNavigationForwardAction(undefined);
  });
  // A layout effect, so the action is in place before the first paint.
  useLayoutEffect(() => announceSaving(), []);
  useEffect(() => {
    // Behind the loader or the notice there is no web view, the ref is null and nothing is
    // injected.
    if (isSaving) page.current?.injectJavaScript(EMPTY_FRAMES);
  }, [isSaving]);

  // Comes before the error check, so an error flag does not show while loading goes on.
  if (!isSetUp || isLoading) {
    return (
      <View style={styles.page}>
        <TRLoader />
      </View>
    );
  }
  // No address after loading counts as a failure too, and below this `serverUrl` is a string.
  if (isError || !serverUrl) {
    return (
      <View style={styles.page}>
        <TREmptyContent text={t('something_went_wrong')} iconName="fa-solid fa-file-zipper" />
      </View>
    );
  }

  const hear: WebViewProps['onMessage'] = (event) => {
    // When `readMessage` returns nothing, `type` is undefined and no branch runs.
    const { type, obj } = readMessage(event, serverUrl) ?? {};
    // `Object(obj)` turns null or undefined into an empty object for the data branch; the
    // interface state is passed on as it came.
    if (type === 'log') console.log(obj);
    else if (type === 'data') storeOfflineData(Object(obj));
    else if (type === 'ui') storeOfflineUI(obj);
  };
  return (
    <View style={styles.page}>
      <TRWebView
        {...OUTSIDE_PAGE}
        ref={page}
        source={{ uri: serverUrl }}
        cacheEnabled={false}
        contentMode="mobile"
        webviewDebuggingEnabled={__DEV__}
        containerStyle={isSaving && styles.hidden}
        onMessage={hear}
        testID="offline_scorm_step_screen_webview"
      />
      {isSaving && <ProgressSaving duration={OFFLINE_SAVING_DELAY} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: defaultColors.foundations.white },
  hidden: { opacity: 0 },
});
